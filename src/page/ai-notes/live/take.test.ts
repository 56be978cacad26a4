import type { MeetingNote } from '@velto/api-client'
import { networkError, VeltoNonApiResponseError } from '@velto/api-client/errors'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { claimUnsent, discardUnsent } from '../../unsent'
import type { NotesClient } from '../client'
import { lostPiecesOf } from '../lost-pieces'
import { takenHere } from '../unsaved'
import { CaptureError, type NoteCaptureOptions, openNoteCapture } from './capture'
import { IDLE, type NoteSessionOptions } from './session-state'
import { Take } from './take'

vi.mock('./capture', async original => ({ ...(await original<object>()), openNoteCapture: vi.fn() }))
vi.mock('./speech-samples', () => ({
  SPEECH_SAMPLE_RATE: 16_000,
  canDecodeSpeech: () => true,
  decodeSpeech: async (blob: Blob) => (blob.type === 'broken' ? Promise.reject(new Error()) : new Float32Array(8)),
}))

const noteIn = (status: string, id = 'n1') => ({ id, status }) as MeetingNote
const after = <T>(ms: number, value?: T) => new Promise<T>(resolve => setTimeout(resolve, ms, value))
const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms)

/** A take over a recorder that hands over a chunk when told to, and a last one when it is stopped. */
function takeWith(options: Partial<NoteSessionOptions> = {}, { id = 'n1', opensAfter = 0 } = {}) {
  let capture: NoteCaptureOptions
  const record = (blob = new Blob(['sound'])) => capture.onChunk({ blob, format: 'webm' })
  const seen = { state: IDLE, recording: false, notes: [] as string[] }
  const client = {
    start: vi.fn<NotesClient['start']>(async () => noteIn('listening', id)),
    sendChunk: vi.fn<NotesClient['sendChunk']>(async (_id, seq) => ({ text: `sound ${seq}` })),
    sendText: vi.fn<NotesClient['sendText']>(async (_id, _seq, text) => ({ text })),
    stop: vi.fn<NotesClient['stop']>(async () => noteIn('ready', id)),
    speech: vi.fn(async () => ({})),
    get: vi.fn<NotesClient['get']>(async () => noteIn('listening', id)),
  }
  vi.mocked(openNoteCapture).mockImplementationOnce(async given => {
    await after(opensAfter)
    capture = given
    seen.recording = true
    return {
      async stop() {
        if (seen.recording) record()
        seen.recording = false
      },
    }
  })
  const take = new Take(
    { kind: 'meeting', subject: ' ', source: 'mic', ...options },
    {
      client: client as unknown as NotesClient,
      chunkSeconds: 12,
      onNote: ({ status }) => seen.notes.push(status),
      onState: state => (seen.state = state),
    },
  )
  const begin = () => (void take.start(), pass())
  const end = (ms = 0) => (void take.stop(), pass(ms))
  return { take, client, seen, record, begin, end, sent: () => client.sendChunk.mock.calls.map(([, seq]) => seq) }
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})
afterEach(() => {
  vi.useRealTimers()
  vi.resetAllMocks()
  vi.unstubAllGlobals()
})

describe('a take', () => {
  it.each([
    [0, 1],
    [2.7, 2],
    [9, 3],
  ])('asked for %d lanes has %d chunks on their way at once', async (parallel, lanes) => {
    const { client, record, begin, sent } = takeWith({ parallel })
    client.sendChunk.mockImplementation(() => after(1000, { text: '' }))
    await begin()
    for (let count = 0; count < 5; count++) record()
    await pass()
    expect(sent()).toHaveLength(lanes)
  })

  it('sends a refused chunk twice at most, and writes once, after the last', async () => {
    const { client, seen, record, begin, end, sent } = takeWith({ link: { kind: 'meeting', id: 'm', label: 'M' } })
    client.sendChunk.mockRejectedValueOnce(new Error()).mockRejectedValueOnce(new Error())
    await begin()
    record()
    await end()
    await end(1999)
    expect(seen.state).toMatchObject({ phase: 'writing', writingStep: 'hearing', pending: 2 })
    await pass(1)
    expect(sent()).toEqual([0, 0, 1])
    expect(client.start).toHaveBeenCalledWith({ kind: 'meeting', link: { kind: 'meeting', id: 'm' } })
    expect(client.stop).toHaveBeenCalledOnce()
    expect(seen.state).toMatchObject({ phase: 'done', missed: 1, heard: 'sound 1', pending: 0 })
  })

  it('drops a chunk that is only a header, and sends a longer one that it cannot decode as it is', async () => {
    const { client, seen, record, begin } = takeWith()
    await begin()
    record(new Blob([new Uint8Array(110)], { type: 'broken' }))
    record(new Blob([new Uint8Array(9000)], { type: 'broken' }))
    await pass()
    expect(client.sendChunk.mock.calls).toEqual([['n1', 1, expect.any(Blob), 'webm', undefined]])
    expect(seen.state.missed).toBe(0)
  })

  it('keeps its retry to itself while the next take runs', async () => {
    const first = takeWith()
    first.client.sendChunk.mockRejectedValueOnce(new Error())
    await first.begin()
    await first.end()
    const second = takeWith({}, { id: 'n2' })
    await second.begin()
    await pass(2000)
    expect(first.client.sendChunk.mock.calls.map(([id]) => id)).toEqual(['n1', 'n1'])
    expect(second.seen.state).toMatchObject({ phase: 'listening', heard: '', pending: 0 })
  })

  it('sends nothing more once another account has entered, and shows it no note', async () => {
    const written = takeWith({}, { id: 'n2' })
    written.client.stop.mockImplementation(() => after(1000, noteIn('ready', 'n2')))
    await written.begin()
    await written.end()
    const { client, begin, end, sent } = takeWith()
    client.sendChunk.mockRejectedValueOnce(new Error())
    await begin()
    await end()
    discardUnsent()
    await pass(2000)
    expect(sent()).toEqual([0])
    expect(client.stop).not.toHaveBeenCalled()
    expect([written.seen.state.phase, written.seen.notes]).toEqual(['done', ['listening']])
  })

  it.each([
    ['meetings.notes.error.tooLong', 'error'],
    ['meetings.error.callNotFound', 'done'],
  ])('refused with %s stops recording, counts what waited as lost and ends in "%s"', async (refusal, phase) => {
    const { client, seen, record, begin, sent } = takeWith()
    client.sendChunk.mockRejectedValue(new Error(refusal))
    await begin()
    record()
    record()
    await pass(5000)
    expect([seen.state.phase, seen.recording, sent()]).toEqual([phase, false, [0]])
    expect(seen.state).toMatchObject({ missed: 2, pending: 0 })
    expect(client.stop).toHaveBeenCalledTimes(phase === 'done' ? 1 : 0)
    // Or the note would offer no way to have it written.
    expect(takenHere.of('n1')).toBe(false)
  })
})

