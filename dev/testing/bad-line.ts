import type { SampleCompany } from '../company/server'

const SLOWEST_MS = 8000

const pause = (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms))

const lose = () => {
  throw new TypeError('fetch failed')
}
const refusal = (status: number) => () => Response.json({ message: 'Not now' }, { status })
const garbled = (text: string, status: number, type: string) => () =>
  new Response(text, { status, headers: { 'Content-Type': type } })

const ON_THE_WAY = [lose, refusal(429), refusal(503)]
const ON_THE_WAY_BACK = [
  lose,
  garbled('<h1>Bad gateway</h1>', 502, 'text/html'),
  // A refusal never turns into "done".
  (answer: Response) => (answer.ok ? garbled('{"items":[', 200, 'application/json')() : answer),
  (answer: Response) => (answer.ok ? garbled('{}', 200, 'application/json')() : answer),
]

/** A `fetch` that reaches the sample company over a line that delays, loses, refuses and garbles while it `isBad`. */
export function badLine({ answer }: SampleCompany, chance: () => number) {
  const line = { isBad: true, fetch: carry }
  const slowly = () => pause(chance() * (line.isBad && chance() < 0.5 ? SLOWEST_MS : 100))
  const trouble = <T>(kinds: readonly T[]): T | undefined =>
    line.isBad && chance() < 0.2 ? kinds[Math.floor(chance() * kinds.length)] : undefined

  async function carry(url: string, init: RequestInit): Promise<Response> {
    const request = new Request(url, init)
    await slowly()
    const early = trouble(ON_THE_WAY)
    if (early) return early()
    const answered = await answer(request)
    await slowly()
    return trouble(ON_THE_WAY_BACK)?.(answered) ?? answered
  }
  return line
}
