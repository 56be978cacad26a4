import type { OnDeviceConfig, SpeechSettings } from '@velto/api-client'
import { describe, expect, it, vi } from 'vitest'
import { OnDeviceTranscriber } from './on-device'
import type { SpeechModule } from './speech-module'
import { detectOnDeviceEngine, transcriptionMode } from './transcription-mode'

const CONFIG: OnDeviceConfig = {
  transformers: '/lib.js',
  wasmPaths: '/wasm/',
  base: '/models',
  model: 'm',
  dtype: 'q8',
}

describe('where speech is heard', () => {
  it.each([
    [undefined, null],
    [{ deviceMemory: 2 }, null],
    [{}, 'wasm'],
    [{ deviceMemory: 4, gpu: { requestAdapter: async () => null } }, 'wasm'],
    [{ deviceMemory: 2, gpu: { requestAdapter: async () => ({}) } }, 'webgpu'],
  ])('a device %j can use %s', async (device, engine) => {
    expect(await detectOnDeviceEngine(device, true)).toBe(engine)
  })

  const device = { key: 'on_device', state: 'ready' }
  const server = { key: 'groq', state: 'ready' }
  it.each([
    [{ engines: [server, device], onDevice: CONFIG }, 'wasm', { mode: 'on_device', device: 'wasm' }],
    [{ engines: [server, device], onDevice: CONFIG }, null, { mode: 'server' }],
    [{ engines: [], speech: 'ready' }, 'wasm', { mode: 'server' }],
    [{ engines: [device], onDevice: CONFIG }, null, { mode: 'none', reason: 'device' }],
    [{ engines: [device], onDevice: null }, 'wasm', { mode: 'none', reason: 'model_missing' }],
    [undefined, 'wasm', { mode: 'none', reason: 'no_engine' }],
  ] as const)('%j on %s', (settings, detected, choice) => {
    expect(transcriptionMode(settings as SpeechSettings | undefined, detected)).toEqual(choice)
  })
})

describe('the recogniser', () => {
  it.each(['https://elsewhere.example/x.js', '//elsewhere.example', '/\\elsewhere.example', '/\t/elsewhere', 'x.js'])(
    'is never loaded from %j',
    async path => {
      const load = vi.fn()
      for (const field of ['transformers', 'wasmPaths', 'base']) {
        await expect(OnDeviceTranscriber({ ...CONFIG, [field]: path }, 'wasm', load)).rejects.toThrow('this server')
      }
      expect(load).not.toHaveBeenCalled()
    },
  )

  it('loads once, again after a failure, and names only the languages it knows', async () => {
    const recognise = vi.fn(async (_samples: Float32Array, _options: object) => [{ text: ' one' }, { text: 'two ' }])
    const library: SpeechModule = { env: {}, pipeline: async () => recognise }
    const load = vi.fn(async () => library).mockRejectedValueOnce(new TypeError())
    await expect(OnDeviceTranscriber(CONFIG, 'wasm', load)).rejects.toThrow(TypeError)
    const [transcriber] = await Promise.all([1, 2].map(() => OnDeviceTranscriber(CONFIG, 'wasm', load)))
    expect(load).toHaveBeenCalledTimes(2)
    expect(library.env).toMatchObject({ allowRemoteModels: false, localModelPath: '/models/' })

    expect(await transcriber!.transcribe(new Float32Array(), 'de')).toBe('one two')
    await transcriber!.transcribe(new Float32Array(), 'ar_en')
    expect(recognise.mock.calls.map(([, options]) => Reflect.get(options, 'language'))).toEqual(['german', undefined])
  })
})
