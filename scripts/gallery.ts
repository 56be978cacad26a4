import { createServer } from 'vite'

const server = await createServer({ configFile: 'dev/gallery/vite.config.ts' })
await server.listen()
server.printUrls()
