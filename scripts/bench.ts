import { benchChat } from './bench/chat'
import { benchCore } from './bench/core'
import { print } from './bench/figure'
import { benchIdle } from './bench/idle'
import { benchKit } from './bench/kit'
import { benchProgram, benchSize } from './bench/program'
import './build'
import { runOnStandIn } from './electron'

await runOnStandIn()
print('Code', [...(await benchSize()), ...(await benchCore())])
print('The program on its sample company', await benchProgram())
print('A conversation with a long history', await benchChat())
print('The control kit', await benchKit())
print('Five minutes in the notification area', await benchIdle())
