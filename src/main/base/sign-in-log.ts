import { appendFile, stat, truncate } from 'node:fs/promises'
import { join } from 'node:path'
import { SerialQueue } from '@velto/core/serial-queue'
import { ignoreFailure } from '@velto/desktop-shared/ignore-failure'
import { dataDir, VERSION } from './launch'
import { logFieldsOf } from './log-fields'

const SIGN_IN_LOG = join(dataDir, 'sign-in.log')
const MAX_BYTES = 256_000

const writes = new SerialQueue()

/** Logs a failure for support, without the `secret` that the person typed. Never throws and never blocks the caller. */
export function logSignIn(stage: string, host: string | null, error: unknown, secret?: string): void {
  const line = JSON.stringify({
    at: new Date().toISOString(),
    version: VERSION,
    stage,
    host,
    ...logFieldsOf(error, secret),
  })
  writes.add(() => append(`${line}\n`)).catch(ignoreFailure('write the sign-in log'))
}

/** For quitting. */
export const logSaved = (): Promise<void> => writes.settled()

async function append(line: string): Promise<void> {
  const { size } = await stat(SIGN_IN_LOG).catch(() => ({ size: 0 }))
  if (size > MAX_BYTES) await truncate(SIGN_IN_LOG)
  await appendFile(SIGN_IN_LOG, line)
}
