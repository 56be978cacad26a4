import { onElectron } from '../dev/electron/real/launch'
import { benchCalls } from './bench/calls'
import { benchChat } from './bench/chat'
import { benchCore } from './bench/core'
import { print, type Figure } from './bench/figure'
import { benchIdle, benchIdleOutside } from './bench/idle'
import { benchKit } from './bench/kit'
import { benchLargeCalls } from './bench/large-calls'
import { benchLargeChat } from './bench/large-chat'
import { benchMeetings } from './bench/meetings'
import { benchNotes } from './bench/notes'
import { benchProgram, benchSize } from './bench/program'
import { benchTimers } from './bench/timers'
import './build'
import { runOnStandIn } from './electron'

const BENCHES: Record<string, [title: string, measure: () => Promise<Figure[]>]> = {
  code: ['Code', async () => [...(await benchSize()), ...(await benchCore())]],
  program: ['The program on its sample company', benchProgram],
  chat: ['A conversation with a long history', benchChat],
  large: [
    'A large company, beside the sample company',
    async () => [...(await benchLargeChat()), ...(await benchLargeCalls())],
  ],
  meetings: ['From a click to a meetings screen with its data', benchMeetings],
  calls: ['Calls between two programs', benchCalls],
  notes: ['Long notes', benchNotes],
  kit: ['The control kit', benchKit],
  timers: ['The timers of a hidden window', benchTimers],
  idle: ['Five minutes in the notification area', benchIdle],
  'idle-outside': ['The same with an outside conversation open', benchIdleOutside],
}

/** All of them, or those named: `npm run bench -- code chat`. With `ON_ELECTRON=1` the program runs on Electron itself. */
const asked = process.argv.slice(3)

if (!onElectron) await runOnStandIn()
for (const name of asked.length > 0 ? asked : Object.keys(BENCHES)) {
  const bench = BENCHES[name]
  if (!bench) throw new Error(`No bench "${name}". There are: ${Object.keys(BENCHES).join(', ')}.`)
  const [title, measure] = bench
  print(title, await measure())
}
