import { execFileSync } from 'node:child_process'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build } from 'vite'

/** Milliseconds to load all of `packages/core`, bundled, in a fresh process; and an empty file, for comparison. */
export async function benchCore(): Promise<{ core: number; emptyFile: number }> {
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
    return { core: loadTime(join(folder, 'core.cjs')), emptyFile: loadTime(join(folder, 'empty.cjs')) }
  } finally {
    rmSync(folder, { recursive: true })
  }
}

/** The best of many runs: whatever else the machine does only ever adds to it. */
function loadTime(file: string): number {
  const script = `const start = performance.now(); require(${JSON.stringify(file)}); console.log(performance.now() - start)`
  return Math.min(...Array.from({ length: 20 }, () => Number(execFileSync(process.execPath, ['-e', script]))))
}
