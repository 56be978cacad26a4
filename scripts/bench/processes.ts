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

/** What a process and all its descendants have used. */
export function usageOf(root: number | undefined): { cpuMs: number; memoryMb: number } {
  const all = readdirSync('/proc')
    .filter(name => /^\d+$/.test(name))
    .map(pid => {
      const fields = read(pid, 'stat').split(') ').at(-1)?.split(' ') ?? []
      return { pid, parent: fields[1], ticks: Number(fields[11]) + Number(fields[12]) }
    })
  const family = all.filter(({ pid }) => pid === String(root))
  for (const { pid } of family) family.push(...all.filter(({ parent }) => parent === pid))
  return {
    cpuMs: family.reduce((sum, { ticks }) => sum + ticks, 0) * TICK_MS,
    memoryMb: memoryKb(family.map(({ pid }) => pid)) / 1000,
  }
}

const field = (text: string, name: string) => Number(new RegExp(`^${name}:\\s+(\\d+)`, 'm').exec(text)?.[1] ?? 0)

/**
 * The processes' own memory, and once each the parts of files that they have mapped. Linux's proportional total would
 * split those with every other Chromium on the machine, and so change with what else is running.
 */
function memoryKb(pids: string[]): number {
  const files = new Map<string, number>()
  let own = 0
  for (const pid of pids) {
    const total = read(pid, 'smaps_rollup')
    own += field(total, 'Pss_Anon') + field(total, 'Pss_Shmem')
    for (const mapping of read(pid, 'smaps').split(/\n(?=[0-9a-f]+-)/)) {
      const [, , offset, , , path = ''] = mapping.split(/\s+/, 6)
      // Shared memory appears as deleted files, and is counted above.
      if (!path.startsWith('/') || mapping.includes('(deleted)')) continue
      const part = `${path}@${offset}`
      files.set(part, Math.max(files.get(part) ?? 0, field(mapping, 'Rss') - field(mapping, 'Anonymous')))
    }
  }
  return [...files.values()].reduce((sum, size) => sum + size, own)
}
