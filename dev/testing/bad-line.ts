import type { SampleCompany } from '../company/server'
import { pause } from './simulated-time'

const SLOWEST_MS = 8000

const lose = (): never => {
  throw new TypeError('fetch failed')
}
const refuse = (status: number) => () => Response.json({ message: 'Not now' }, { status })
/** A refusal never turns into "done". */
const garble = (text: string, type: string, status: number) => (answer: Response) =>
  new Response(text, { status: answer.ok ? status : 502, headers: { 'Content-Type': type } })

const ON_THE_WAY = [lose, refuse(429), refuse(503)]
const ON_THE_WAY_BACK = [
  lose,
  garble('<h1>Bad gateway</h1>', 'text/html', 502),
  garble('{"items":[', 'application/json', 200),
  garble('{}', 'application/json', 200),
]

/** A `fetch` that reaches the sample company over a line that delays, loses, refuses and garbles while it `isBad`. */
export function badLine({ answer }: SampleCompany, chance: () => number) {
  /** What breaks off each request, with its address. */
  const onTheWay = new Map<() => void, string>()
  const line = {
    isBad: true,
    fetch: carry,
    /** Part of the addresses that nobody reaches now. */
    cut: null as string | null,
    /** Cuts them for a while, and breaks off the requests that are on their way. */
    async breakOff(path: string, ms: number) {
      line.cut = path
      for (const [stop, url] of onTheWay) if (url.includes(path)) stop()
      await pause(ms)
      line.cut = null
    },
  }
  const slowly = () => pause(chance() * (line.isBad && chance() < 0.5 ? SLOWEST_MS : 100))
  const trouble = <T>(kinds: readonly T[]): T | undefined =>
    line.isBad && chance() < 0.2 ? kinds[Math.floor(chance() * kinds.length)] : undefined

  function carry(url: string, init: RequestInit): Promise<Response> {
    let stop = () => {}
    const brokenOff = new Promise<void>(resolve => (stop = resolve)).then(lose)
    onTheWay.set(stop, url)
    if (line.cut && url.includes(line.cut)) stop()
    return Promise.race([exchange(new Request(url, init)), brokenOff]).finally(() => onTheWay.delete(stop))
  }

  async function exchange(request: Request): Promise<Response> {
    await slowly()
    const early = trouble(ON_THE_WAY)
    if (early) return early()
    const answered = await answer(request)
    await slowly()
    return trouble(ON_THE_WAY_BACK)?.(answered) ?? answered
  }
  return line
}
