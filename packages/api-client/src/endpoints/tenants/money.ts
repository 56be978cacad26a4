/*
 * Builds the calls for the company's country pack, tax profile and tax rates, and for its
 * currencies and their feed. Tax rates are addressed by a key and currencies by an id, both placed
 * in the path. The values to save are passed on as given, without a check here.
 */
import type { CompanyCountryPack } from '../../records/platform'
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

/** The company's country with its taxes, and its currencies. */
export function moneyCalls(transport: Transport) {
  const { get, post, put, del } = verbs(transport)
  return {
    countryPack: () => get<CompanyCountryPack>('/tenants/current/country-pack'),
    taxProfile: () => get('/tenants/current/tax-profile'),
    addTaxRate: (rate: object) => post('/tenants/current/tax-rates', rate),
    changeTaxRate: (key: Id, changes: object) => post(path`/tenants/current/tax-rates/${key}`, changes),
    retireTaxRate: (key: Id) => post(path`/tenants/current/tax-rates/${key}/retire`),
    restoreTaxRate: (key: Id) => post(path`/tenants/current/tax-rates/${key}/restore`),
    // Removal is a POST to a path ending in /remove, unlike `removeCurrency`, which sends a DELETE
    // to the currency's own path.
    removeTaxRate: (key: Id) => post(path`/tenants/current/tax-rates/${key}/remove`),
    changeCountry: (body: object) => post('/tenants/current/country', body),

    mainCurrency: () => get('/tenants/current/main-currency'),
    currencies: () => get('/tenants/current/currencies'),
    // The outer default allows a call with no argument at all. Only an undefined `on` drops the
    // query; an empty string would still be sent.
    usableCurrencies: ({ on }: { on?: string } = {}) =>
      get('/tenants/current/currencies/usable', on === undefined ? undefined : { on }),
    // The id is part of the path, so the caller must have one even for a currency that is not yet
    // saved.
    saveCurrency: (id: Id, currency: object) => put(path`/tenants/current/currencies/${id}`, currency),
    removeCurrency: (id: Id) => del(path`/tenants/current/currencies/${id}`),
    setCurrencyFeed: (feed: object) => put('/tenants/current/currencies-feed', feed),
    refreshCurrencyFeed: () => post('/tenants/current/currencies-feed/refresh'),
  }
}
