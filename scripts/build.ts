import { build } from 'vite'

// An inherited NODE_ENV would select React's development build.
process.env.NODE_ENV = 'production'

/** The host, the bridge script, the page and its PDF frame, side by side. */
await Promise.all([
  build({ configFile: 'vite.host.config.mts', mode: 'production', logLevel: 'warn' }),
  build({ configFile: 'vite.host.config.mts', mode: 'preload', logLevel: 'warn' }),
  build({ configFile: 'vite.config.mts', mode: 'production', logLevel: 'warn' }),
  build({ configFile: 'vite.pdf.config.mts', mode: 'production', logLevel: 'warn' }),
])
