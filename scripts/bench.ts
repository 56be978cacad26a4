import { benchKit } from '../dev/gallery/bench'
import { benchChat } from './bench/chat'
import { benchCore } from './bench/core'
import { print } from './bench/figure'
import { benchIdle } from './bench/idle'
import { benchProgram, benchSize } from './bench/program'
import './build'
import { runOnStandIn } from './electron'

await runOnStandIn()
const { core, emptyFile } = await benchCore()
print('Code', [
  ...(await benchSize()),
  { name: 'Loading an empty file', value: emptyFile, unit: 'ms' },
  { name: 'Loading all of packages/core', value: core, unit: 'ms', atMost: 20 },
])
print('The program on its sample company', await benchProgram())
print('A conversation with a long history', await benchChat())
print(
  'The control kit',
  (await benchKit()).map(({ name, ms, limitMs }) => ({ name, value: ms, unit: 'ms', atMost: limitMs })),
)
print('Five minutes in the notification area', await benchIdle())
