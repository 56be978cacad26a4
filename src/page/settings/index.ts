export { DesktopSettings } from './desktop-settings'
