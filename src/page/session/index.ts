export * from './context'
export { SessionProvider } from './provider'
