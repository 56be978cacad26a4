import { WRAP_UP_WAIT_MS } from '../../shared/bridge'
import { host, liveWindow, signedIn } from '../state/host'
import { push } from '../state/page-state'

let waiting: Promise<void> | null = null

/** Lets the page leave its call and send the end of a recording while its requests still have a session. */
export async function wrapUp(): Promise<void> {
  if (signedIn() && liveWindow()) await (waiting ??= askPage())
}

async function askPage(): Promise<void> {
  let timer: NodeJS.Timeout | undefined
  await new Promise<void>(resolve => {
    timer = setTimeout(resolve, WRAP_UP_WAIT_MS)
    host.endWrapUp = resolve
    push()
  })
  clearTimeout(timer)
  host.endWrapUp = null
  waiting = null
}