describe('a take without a connection', () => {
  /** Fails every call of a take's client, until the returned function is called. */
  function cut({ sendChunk, sendText, speech }: ReturnType<typeof takeWith>['client'], error = networkError()) {
    const calls = [sendChunk, sendText, speech]
    for (const call of calls) call.mockRejectedValue(error)
    return () => calls.forEach(call => call.mockReset())
  }

  it.each([
    ['sound', networkError(), {}],
    ['sound', new VeltoNonApiResponseError('POST', 502, 'text/html'), {}],
    ['words', networkError(), { prepare: async () => ({ transcribe: async () => 'words' }), serverFallback: true }],
  ])('keeps its %s through "%s", and is written after the last chunk', async (sent, error, options) => {
    const { client, seen, record, begin, end } = takeWith({ parallel: 2, ...options })
    await begin()
    const mend = cut(client, error)
    for (let count = 0; count < 3; count++) record()
    await end(600_000)
    expect(seen.state).toMatchObject({ phase: 'writing', cutOff: true, pending: 4 })
    expect(client.stop).not.toHaveBeenCalled()

    mend()
    await pass(5000)
    expect(seen.state).toMatchObject({ phase: 'done', cutOff: false, missed: 0, pieceMs: 0 })
    expect(seen.state.heard.split('\n')).toEqual(Array(4).fill(expect.stringContaining(sent)))
  })

  it('keeps an hour and counts the rest, and all that the server then no longer takes', async () => {
    const { client, seen, record, begin } = takeWith()
    await begin()
    const mend = cut(client)
    for (let count = 0; count < 302; count++) record()
    await pass(60_000)
    expect(seen.state).toMatchObject({ phase: 'listening', pending: 300, missed: 2 })

    mend()
    client.sendChunk.mockResolvedValueOnce({ text: '' }).mockRejectedValue(new Error('meetings.error.callNotFound'))
    await pass(5000)
    expect(seen.state).toMatchObject({ phase: 'done', missed: 301 })
  })

  it('remembers each lost chunk once, and for its own account only', async () => {
    const { client, seen, record, begin } = takeWith()
    const stored = new Map<string, string>()
    vi.stubGlobal('localStorage', {
      getItem: (key: string) => stored.get(key),
      setItem: (key: string, value: string) => stored.set(key, value),
      removeItem: (key: string) => stored.delete(key),
    })
    claimUnsent('ines')
    await begin()
    const mend = cut(client)
    for (let count = 0; count < 3; count++) record()
    await pass(10_000)
    mend()
    client.sendChunk.mockRejectedValue(new Error('meetings.notes.error.notListening'))
    await pass(5000)
    expect([seen.state.missed, lostPiecesOf('n1')]).toEqual([3, 3])
    claimUnsent('rosa')
    expect(lostPiecesOf('n1')).toBe(0)
  })

  it('gives up a chunk that alone gets no answer', async () => {
    const { client, seen, record, begin, end, sent } = takeWith()
    client.sendChunk.mockImplementation(async (_id, seq) => (seq ? { text: '' } : Promise.reject(networkError())))
    await begin()
    record()
    await end(8000)
    expect([seen.state.phase, seen.state.missed, sent()]).toEqual(['done', 1, [0, 0, 0, 0, 0, 1]])
  })

  it('stops waiting when another account enters', async () => {
    const { client, begin, end, sent } = takeWith()
    await begin()
    cut(client)
    await end(60_000)
    discardUnsent()
    await pass(5000)
    expect([vi.getTimerCount(), sent(), client.stop.mock.calls]).toEqual([0, [0], []])
  })
})

