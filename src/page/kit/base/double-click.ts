const CONTROL = 'a, button, input, label, select, summary, textarea'

const controlAt = (target: EventTarget | null) => (target instanceof Element ? target.closest(CONTROL) : null)

/**
 * Both halves of a double click press the same control. If the first takes a card, a row or a dialog away, the second
 * would press whatever is in that place by then: this listener drops it. A control that stays takes each press.
 */
export function keepDoubleClicks(): void {
  let before: Element | null = null
  let pressed: Element | null = null
  // A disabled control gets no mouse events, and may be enabled by the second press.
  document.addEventListener(
    'pointerdown',
    ({ target }) => {
      before = pressed
      pressed = controlAt(target)
    },
    true,
  )
  document.addEventListener(
    'click',
    event => {
      // `detail` counts quick presses in one place. It is 0 for a click made with the keyboard.
      if (event.detail < 2 || pressed === before) return
      event.preventDefault()
      event.stopPropagation()
      // A third press is no more meant for the newcomer.
      pressed = before
    },
    true,
  )
}

/**
 * A key that is held down presses the control on which it went down. If that opens a dialog, a menu or a device check,
 * the key's repeats would press whatever has the focus there: this listener drops them.
 */
export function keepHeldEnter(): void {
  let pressed: EventTarget | null = null
  document.addEventListener(
    'keydown',
    event => {
      if (event.key !== 'Enter') return
      if (!event.repeat) pressed = event.target
      if (event.target === pressed) return
      event.preventDefault()
      event.stopPropagation()
    },
    true,
  )
}
