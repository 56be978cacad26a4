type Template = Electron.MenuItemConstructorOptions

export class MenuItem {
  readonly label: string
  readonly type: NonNullable<Template['type']>
  readonly enabled: boolean
  readonly submenu: Menu | null
  checked: boolean
  private readonly template: Template

  constructor(template: Template) {
    this.template = template
    this.label = template.label ?? ''
    this.type = template.type ?? (template.submenu ? 'submenu' : 'normal')
    this.enabled = template.enabled ?? true
    this.checked = template.checked ?? false
    this.submenu = Array.isArray(template.submenu) ? Menu.buildFromTemplate(template.submenu) : null
  }

  /** What a person's click does. */
  click(): void {
    if (!this.enabled) return
    if (this.type === 'checkbox') this.checked = !this.checked
    this.template.click?.(this as unknown as Electron.MenuItem, undefined, {} as Electron.KeyboardEvent)
  }
}

export class Menu {
  readonly items: MenuItem[]

  constructor(items: MenuItem[] = []) {
    this.items = items
  }

  /** As in Electron, a separator is left out after another one, and at both ends. */
  static buildFromTemplate(template: Template[]): Menu {
    const isSeparator = (item?: Template) => !item || item.type === 'separator'
    const folded = template.filter((item, index) => !isSeparator(item) || !isSeparator(template[index - 1]))
    if (isSeparator(folded.at(-1))) folded.pop()
    return new Menu(folded.map(item => new MenuItem(item)))
  }
}
