type Headers = Record<string, string | string[]>
interface Received {
  responseHeaders: Headers
  statusCode: number
  statusLine: string
}
type Listener = (details: Received, answer: (response: Electron.HeadersReceivedResponse) => void) => void

/** Sees the answers to `net.fetch`, whatever the filter says. */
export class WebRequest {
  private listener: Listener = (_details, answer) => answer({})

  onHeadersReceived(_filter: Electron.WebRequestFilter, listener: Listener): void {
    this.listener = listener
  }

  headersReceived(received: Received): Promise<Received> {
    return new Promise(resolve => {
      this.listener(received, ({ responseHeaders, statusLine = received.statusLine }) =>
        resolve(responseHeaders ? { ...received, responseHeaders, statusLine } : received),
      )
    })
  }
}
