import type { ConsoleMessage } from 'playwright-core'
import { CHANNEL } from '../../src/shared/bridge'
import type { WireRequest, WireResponse } from '../../src/shared/wire'
import type { Program } from './program'

const REFUSED = 'The host refused '

/** What goes wrong out of a person's sight. */
export class Complaints {
  /** Errors in a page's console, and those that nothing caught. */
  readonly errors: string[] = []
  /** The requests that a host refused, as "METHOD /path (reason)". */
  readonly refused = new Set<string>()

  async watch({ app, page }: Program): Promise<void> {
    const hear = (line: ConsoleMessage) => line.type() === 'error' && this.errors.push(line.text())
    const catchError = (error: Error) => this.errors.push(error.stack ?? error.message)
    page.on('console', hear).on('pageerror', catchError)
    // Those of the start.
    ;(await page.consoleMessages()).forEach(hear)
    ;(await page.pageErrors()).forEach(catchError)

    app.on('console', line => line.text().startsWith(REFUSED) && this.refused.add(line.text().slice(REFUSED.length)))
    await app.evaluate(
      ({ ipcMain }, [channel, prefix]) => {
        type Handler = (event: unknown, request: WireRequest, session: number) => Promise<WireResponse>
        const { _invokeHandlers } = ipcMain as unknown as { _invokeHandlers: Map<string, Handler> }
        const hostAnswers = _invokeHandlers.get(channel)!
        _invokeHandlers.set(channel, async (event, request, session) => {
          const answer = await hostAnswers(event, request, session)
          if (!answer.ok && answer.error.kind === 'refused') {
            console.info(`${prefix}${request.method} ${request.path} (${answer.error.reason})`)
          }
          return answer
        })
      },
      [CHANNEL.api, REFUSED] as const,
    )
  }
}
