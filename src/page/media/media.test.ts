import { afterEach, expect, test, vi } from 'vitest'
import {
  DEFAULT_DEVICE_CHOICE,
  effectText,
  encodeWav,
  levelOf,
  openDevices,
  parseEffect,
  readDeviceChoice,
  testTone,
} from '.'

afterEach(() => vi.unstubAllGlobals())

test.each([
  ['blur', 'blur'],
  ['blur:x', 'none'],
  ['picture:office', 'picture:office'],
  ['picture:nowhere', 'none'],
  ['own:', 'none'],
  ['own:a b', 'none'],
  ['own:abc:def', 'own:abc'],
  [7, 'none'],
])('the effect %s reads as %s', (text, read) => {
  expect(effectText(parseEffect(text))).toBe(read)
})

test.each([
  ['{', {}],
  ['null', {}],
  ['7', {}],
  [JSON.stringify({ cameraId: 'c'.repeat(513), micId: '', muted: 'true' }), {}],
  [JSON.stringify({ cameraId: 'c'.repeat(512), muted: true }), { cameraId: 'c'.repeat(512), muted: true }],
])('a stored choice keeps only what is sound (%#)', (stored, kept) => {
  vi.stubGlobal('localStorage', { getItem: (key: string) => (key === 'velto.parlo.callDevices.guest' ? stored : null) })
  expect(readDeviceChoice('')).toEqual({ ...DEFAULT_DEVICE_CHOICE, ...kept })
})

test.each([
  { has: ['audio', 'video'], cameraId: 'gone', opens: ['audio', 'video'], error: null, usedDefaults: true },
  { has: ['audio'], cameraId: null, opens: ['audio'], error: 'NotFoundError', usedDefaults: false },
  { has: ['video'], cameraId: 'gone', opens: ['video'], error: 'NotFoundError', usedDefaults: false },
  { has: [], cameraId: null, opens: null, error: 'NotFoundError', usedDefaults: false },
])('a PC with $has opens $opens', async ({ has, cameraId, opens, ...rest }) => {
  const getUserMedia = async (wanted: MediaStreamConstraints) => {
    const kinds = (['audio', 'video'] as const).filter(kind => wanted[kind])
    if (JSON.stringify(wanted).includes('gone')) throw new DOMException('', 'OverconstrainedError')
    if (kinds.some(kind => !has.some(own => own === kind))) throw new DOMException('', 'NotFoundError')
    return kinds
  }
  vi.stubGlobal('navigator', { mediaDevices: { getUserMedia } })
  expect(await openDevices({ ...DEFAULT_DEVICE_CHOICE, cameraId }, 'video')).toEqual({ stream: opens, ...rest })
})

test('the test sound is two faded tones in a WAV file', async () => {
  const samples = testTone()
  expect([samples.length, samples[0], samples[5600]]).toEqual([11_200, 0, 0])
  expect(Math.max(...samples)).toBeCloseTo(0.35)
  const file = Buffer.from(await encodeWav(Float32Array.of(0, 2, -1)).arrayBuffer())
  expect([file.toString('latin1', 0, 4), file.readUInt32LE(24), file.readUInt32LE(40)]).toEqual(['RIFF', 16_000, 6])
  expect([44, 46, 48].map(at => file.readInt16LE(at))).toEqual([0, 32_767, -32_767])
})

test('a level is four times the root mean square, at most 1', () => {
  expect([[], [0.125, -0.125], [0.5]].map(samples => levelOf(Float32Array.from(samples)))).toEqual([0, 0.5, 1])
})
