import type { ApiClient, Transport } from '@velto/api-client'

/**
 * An area of the API whose answers have no type yet: what a server sends is `unknown` until a reader has given it one
 * (`readers.ts`). Files are what they are.
 */
export type Unread<Area> = Area extends (...args: infer Args) => Promise<infer Answer>
  ? (...args: Args) => Promise<Answer extends Blob ? Blob : unknown>
  : Area extends (...args: infer Args) => infer Made
    ? (...args: Args) => Unread<Made>
    : { [Name in keyof Area]: Unread<Area[Name]> }

let client: ApiClient | undefined

/** Called once, before the page renders anything. */
export function initClient(created: ApiClient): ApiClient {
  client = created
  return created
}

function getCreated(): ApiClient {
  if (!client) throw new Error('API client used before initClient() ran.')
  return client
}

export const getClient = (): Unread<Omit<ApiClient, 'transport'>> => getCreated()

/** For an area that the client doesn't have. */
export const getArea = <Area>(make: (transport: Transport) => Area): Unread<Area> =>
  make(getTransport()) as Unread<Area>

export const getTransport = (): Transport => getCreated().transport
