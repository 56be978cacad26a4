/** One call to a company server, as endpoint methods describe it and transports carry it out. */

export type HttpMethod = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'

/** Some web hosts refuse these before the API sees them; they can go as POST too. */
export const BLOCKABLE_WRITE_METHODS: ReadonlySet<string> = new Set(['PUT', 'PATCH', 'DELETE'])

/** Missing, null and empty values are left out of the address. */
export type Query = Record<string, string | number | boolean | null | undefined>

export interface RequestSpec {
  method: HttpMethod
  /** Below the API's base address, already encoded. */
  path: string
  query?: Query
  /** A JSON value, or a raw body such as a Blob or bytes. */
  body?: unknown
  headers?: Record<string, string>
  /** Sent without a token; never renews or ends a session. */
  anonymous?: boolean
  /** A successful answer is wanted as a Blob. */
  binary?: boolean
  timeoutMs?: number
  signal?: AbortSignal
}

export interface Transport {
  readonly kind: 'http'
  request<T = unknown>(spec: RequestSpec): Promise<T>
}
