import { readFile } from 'node:fs/promises'
import type { CDPSession, Page } from 'playwright-core'
import { write } from '../../dev/company/notes/records'
import { scriptedLine } from '../../dev/company/notes/script'
import { enterNotes, type NoteTaker } from '../../tests/helpers/notes-person'
import { endAll, startCompany, type SampleCompany } from '../../tests/helpers/program'
import { median, type Figure } from './figure'

const CHUNKS_AN_HOUR = 300
const WARM_UP_CHUNKS = 50
/** One every three seconds for two hours. */
const LINES = 2400
const OPENINGS = 7

export async function benchNotes(): Promise<Figure[]> {
  const company = await startCompany()
  try {
    company.notes.speech.chunkSeconds = 0.3
    const pieces = new Map(Array.from({ length: LINES }, (_, seq) => [seq, scriptedLine(seq)]))
    write(company.notes.add({ subject: 'Two hours', pieces }), company.clock)
    const ines = await enterNotes(company, 'ines')
    await ines.openNotes()
    return [await timeTranscript(ines), ...(await takeAnHour(ines, company))]
  } finally {
    await endAll(company)
  }
}

async function timeTranscript(ines: NoteTaker): Promise<Figure> {
  const times: number[] = []
  for (let i = 0; i < OPENINGS; i++) {
    await ines.open('Two hours')
    const time = await ines.button('Transcript').evaluate(async (toggle: HTMLElement, lines) => {
      const start = performance.now()
      toggle.click()
      await new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)))
      if (toggle.nextElementSibling?.querySelectorAll('p').length !== lines) throw new Error('No transcript in sight')
      return performance.now() - start
    }, LINES)
    times.push(time)
    await ines.closeDrawer()
  }
  return { name: 'Opening a transcript of two hours', value: median(times), unit: 'ms', atMost: 300 }
}

async function takeAnHour(ines: NoteTaker, company: SampleCompany): Promise<Figure[]> {
  const devtools = await ines.page.context().newCDPSession(ines.page)
  await deliverFullChunks(ines.page)
  await ines.start('An hour')
  await ines.panel().getByText(scriptedLine(0)).waitFor()
  const note = company.notes.all.at(-1)!
  async function memoryAfter(chunks: number) {
    while (note.pieces.size < chunks) await ines.page.waitForTimeout(100)
    return memory(devtools)
  }
  const before = await memoryAfter(WARM_UP_CHUNKS)
  const after = await memoryAfter(WARM_UP_CHUNKS + CHUNKS_AN_HOUR)
  return [
    { name: 'Memory of the page while it takes notes', value: before, unit: 'MB' },
    // The hour's samples are 230 MB, its uploads 115 MB.
    { name: '  grown after an hour, sped up', value: after - before, unit: 'MB', atMost: 5 },
  ]
}

/** However soon a recorder is stopped, it delivers twelve seconds of speech: each chunk costs what a real one does. */
async function deliverFullChunks(page: Page): Promise<void> {
  const speech = await readFile('dev/testing/fake-devices/speech.wav', 'base64')
  await page.evaluate(async base64 => {
    const context = new AudioContext()
    const buffer = await context.decodeAudioData(Uint8Array.from(atob(base64), char => char.charCodeAt(0)).buffer)
    const source = new AudioBufferSourceNode(context, { buffer, loop: true })
    const destination = context.createMediaStreamDestination()
    source.connect(destination)
    source.start()
    const recorder = new MediaRecorder(destination.stream)
    recorder.start()
    setTimeout(() => recorder.stop(), 12_000)
    const { data } = await new Promise<BlobEvent>(resolve => recorder.addEventListener('dataavailable', resolve))
    await context.close()
    const bytes = await data.arrayBuffer()
    Object.defineProperty(BlobEvent.prototype, 'data', { get: () => new Blob([bytes]) })
  }, speech)
}

/** Scripts, the DOM, and the buffers behind both. */
async function memory(devtools: CDPSession): Promise<number> {
  await devtools.send('HeapProfiler.collectGarbage')
  const { usedSize, embedderHeapUsedSize, backingStorageSize } = await devtools.send('Runtime.getHeapUsage')
  return (usedSize + embedderHeapUsedSize + backingStorageSize) / 1e6
}
