export { DesktopNotifications } from './desktop-notifications'
