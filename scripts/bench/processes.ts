import { readdirSync, readFileSync } from 'node:fs'

/** Linux counts processor time in hundredths of a second. */
const TICK_MS = 10

/** A process may end while it is being read. */
function read(pid: string, file: string): string {
  try {
    return readFileSync(`/proc/${pid}/${file}`, 'utf8')
  } catch {
    return ''
  }
}

/** What a process and all its descendants have used. Shared memory is split among its users, so none counts twice. */
export function usageOf(root: number | undefined): { cpuMs: number; memoryMb: number } {
  const all = readdirSync('/proc')
    .filter(name => /^\d+$/.test(name))
    .map(pid => {
      const fields = read(pid, 'stat').split(') ').at(-1)?.split(' ') ?? []
      return { pid, parent: fields[1], ticks: Number(fields[11]) + Number(fields[12]) }
    })
  const family = all.filter(({ pid }) => pid === String(root))
  for (const { pid } of family) family.push(...all.filter(({ parent }) => parent === pid))
  const kilobytes = (pid: string) => Number(/^Pss:\s+(\d+)/m.exec(read(pid, 'smaps_rollup'))?.[1] ?? 0)
  return {
    cpuMs: family.reduce((sum, { ticks }) => sum + ticks, 0) * TICK_MS,
    memoryMb: family.reduce((sum, { pid }) => sum + kilobytes(pid), 0) / 1000,
  }
}
