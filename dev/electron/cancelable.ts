/** The event object that Electron passes as a listener's first argument, with this event's own members. */
export function cancelable<T extends object>(details: T): T & Electron.Event {
  const event = {
    defaultPrevented: false,
    preventDefault() {
      event.defaultPrevented = true
    },
  }
  return Object.assign(event, details)
}
