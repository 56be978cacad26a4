/*
 * Builds the calls for suppliers' menus and sites, for pricing a pick of either, and for the
 * services booked on docket lines with their vouchers and supplier requests. A pick is a tagged
 * union that `pickQuery` flattens into query values before the price is asked for. Register calls
 * are addressed by supplier, whereas bookings and papers are addressed by docket and mostly by
 * line as well. The PDF calls ask for a binary answer and are typed as a Blob.
 */
import type { Query, Transport } from '../request'
import { type Id, path } from './path'
import { verbs } from './verbs'

interface MenuPick {
  kind: 'menu'
  menuId: Id
  adults: number
  children: number
}

/**
 * The keys of `counts` are not fixed by the type: they become the names of query parameters, so
 * they must be the names that the price call expects.
 */
interface SitePick {
  kind: 'site'
  siteId: Id
  /** Heads, by the kind of fee that they pay. */
  counts: Record<string, number>
}

/**
 * `kind` tells the two shapes apart, so the compiler lets the menu fields be read only after it is
 * checked.
 */
type ServicePick = MenuPick | SitePick

/**
 * `kind` itself is left out of the query. A menu pick for 2 adults and 1 child gives `menuId`,
 * adults 2 and children 1; a site pick with counts { adult: 2, student: 3 } gives `siteId`, adult
 * 2 and student 3. A third kind of pick would need a branch of its own.
 */
const pickQuery = (pick: ServicePick): Query =>
  pick.kind === 'menu'
    ? { menuId: pick.menuId, adults: pick.adults, children: pick.children }
    : { siteId: pick.siteId, ...pick.counts }

export function travelServicesEndpoints(transport: Transport) {
  const { get, post, patch } = verbs(transport)
  return {
    /** A supplier's services. */
    travelServiceRegisters: {
      list: (supplierId: Id) => get(path`/travel/suppliers/${supplierId}/services`),
      createMenu: (supplierId: Id, body: object) => post(path`/travel/suppliers/${supplierId}/menus`, body),
      updateMenu: (supplierId: Id, menuId: Id, changes: object) =>
        patch(path`/travel/suppliers/${supplierId}/menus/${menuId}`, changes),
      createSite: (supplierId: Id, body: object) => post(path`/travel/suppliers/${supplierId}/sites`, body),
      updateSite: (supplierId: Id, siteId: Id, changes: object) =>
        patch(path`/travel/suppliers/${supplierId}/sites/${siteId}`, changes),
      // The fees go in one request as a list under `fees`, not one request for each fee.
      saveFees: (supplierId: Id, siteId: Id, fees: object[]) =>
        post(path`/travel/suppliers/${supplierId}/sites/${siteId}/fees`, { fees }),
    },
    travelServicePicks: {
      // An empty search is treated like a missing one, so clearing a search box asks for the kind
      // alone.
      catalogue: (kind: string, search?: string) =>
        get('/travel/services/catalogue', search ? { kind, search } : { kind }),
      // Spreading an undefined or empty date adds nothing, so the query then holds just the values
      // of the pick.
      price: (pick: ServicePick, date?: string) =>
        get('/travel/services/price', { ...pickQuery(pick), ...(date && { date }) }),
    },
    travelServiceBoard: {
      // The query is copied into a new object, so the caller's own object is not handed on.
      list: (query: Query = {}) => get('/travel/services/board', { ...query }),
      forDocket: (docketId: Id) => get(path`/travel/dockets/${docketId}/services`),
      record: (docketId: Id, lineId: Id, body: object) =>
        post(path`/travel/dockets/${docketId}/lines/${lineId}/booking`, body),
      saveDetails: (docketId: Id, lineId: Id, changes: object) =>
        patch(path`/travel/dockets/${docketId}/lines/${lineId}/service-details`, changes),
    },
    /** A docket line's vouchers and supplier requests. */
    travelServicePaper: {
      voucher: (docketId: Id, lineId: Id) => get(path`/travel/dockets/${docketId}/lines/${lineId}/service-voucher`),
      // There is nothing to tell beyond the two ids, yet an empty object is sent as the body
      // rather than none.
      printVoucher: (docketId: Id, lineId: Id) =>
        post(path`/travel/dockets/${docketId}/lines/${lineId}/service-voucher/print`, {}),
      // For a POST the second argument is the body, so the locale has to travel in the `query` of
      // the options. `binary` goes with the Blob type: change one and the other must follow.
      voucherPdf: (docketId: Id, lineId: Id, locale?: string) =>
        post<Blob>(
          path`/travel/dockets/${docketId}/lines/${lineId}/service-voucher/pdf`,
          {},
          { query: { locale }, binary: true },
        ),
      // Takes only the docket id, and its path says service-vouchers in the plural, unlike the
      // path for one line.
      printAll: (docketId: Id) => post(path`/travel/dockets/${docketId}/service-vouchers/print`, {}),
      request: (docketId: Id, lineId: Id) => get(path`/travel/dockets/${docketId}/lines/${lineId}/supplier-request`),
      // For a GET the second argument is the query, so the locale goes there and only `binary` is
      // left for the options.
      requestPdf: (docketId: Id, lineId: Id, locale?: string) =>
        get<Blob>(path`/travel/dockets/${docketId}/lines/${lineId}/supplier-request/pdf`, { locale }, { binary: true }),
      emailRequest: (docketId: Id, lineId: Id, body: object = {}) =>
        post(path`/travel/dockets/${docketId}/lines/${lineId}/supplier-request/email`, body),
    },
  }
}
