/** The part of a frame that hosts compare to identify a sender. */
export class WebFrame implements Pick<Electron.WebFrameMain, 'url' | 'origin' | 'processId' | 'routingId'> {
  url = ''
  readonly processId: number
  readonly routingId: number
  private static count = 0

  constructor(processId: number) {
    this.processId = processId
    this.routingId = ++WebFrame.count
  }

  get origin(): string {
    return /^[^:]+:\/\/[^/?#]*/.exec(this.url)?.[0] ?? 'null'
  }
}
