import { CrossTabTokenStore } from '@velto/api-client/cross-tab-token-store'

export { BridgeTransport, isHostRefusal, speakFor } from './bridge-transport'
export { getArea, getClient, initClient } from './client'
export { useIsOnline as useOnline } from './connectivity'
export { adoptRuntimeConfig, getRuntimeConfig, isAdminHost } from './runtime-config'

/** Stays empty in this program, where the host holds the tokens. */
export const pageTokenStore = new CrossTabTokenStore()
