import type { ElectronApplication, ElementHandle, Page } from 'playwright-core'
import { takeClock } from './clock'
import { signIn, startProgram, type Program, type SampleCompany } from './program'

/** By the clock, as a hidden page gets no animation frames. */
const POLLING = { polling: 100 }

/** Somebody at their window, with the words for what they see and do in it. */
export class Person {
  readonly page: Page
  readonly app: ElectronApplication

  constructor({ app, page }: Pick<Program, 'app' | 'page'>) {
    this.app = app
    this.page = page
  }

  /** Puts the window away, or gets it back. */
  async turnWindow(action: 'hide' | 'show') {
    await this.app.evaluate(({ BrowserWindow }, name) => BrowserWindow.getAllWindows()[0]?.[name](), action)
    await this.page.waitForFunction(hidden => document.hidden === hidden, action === 'hide', POLLING)
  }

  /** As somebody does who wants to see what is new. */
  async lookAgain() {
    await this.turnWindow('hide')
    await this.turnWindow('show')
  }

  /** Another window takes the keyboard while this one stays in sight. */
  async turnAway() {
    // A click gives the page the focus, but not its window, which then has none to lose.
    await this.turnBack()
    await this.app.evaluate(({ BrowserWindow }) => new BrowserWindow({ title: 'Another program' }).id)
    // A window can take the focus only once the screen shows it.
    do {
      await this.app.evaluate(({ BrowserWindow }) => BrowserWindow.getAllWindows().at(-1)?.focus())
      await this.page.waitForTimeout(100)
    } while (await this.page.evaluate(() => document.hasFocus()))
  }

  async turnBack() {
    await this.app.evaluate(({ BrowserWindow }) => {
      const [own, ...others] = BrowserWindow.getAllWindows()
      for (const other of others) other.destroy()
      own?.focus()
    })
    await this.page.waitForFunction(() => document.hasFocus(), null, POLLING)
  }

  /** A conversation's row in the list. */
  row = (name: string) => this.page.getByRole('button', { name: new RegExp(`^${name}`) })
  conversation = () => this.page.locator('main section:has(> header):has(textarea)')
  message = (text: string) => this.conversation().getByRole('article').filter({ hasText: text })
  box = () => this.conversation().getByRole('textbox').last()
  popUp = (text: string) =>
    this.page.getByRole('region', { name: 'Notifications and calls' }).getByRole('button').filter({ hasText: text })
  button = (name: string) => this.page.getByRole('button', { name, exact: true })

  async open(name: string) {
    await this.row(name).click()
    await this.page.getByRole('heading', { level: 2, name }).first().waitFor()
  }

  async write(text: string) {
    await this.box().fill(text)
    await this.box().press('Enter')
  }

  /** Speaks for a second or more. */
  async record() {
    await this.button('Voice message').click()
    await this.page.getByText(/^Recording, (?!0:00)/).waitFor()
  }

  /** The button that a message offers under the pointer, from which the list may move it away at any time. */
  async offered(text: string, action: string): Promise<ElementHandle> {
    const message = this.message(text).first()
    for (const began = performance.now(); performance.now() - began < 30_000;) {
      await message.hover()
      const [button] = await message.getByRole('button', { name: action, exact: true }).elementHandles()
      if (button) return button
    }
    throw new Error(`"${text}" does not offer "${action}".`)
  }

  async act(text: string, action: string): Promise<void> {
    const button = await this.offered(text, action)
    // Unlike a locator's, this click doesn't wait for a button that has gone.
    await button.click().catch((error: Error) => {
      if (!error.message.includes('not attached')) throw error
      return this.act(text, action)
    })
  }
}

export async function enterChat(company: SampleCompany, name: string): Promise<Person> {
  const program = await startProgram({ company })
  const person = new Person(program)
  await takeClock(program, company)
  await signIn(person.page, `${name}@aldervane.example`)
  await person.row('Kiln room').waitFor()
  return person
}
