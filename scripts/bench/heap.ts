import type { CDPSession } from 'playwright-core'

interface HeapSnapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[]] } }
  /** The fields of one object after those of another. */
  nodes: number[]
}

/**
 * What the page retains, DOM included, in MB. Compiled code is weighed apart: the engine optimises whatever runs often,
 * at moments of its own choosing, and that stops growing where a leak doesn't.
 */
export async function weighHeap(devtools: CDPSession): Promise<{ data: number; code: number }> {
  const chunks: string[] = []
  const keep = ({ chunk }: { chunk: string }) => chunks.push(chunk)
  devtools.on('HeapProfiler.addHeapSnapshotChunk', keep)
  await devtools.send('HeapProfiler.takeHeapSnapshot')
  devtools.off('HeapProfiler.addHeapSnapshotChunk', keep)

  const { snapshot, nodes } = JSON.parse(chunks.join('')) as HeapSnapshot
  const { node_fields: fields, node_types: types } = snapshot.meta
  const [type, size, code] = [fields.indexOf('type'), fields.indexOf('self_size'), types[0].indexOf('code')]
  const weights = { data: 0, code: 0 }
  for (let at = 0; at < nodes.length; at += fields.length)
    weights[nodes[at + type] === code ? 'code' : 'data'] += (nodes[at + size] ?? 0) / 1e6
  return weights
}
