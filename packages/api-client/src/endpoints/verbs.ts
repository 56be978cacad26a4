import type { HttpMethod, Query, RequestSpec, Transport } from '../request'

type Options = Omit<RequestSpec, 'method' | 'path' | 'body'>

/** The five HTTP verbs; an argument that the caller omits is left out of the request. */
export function verbs(transport: Transport) {
  const send = <T>(spec: RequestSpec, { signal, ...options }: Options = {}) =>
    transport.request<T>({ ...spec, ...options, ...(signal && { signal }) })
  const sender =
    (method: HttpMethod) =>
    <T = unknown>(path: string, body?: unknown, options?: Options) =>
      send<T>({ method, path, ...(body !== undefined && { body }) }, options)

  return {
    get: <T = unknown>(path: string, query?: Query, options?: Omit<Options, 'query'>) =>
      send<T>({ method: 'GET', path, ...(query && { query }) }, options),
    post: sender('POST'),
    put: sender('PUT'),
    patch: sender('PATCH'),
    del: sender('DELETE'),
  }
}
