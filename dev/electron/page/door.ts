// The page's own scripts and the preload script live in separate worlds of one document. A `Door` is one end of
// the channel between them: events on a detached element that page scripts never see. Chromium clones each `detail`.

export type Callable = (...args: unknown[]) => unknown

/** A value crosses as a copy; a function stays where it is and crosses as its number. */
type Slot = { value: unknown } | { callable: number }

interface Messages {
  expose: { name: string; members: Record<string, Slot> }
  call: { callable: number; args: Slot[] }
  answer: { error: string } | { promise: number } | { result: Slot }
  settle: { promise: number; error: string } | { promise: number; result: Slot }
  looks: Looks
}

/** Whether the window shows the page, and whether it has the focus. */
export interface Looks {
  visible: boolean
  focused: boolean
}

interface Waiting {
  resolve(value: unknown): void
  reject(error: Error): void
}

const messageOf = (error: unknown): string => (error instanceof Error ? error.message : String(error))

export class Door {
  private readonly callables = new Map<number, Callable>()
  private readonly waiting = new Map<number, Waiting>()
  private readonly side: 'page' | 'preload'
  private element: Element | null = null
  private answer: Messages['answer'] | null = null
  private last = 0
  onExpose: (name: string, members: Record<string, unknown>) => void = () => {}
  onLooks: (looks: Looks) => void = () => {}

  /** The page's end must be made first: it waits for the element that the preload's end brings. */
  constructor(side: 'page' | 'preload', secret: string) {
    this.side = side
    if (side === 'page') {
      const meet = (event: Event): void => this.listen((event as MouseEvent).relatedTarget as Element)
      window.addEventListener(secret, meet, { once: true })
    } else {
      const element = document.createElement('i')
      this.listen(element)
      window.dispatchEvent(new MouseEvent(secret, { relatedTarget: element }))
    }
  }

  expose(name: string, members: object): void {
    const slots = Object.entries(members).map(([member, value]) => [member, this.pack(value)])
    this.say('expose', { name, members: Object.fromEntries(slots) })
  }

  tellLooks(looks: Looks): void {
    this.say('looks', looks)
  }

  private say<T extends keyof Messages>(type: T, detail: Messages[T]): void {
    const other = this.side === 'page' ? 'preload' : 'page'
    this.element?.dispatchEvent(new CustomEvent(`${other}-${type}`, { detail }))
  }

  private hear<T extends keyof Messages>(type: T, listener: (detail: Messages[T]) => void): void {
    this.element?.addEventListener(`${this.side}-${type}`, event =>
      listener((event as CustomEvent<Messages[T]>).detail),
    )
  }

  private listen(element: Element): void {
    this.element = element
    this.hear('call', call => this.say('answer', this.run(call)))
    this.hear('answer', answer => {
      this.answer = answer
    })
    this.hear('settle', outcome => {
      const waiting = this.waiting.get(outcome.promise)
      this.waiting.delete(outcome.promise)
      if ('error' in outcome) waiting?.reject(new Error(outcome.error))
      else waiting?.resolve(this.unpack(outcome.result))
    })
    this.hear('expose', ({ name, members }) => {
      const values = Object.entries(members).map(([member, slot]) => [member, this.unpack(slot)])
      this.onExpose(name, Object.fromEntries(values))
    })
    this.hear('looks', looks => this.onLooks(looks))
  }

  private pack(value: unknown): Slot {
    if (typeof value !== 'function') return { value }
    this.callables.set(++this.last, value as Callable)
    return { callable: this.last }
  }

  private unpack(slot: Slot): unknown {
    return 'callable' in slot ? (...args: unknown[]) => this.call(slot.callable, args) : slot.value
  }

  private run({ callable, args }: Messages['call']): Messages['answer'] {
    try {
      const result = this.callables.get(callable)?.(...args.map(arg => this.unpack(arg)))
      if (!(result instanceof Promise)) return { result: this.pack(result) }
      const promise = ++this.last
      result.then(
        value => this.say('settle', { promise, result: this.pack(value) }),
        (error: unknown) => this.say('settle', { promise, error: messageOf(error) }),
      )
      return { promise }
    } catch (error) {
      return { error: messageOf(error) }
    }
  }

  /** Events are delivered at once, so the answer is there when `say` returns. */
  private call(callable: number, args: unknown[]): unknown {
    this.say('call', { callable, args: args.map(arg => this.pack(arg)) })
    const answer = this.answer
    if (!answer) return undefined
    if ('error' in answer) throw new Error(answer.error)
    if ('result' in answer) return this.unpack(answer.result)
    return new Promise((resolve, reject) => this.waiting.set(answer.promise, { resolve, reject }))
  }
}
