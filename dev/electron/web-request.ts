type Headers = Record<string, string | string[]>
type Listener = (
  details: { responseHeaders: Headers },
  answer: (response: Electron.HeadersReceivedResponse) => void,
) => void

/** Sees the answers to `net.fetch`, whatever the filter says. */
export class WebRequest {
  private listener: Listener = (_details, answer) => answer({})

  onHeadersReceived(_filter: Electron.WebRequestFilter, listener: Listener): void {
    this.listener = listener
  }

  headersReceived(responseHeaders: Headers): Promise<Headers> {
    return new Promise(resolve => {
      this.listener({ responseHeaders }, changed => resolve(changed.responseHeaders ?? responseHeaders))
    })
  }
}
