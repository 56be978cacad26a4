type NotificationClass = typeof Notification

/**
 * Makes every desktop notification that the page creates call `onClick` when clicked, in addition to its own handler.
 * Returns the installed class, or null if notifications are unsupported.
 */
export function hookNotificationClicks(
  scope: { Notification?: NotificationClass },
  onClick: () => void,
): NotificationClass | null {
  const Plain = scope.Notification
  if (!Plain) return null
  class ForwardingNotification extends Plain {
    constructor(title: string, options?: NotificationOptions) {
      super(title, options)
      this.addEventListener('click', onClick)
    }
  }
  scope.Notification = ForwardingNotification
  return ForwardingNotification
}
