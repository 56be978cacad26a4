type NotificationClass = typeof Notification

/**
 * Lets every desktop notification that the page raises call `onClick` when it is clicked, beside the
 * handler of whoever raised it. Gives the class put in place, or null where there are no notifications.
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
