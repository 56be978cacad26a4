import { TOMAS } from '../../dev/company/people'
import { joinCall, leaveCalls, openCheck, press, startCaller } from '../../tests/helpers/calling'
import { endAll, startCompany } from '../../tests/helpers/program'
import { whenClicked, whenSeen } from './calls'
import { type Figure, median } from './figure'

const JOINS = 5
const ANSWERED_AFTER_MS = 100
const FULL = 25

/** Tomas joins Ines, first alone and then among others who are only listed. Every signal is answered late. */
export async function benchLargeCalls(): Promise<Figure[]> {
  const company = await startCompany()
  try {
    const [{ page: ines }, { page: tomas }] = await Promise.all([
      startCaller(company, 'ines'),
      startCaller(company, 'tomas'),
    ])
    let signalledAt = Date.now()
    company.calls.hold = () => {
      signalledAt = Date.now()
      return { reply: ANSWERED_AFTER_MS }
    }
    const statePosts = () => company.requests.filter(request => request.endsWith('/state')).length

    await joinCall(ines, 'Kiln room')
    const room = company.calls.runningIn('kiln-room')!
    const timeJoins = async () => {
      const pictures: number[] = []
      const mutes: number[] = []
      while (pictures.length < JOINS) {
        await until(() => Date.now() - signalledAt > 2000)
        await openCheck(tomas, 'Kiln room')
        await tomas.waitForFunction(() => document.querySelector('video')?.readyState)
        const joined = whenClicked(tomas)
        const seen = whenSeen(tomas, 'Ines Moreau')
        await press(tomas, 'Join now')
        pictures.push((await seen) - (await joined))

        const told = statePosts()
        const muted = whenClicked(tomas)
        await press(tomas, 'Mute')
        mutes.push((await until(() => statePosts() > told)) - (await muted))
        await leaveCalls(tomas)
        await until(() => !room.has(TOMAS))
      }
      return { picture: median(pictures), mute: median(mutes) }
    }
    const small = await timeJoins()
    for (let n = room.size + 1; n < FULL; n++) room.enter({ id: `potter${n}`, name: `Potter ${n}` }, { standIn: true })
    // Ines hears of them with her next poll.
    signalledAt = Date.now()
    const large = await timeJoins()
    return [
      { name: 'Joining a call of 2: the first picture', value: small.picture, unit: 'ms' },
      { name: `The same in a call of ${FULL}`, value: large.picture, unit: 'ms', atMost: 2500 },
      { name: 'Mute, pressed then, reaches the server in a call of 2', value: small.mute, unit: 'ms' },
      { name: `The same in a call of ${FULL}`, value: large.mute, unit: 'ms', atMost: 500 },
    ]
  } finally {
    await endAll(company)
  }
}

async function until(holds: () => boolean): Promise<number> {
  while (!holds()) await new Promise(resolve => setTimeout(resolve, 5))
  return Date.now()
}