describe('a take that is still opening', () => {
  it('stopped before the microphone answers, releases it and makes no note', async () => {
    const { client, seen, begin, end } = takeWith({}, { opensAfter: 500 })
    await begin()
    await end(500)
    expect([seen.state.phase, seen.recording, client.start.mock.calls]).toEqual(['idle', false, []])
  })

  it('stopped before the note is created, still has it written', async () => {
    const { client, seen, begin, end, sent } = takeWith()
    client.start.mockImplementation(() => after(500, noteIn('listening')))
    await begin()
    await end()
    expect(seen.recording).toBe(false)
    await pass(500)
    expect([seen.state.phase, sent()]).toEqual(['done', [0]])
  })

  it('sends nothing when the note cannot be created', async () => {
    const { client, seen, begin, sent } = takeWith()
    client.start.mockRejectedValue(new Error())
    await begin()
    expect([seen.state.phase, seen.state.missed, seen.recording, sent()]).toEqual(['error', 0, false, []])
  })

  const callGone = new Error('meetings.error.callNotFound')
  it.each([
    ['the call has ended before a slow server looks for it', [callGone], 'done', [0, 1], 0],
    ['the server was out of reach', [networkError(), networkError()], 'done', [0, 1], 0],
    ['notes are switched off', [new Error('meetings.notes.error.callNotesOff')], 'error', [], 2],
  ])('that ends when %s, loses nothing unsaid', async (_when, failures, phase, chunks, missed) => {
    const { client, seen, record, begin, end, sent } = takeWith({ call: { id: 'c' } })
    for (const failure of failures)
      client.start.mockImplementationOnce(() => after(500).then(() => Promise.reject(failure)))
    await begin()
    record()
    await end()
    await pass(10_000)
    expect([seen.state.phase, sent(), seen.state.missed]).toEqual([phase, chunks, missed])
    expect(client.start.mock.lastCall?.[0].call).toEqual(failures.includes(callGone) ? undefined : { id: 'c' })
  })

  it.each([
    ['refused', () => Promise.reject(networkError())],
    ['answered', async () => noteIn('listening')],
  ])('sends nothing under the next account when its start is %s late', async (_how, answer) => {
    const { client, seen, begin, end, sent } = takeWith()
    client.start.mockImplementation(() => after(500).then(answer))
    await begin()
    await end()
    discardUnsent()
    await pass(10_000)
    expect(client.start).toHaveBeenCalledOnce()
    expect([sent(), seen.notes, client.stop.mock.calls]).toEqual([[], [], []])
  })

  it('tells why its source did not open', async () => {
    vi.mocked(openNoteCapture).mockRejectedValueOnce(new CaptureError('micDenied'))
    const { seen, begin } = takeWith()
    await begin()
    expect(seen.state).toMatchObject({ phase: 'error', captureProblem: 'micDenied' })
  })
})

describe('a write that fails', () => {
  it.each([
    ['ready', 'done'],
    ['empty', 'done'],
    ['listening', 'error'],
    ['failed', 'error'],
  ])('with the note found %s ends in "%s"', async (status, phase) => {
    const { take, client, seen, begin, end } = takeWith()
    client.stop.mockRejectedValueOnce(new Error())
    client.get.mockResolvedValue(noteIn(status))
    await begin()
    await end()
    expect(seen.state).toMatchObject({ phase, writeFailed: phase === 'error' })
    await take.retryWrite()
    expect(seen.state).toMatchObject({ phase: 'done', error: null })
  })

  it('is no success when the server answers a failed note', async () => {
    const { client, seen, begin, end } = takeWith()
    client.stop.mockResolvedValue(noteIn('failed'))
    await begin()
    await end()
    expect(seen.state).toMatchObject({ phase: 'error', writeFailed: true })
  })
})

describe('a recogniser', () => {
  it.each([
    [true, { heard: 'sound 0\nsound 1', missed: 0 }],
    [false, { heard: 'words', missed: 1 }],
  ])('that fails once, with a server to fall back on: %s', async (serverFallback, outcome) => {
    const transcribe = vi.fn(async () => ' words ').mockRejectedValueOnce(new Error())
    const { seen, record, begin, end } = takeWith({
      prepare: async () => ({ transcribe }),
      serverFallback,
      parallel: 2,
    })
    await begin()
    record()
    await end()
    expect(seen.state).toMatchObject({ ...outcome, lanes: 1 })
  })

  it('that is late is not used', async () => {
    const { client, begin, end, sent } = takeWith({ prepare: () => after(9000, { transcribe: async () => 'words' }) })
    await begin()
    await pass(9000)
    await end()
    expect([client.start.mock.calls, sent()]).toEqual([[[{ kind: 'meeting' }]], [0]])
  })
})
