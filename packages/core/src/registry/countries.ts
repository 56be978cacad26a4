import { AE } from './countries/ae'
import { BH } from './countries/bh'
import { DE } from './countries/de'
import { EG } from './countries/eg'
import { ES } from './countries/es'
import { FR } from './countries/fr'
import { GB } from './countries/gb'
import { GENERIC } from './countries/generic'
import { IQ } from './countries/iq'
import { JO } from './countries/jo'
import { KW } from './countries/kw'
import { LB } from './countries/lb'
import { OM } from './countries/om'
import { PS } from './countries/ps'
import { QA } from './countries/qa'
import { RU } from './countries/ru'
import { SA } from './countries/sa'
import { TR } from './countries/tr'
import { US } from './countries/us'
import type { CountryPack } from './country-pack'

export type * from './country-pack'
export type * from './country-payroll'
export { SA, AE, QA, KW, BH, OM, JO, PS, LB, EG, IQ, TR, RU, FR, ES, DE, GB, US, GENERIC }

export const COUNTRY_PACKS: Readonly<Record<string, CountryPack>> = {
  SA,
  AE,
  QA,
  KW,
  BH,
  OM,
  JO,
  PS,
  LB,
  EG,
  IQ,
  TR,
  RU,
  FR,
  ES,
  DE,
  GB,
  US,
  ZZ: GENERIC,
}

/** The packs of real countries. */
export const COUNTRY_LIST: readonly CountryPack[] = Object.values(COUNTRY_PACKS).filter(pack => pack !== GENERIC)

/** Never fails, and returns the same object for the same code. */
export function countryPackFor(code: unknown): CountryPack {
  return findPack(code) ?? GENERIC
}

/** The pack of a country that somebody has named, for defaults that must not be guessed. */
export function configuredPack(code: unknown): CountryPack | null {
  const pack = findPack(code)
  return pack && !pack.unconfigured ? pack : null
}

function findPack(code: unknown): CountryPack | undefined {
  // Not the locale's upper case: in Turkish "iq" would become "İQ".
  const key = typeof code === 'string' ? code.toUpperCase() : ''
  return Object.hasOwn(COUNTRY_PACKS, key) ? COUNTRY_PACKS[key] : undefined
}
