import { build } from 'vite'

/** The host, the bridge script and the page, side by side. */
await Promise.all([
  build({ configFile: 'vite.host.config.mts', mode: 'production', logLevel: 'warn' }),
  build({ configFile: 'vite.host.config.mts', mode: 'preload', logLevel: 'warn' }),
  build({ configFile: 'vite.config.mts', logLevel: 'warn' }),
])
