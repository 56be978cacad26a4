import { ignoreFailure } from '@velto/desktop-shared/ignore-failure'
import { appendFile, stat, truncate } from 'node:fs/promises'
import { join } from 'node:path'
import { dataDir, VERSION } from './launch'

const SIGN_IN_LOG = join(dataDir, 'sign-in.log')
const MAX_BYTES = 256_000

/** Logs a failure for support. Never throws and never blocks the caller. */
export function logSignIn(stage: string, host: string | null, error: unknown): void {
  const { name, code, status, message } = (error ?? {}) as Record<string, unknown>
  const line = JSON.stringify({
    at: new Date().toISOString(),
    version: VERSION,
    stage,
    host,
    name: name ?? null,
    code: code ?? null,
    status: status ?? null,
    message: typeof message === 'string' ? message.slice(0, 300) : null,
  })
  void append(`${line}\n`).catch(ignoreFailure('write the sign-in log'))
}

async function append(line: string): Promise<void> {
  const { size } = await stat(SIGN_IN_LOG).catch(() => ({ size: 0 }))
  if (size > MAX_BYTES) await truncate(SIGN_IN_LOG)
  await appendFile(SIGN_IN_LOG, line)
}
