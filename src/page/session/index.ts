export * from './context'
export { AccountGuard } from './guards'
export { SessionProvider } from './provider'
export { useSaveProfile } from './save-profile'
