import { isRecord, parseRecord } from '@velto/api-client/json'
import { ignoreFailure } from '@velto/desktop-shared/ignore-failure'
import { guardedFetch, readText } from '@velto/desktop-shared/net-guard'
import type { IceServer, PageConfig } from '../../shared/bridge'
import { checkHost, HOST_NAME } from '../base/untrusted'

/** The servers that calls use, as a company's own server publishes them. Only what passes these checks counts. */

const MAX_CONFIG_BYTES = 64 * 1024
const MAX_SERVERS = 8
const MAX_URLS = 4
const MAX_URL = 300

const ICE_URL = /^(stuns?|turns?):([^:?/\s]+)(?::(\d{1,5}))?(\?transport=(?:udp|tcp))?$/
const CREDENTIAL = /^[!-~]{1,256}$/

export function checkIceUrl(value: unknown): string | null {
  if (typeof value !== 'string' || value.length > MAX_URL) return null
  const url = value.trim()
  const [, scheme, host, port, transport] = ICE_URL.exec(url) ?? []
  // A dotted IPv4 address has the form of a host name too.
  if (!scheme || !host || !HOST_NAME.test(host.toLowerCase())) return null
  if (port !== undefined && (Number(port) < 1 || Number(port) > 65_535)) return null
  return transport && scheme.startsWith('stun') ? null : url
}

export function checkServer(value: unknown): IceServer | null {
  if (!isRecord(value)) return null
  const { username, credential } = value
  const listed: unknown[] = Array.isArray(value.urls) ? value.urls : [value.urls]
  if (listed.length < 1 || listed.length > MAX_URLS) return null
  const urls = listed.map(checkIceUrl).filter(url => url !== null)
  if (urls.length < listed.length) return null
  if (!urls.some(url => url.startsWith('turn'))) {
    return username === undefined && credential === undefined ? { urls } : null
  }
  return isCredential(username) && isCredential(credential) ? { urls, username, credential } : null
}

export function pageConfigFrom(text: string): PageConfig {
  const file = text.length <= MAX_CONFIG_BYTES ? parseRecord(text) : {}
  const config: PageConfig = {}
  if (Array.isArray(file.callIceServers)) {
    const listed: unknown[] = file.callIceServers
    const servers = listed
      .slice(0, MAX_SERVERS)
      .map(checkServer)
      .filter(server => server !== null)
    if (servers.length > 0 && servers.length === listed.length) config.callIceServers = servers
  }
  for (const name of ['baseDomain', 'authHost', 'helpHost'] as const) {
    const host = checkHost(file[name])
    if (host !== null) config[name] = host
  }
  return config
}

/** Caches each company's settings; an empty result is not cached. */
export function pageConfigReader(originFor: (host: string) => string): (host: string) => Promise<PageConfig> {
  const pageConfigs = new Map<string, Promise<PageConfig>>()
  const read = async (host: string): Promise<PageConfig> => {
    const origin = originFor(host)
    const text = await readText(guardedFetch(origin), `${origin}/config.json`, MAX_CONFIG_BYTES)
    return text === null ? {} : pageConfigFrom(text)
  }
  return host => {
    let config = pageConfigs.get(host)
    if (!config) {
      config = read(host)
        .catch((error: unknown) => {
          ignoreFailure('read the call settings')(error)
          return {}
        })
        .then(result => {
          if (Object.keys(result).length === 0) pageConfigs.delete(host)
          return result
        })
      pageConfigs.set(host, config)
    }
    return config
  }
}

const isCredential = (value: unknown): value is string => typeof value === 'string' && CREDENTIAL.test(value)
