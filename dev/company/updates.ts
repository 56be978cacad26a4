import { createHash } from 'node:crypto'
import { Hono } from 'hono'
import { BASE_DOMAIN, hostMeant } from './hosts'

/** What the platform offers of this program. Nothing, until a test publishes something. */
export class Updates {
  installer: Record<string, unknown> | null = null
  /** What the downloads host really holds, by path. */
  readonly files = new Map<string, Buffer>()

  /** Offers an installer that answers to its start by writing its arguments into a file beside it. */
  publish(version: string): void {
    const file = `Velto-Parlo-Setup-${version}.exe`
    const script = '#!/bin/sh\necho "$@" > "$0.part" && mv "$0.part" "$0.started"\nexit\n'
    const bytes = Buffer.alloc(1024 * 1024, '\n')
    bytes.write(script)
    const path = `/downloads/files/${file}`
    this.files.set(path, bytes)
    const sha256 = createHash('sha256').update(bytes).digest('hex')
    this.installer = { file, version, path, bytes: bytes.length, sha256 }
  }

  routes(): Hono {
    const app = new Hono()
    app.get('/api/v1/store/desktop-apps', c =>
      c.json([
        { key: 'till', installer: null },
        { key: 'parlo', installer: this.installer },
      ]),
    )
    app.get('/downloads/files/:file', c => {
      const bytes = hostMeant(c) === BASE_DOMAIN && this.files.get(c.req.path)
      return bytes ? c.body(new Uint8Array(bytes)) : c.notFound()
    })
    return app
  }
}
