import type { Permission, Question, Verdict } from '../permissions'
import type { Callable } from './door'

export type Ask = (question: Question) => Promise<Verdict>

type QuestionFor = (wanted?: MediaStreamConstraints) => Question

const request =
  (permission: Permission): QuestionFor =>
  () => ({ handler: 'request', permission })

/** Electron names it so. */
const mayCapture: Question = { handler: 'request', permission: 'media', mediaTypes: [] }

const speakers: QuestionFor = () => ({ handler: 'check', permission: 'speaker-selection' })

/** By interface and method. Each of these methods returns a promise, so it can wait for the host. */
const GUARDED: Record<string, Record<string, QuestionFor>> = {
  MediaDevices: {
    getUserMedia: (wanted = {}) => ({
      handler: 'request',
      permission: 'media',
      mediaTypes: (['audio', 'video'] as const).filter(type => wanted[type]),
    }),
    getDisplayMedia: ({ audio, video } = {}) => ({
      handler: 'display',
      videoRequested: video !== false,
      audioRequested: Boolean(audio),
    }),
    selectAudioOutput: request('speaker-selection'),
  },
  HTMLMediaElement: { setSinkId: speakers },
  AudioContext: { setSinkId: speakers },
  Clipboard: {
    read: request('clipboard-read'),
    readText: request('clipboard-read'),
    write: request('clipboard-sanitized-write'),
    writeText: request('clipboard-sanitized-write'),
  },
  Element: { requestFullscreen: request('fullscreen'), requestPointerLock: request('pointerLock') },
  Keyboard: { lock: request('keyboardLock') },
  WakeLock: { request: request('screen-wake-lock') },
}

const refusalOf = ({ handler }: Question): DOMException =>
  handler === 'display'
    ? new DOMException('Error starting capture', 'AbortError')
    : new DOMException('Permission denied', 'NotAllowedError')

/** Chromium would allow these calls by its own rules; as in Electron, the host decides first. */
export function guardPermissions(ask: Ask): void {
  for (const [name, methods] of Object.entries(GUARDED)) {
    const prototype = (Reflect.get(window, name) as { prototype: Record<string, Callable> } | undefined)?.prototype
    for (const [method, questionFor] of Object.entries(methods)) {
      const original = prototype?.[method]
      if (!original) continue
      prototype[method] = async function (this: unknown, ...args: unknown[]) {
        // A page that may not capture at all is refused before anybody has to choose.
        if (method === 'getDisplayMedia' && !(await ask(mayCapture))) throw refusalOf(mayCapture)
        const question = questionFor(args[0] as MediaStreamConstraints | undefined)
        const granted = await ask(question)
        if (!granted) throw refusalOf(question)
        const withoutSound = granted !== true && !granted.audio
        return original.apply(this, withoutSound ? [{ ...(args[0] as object), audio: false }] : args)
      }
    }
  }
}
