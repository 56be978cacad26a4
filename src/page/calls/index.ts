export { CallButtons, RunningCallBanner } from './conversation-controls'
export { useCall } from './context'
export { CallProvider } from './provider'
