import {
  aiNotesEndpoints,
  createApiClient,
  meetingNotesEndpoints,
  type RequestSpec,
  type Transport,
} from '@velto/api-client'
import { KEYS_WITHOUT_METHOD } from '../model/read-keys'
import { readAt } from '../model/readers'

/** `to` is the verb and the address, or the key of a call that has no method: that one keeps its `args`. */
export interface Sent {
  readonly to: string
  readonly body?: unknown
  readonly args?: readonly unknown[]
}

let recorded: RequestSpec[] = []

const transport: Transport = {
  kind: 'http',
  request(spec) {
    recorded.push(spec)
    return new Promise(() => {})
  },
}

const client = {
  ...createApiClient(transport),
  ...aiNotesEndpoints(transport),
  ...meetingNotesEndpoints(transport),
}

export const hasMethod = (key: string): boolean => typeof readAt(client, key) === 'function'

function addressOf({ method, path, query = {} }: RequestSpec): string {
  const pairs = Object.entries(query).filter(([, value]) => value != null && value !== '')
  return `${method} ${path}${pairs.length > 0 ? '?' : ''}${pairs.map(([name, value]) => `${name}=${value}`).join('&')}`
}

/** What the real API client sends for a read key. */
export function requestOf(key: string, args: readonly unknown[]): Sent {
  if (KEYS_WITHOUT_METHOD.some(listed => listed === key)) return { to: key, args }
  const method = readAt(client, key)
  if (typeof method !== 'function') throw new Error(`The API client has no method ${key}`)
  recorded = []
  method(...args)
  const [spec] = recorded
  if (!spec) throw new Error(`${key} sent nothing`)
  return { to: addressOf(spec), ...(spec.body !== undefined && { body: spec.body }) }
}
