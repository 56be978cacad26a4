/** The event object that Electron hands to listeners first, with what this one tells. */
export function cancelable<T extends object>(details: T): T & Electron.Event {
  const event = {
    defaultPrevented: false,
    preventDefault() {
      event.defaultPrevented = true
    },
  }
  return Object.assign(event, details)
}
