import { execFileSync } from 'node:child_process'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build } from 'vite'
import type { Figure } from './figure'

/** Loading all of `packages/core`, bundled, in a fresh process; and an empty file, for comparison. */
export async function benchCore(): Promise<Figure[]> {
  const folder = mkdtempSync(join(tmpdir(), 'velto-core-'))
  try {
    await build({
      configFile: false,
      logLevel: 'error',
      build: {
        ssr: 'packages/core/src/index.ts',
        outDir: folder,
        rolldownOptions: { output: { format: 'cjs', entryFileNames: 'core.cjs' } },
      },
    })
    writeFileSync(join(folder, 'empty.cjs'), '')
    return [
      { name: 'Loading an empty file', value: loadTime(join(folder, 'empty.cjs')), unit: 'ms' },
      { name: 'Loading all of packages/core', value: loadTime(join(folder, 'core.cjs')), unit: 'ms', atMost: 20 },
    ]
  } finally {
    rmSync(folder, { recursive: true })
  }
}

/** The best of many runs: whatever else the machine does only ever adds to it. */
function loadTime(file: string): number {
  const script = `const start = performance.now(); require(${JSON.stringify(file)}); console.log(performance.now() - start)`
  return Math.min(...Array.from({ length: 20 }, () => Number(execFileSync(process.execPath, ['-e', script]))))
}
