import { AFRICA } from './time-zones/africa'
import { AMERICAS } from './time-zones/americas'
import { ANTARCTICA } from './time-zones/antarctica'
import { ASIA } from './time-zones/asia'
import { EUROPE } from './time-zones/europe'
import { OCEANIA } from './time-zones/oceania'
import type { ZoneTuple } from './time-zones/zone-tuple'

export { AFRICA, AMERICAS, ANTARCTICA, ASIA, EUROPE, OCEANIA }
export type { ZoneTuple }

export type ZoneRegion = 'utc' | 'africa' | 'americas' | 'asia' | 'europe' | 'oceania' | 'antarctica'

export interface TimeZoneRecord {
  /** The zone's current IANA name. */
  readonly id: string
  /** The group that the zone is listed under, which its id need not name. */
  readonly region: ZoneRegion
  readonly englishCity: string
  readonly arabicCity: string
  /** The country of the zone's city; UTC has none. */
  readonly country?: string
}

export const UTC: readonly TimeZoneRecord[] = [
  { id: 'UTC', region: 'utc', englishCity: 'Coordinated Universal Time', arabicCity: 'التوقيت العالمي المنسق' },
]

export function rows(region: ZoneRegion, zones: readonly ZoneTuple[]): TimeZoneRecord[] {
  return zones.map(([id, country, englishCity, arabicCity]) => ({ id, region, englishCity, arabicCity, country }))
}

export const TIME_ZONES: readonly TimeZoneRecord[] = [
  ...UTC,
  ...rows('africa', AFRICA),
  ...rows('americas', AMERICAS),
  ...rows('asia', ASIA),
  ...rows('europe', EUROPE),
  ...rows('oceania', OCEANIA),
  ...rows('antarctica', ANTARCTICA),
]

/** Takes the exact id: links and older names are not resolved. */
export const BY_ID: ReadonlyMap<string, TimeZoneRecord> = new Map(TIME_ZONES.map(zone => [zone.id, zone]))
