/*
 * Pins down the finished catalogue: how many intents it has, where each list begins, how they
 * divide by property, and whether they agree with the app's navigation. The expected figures are
 * written as compact text that counts turns into objects, while tally works out the actual ones
 * from IntentCatalog. Adding, moving or recategorising an intent therefore means updating the
 * figures here as well.
 */
import { ALL_APPS, appOf } from '@velto/core'
import { describe, expect, it } from 'vitest'
import type { Intent } from '../model/intent'
import { ICONS_BY_APP } from '../words/screen-icons'
import { AREA_INTENTS } from './areas'
import { findIntent, IntentCatalog, INTENTS_BY_ID } from './catalog'

/**
 * A string counts once and an array counts once for each element, because flatMap unfolds arrays
 * one level. An intent whose array is empty adds nothing.
 */
function tally(valuesOf: (intent: Intent) => string | string[]): Record<string, number> {
  const counts: Record<string, number> = {}
  for (const value of IntentCatalog.flatMap(valuesOf)) counts[value] = (counts[value] ?? 0) + 1
  return counts
}

/** "a 2 b 1" as `{ a: 2, b: 1 }`. */
const counts = (text: string) =>
  Object.fromEntries([...text.matchAll(/(\S+) (\d+)/g)].map(([, name, n]) => [name, Number(n)]))

/**
 * Returns ids instead of a count, so a failing assertion names the intents at fault.
 */
const idsWhere = (holds: (intent: Intent) => unknown) => IntentCatalog.filter(holds).map(({ id }) => id)

describe('the catalog', () => {
  it('holds 505 intents, each once, and leaves out none that an area defines', () => {
    // The two sizes together rule out repeats: an id listed twice would add one to the array but
    // nothing to the Map.
    expect(IntentCatalog).toHaveLength(505)
    expect(INTENTS_BY_ID.size).toBe(505)
    // Catches an intent that an area defines but no list names, since such an id never reaches the
    // catalogue.
    expect(Object.keys(AREA_INTENTS).filter(id => !findIntent(id))).toEqual([])
  })

  it('joins its lists in order', () => {
    // Each number is the one-based place of a list's first intent, so the gap to the next is the
    // list's length: hotel starts at 9 and pos at 17, which gives hotel 8 intents. One more intent
    // in an early list moves every later number.
    const firstOfEachList =
      counts(`platform.across.week 1 platform.across.remind 8 hotel.arrivals.list 9 pos.sales.list 17
       accounting.invoices.list 24 hr.leave.list 31 travel.dockets.summary 39
       travel.transport.ordersUnconfirmed 52 travel.tickets.deadlines 56 travel.travellers.find 60
       travel.services.unconfirmed 64 materials.stock.list 67 logistics.shipments.open 74
       manufacturing.workorders.list 75 bizsuite.deals.list 85 tasks.today.summary 93
       follow.today.summary 96 crm.deals.stages 99 projects.status.summary 100 meetings.next.show 101
       office.storage.summary 102 accounting.receivables.overdue 103 accounting.bills.create 289
       hotel.screen.groups 295 taxoffice.desk.deadlinesOverdue 397 travel.connections.summary 400
       travel.costing.prices 401 travel.programme.templates 403 materials.labels.missingBarcodes 407
       platform.migration.status 408 platform.setup.checklist 411 mailbox.email.tasks.explain 419
       meetings.notes.outcome 420 marketing.social.week 421 platform.whatsapp.waiting 423
       projects.record.board 425 hr.benefits.endEnrolment 440 marketing.consent.standing 451
       platform.firstRun.guide 457 platform.storage.mine 463 platform.whatsNew.latest 469
       accounting.donations.received 470 tasks.due.list 476 hotel.navigate 478
       platform.capabilities.explain 501 platform.reports.list 504`)
    // findIndex gives -1 for an id that is not in the catalogue, which becomes place 0 and cannot
    // match an expected place.
    const places = Object.keys(firstOfEachList).map(id => [id, IntentCatalog.findIndex(intent => intent.id === id) + 1])
    expect(Object.fromEntries(places)).toEqual(firstOfEachList)
    // Zero-based 477 to 499 are places 478 to 500, the 23 navigate intents, which must follow the
    // order of ALL_APPS.
    expect(IntentCatalog.slice(477, 500).map(({ id }) => id)).toEqual(ALL_APPS.map(app => `${app}.navigate`))
    expect(IntentCatalog.at(-1)?.id).toBe('platform.reports.open')
  })

  // Each row has a name, a function that takes the values from an intent, and the expected totals.
  // Totals by slot can exceed the number of intents with slots: the required slots add up to 58
  // over 57 intents, so at least one intent asks for more than one.
  it.each<[string, (intent: Intent) => string | string[], string]>([
    [
      'app',
      ({ app }) => app,
      `accounting 64 hr 55 travel 48 hotel 47 platform 36 bizsuite 32 pos 27 materials 24 logistics 20
       manufacturing 19 crm 19 follow 16 projects 14 rental 14 marketing 11 booking 10 mailbox 10
       meetings 8 taxoffice 8 tasks 6 insight 5 forms 5 office 4 contacts 3`,
    ],
    [
      'kind',
      ({ kind }) => kind,
      'query_list 260 action 101 summarize 62 query_search 40 navigate 23 explain 12 query_count 7',
    ],
    ['risk', ({ risk }) => risk, 'read 404 sensitive 83 write 18'],
    [
      'category',
      ({ category }) => category,
      `screen 117 finance 43 operations 43 sales 36 work 30 navigation 23 people 23 receivable 18
       reservations 16 crm 15 pay 13 help 12 reporting 9 company 8 sell 8 catalogue 7 inventory 7
       money 7 analysis 6 procurement 6 production 6 time 4 deals 3 files 3 mail 3 payable 3 relations 3
       settings 3 ledger 2 planning 2 purchasing 2 quality 2 reports 2 rooms 2 audiences 1 benefits 1
       bookings 1 charges 1 consent 1 deadlines 1 dockets 1 engineering 1 housekeeping 1 leave 1
       messages 1 migration 1 quotes 1 responses 1 signatures 1 stock 1 today 1 transport 1`,
    ],
    [
      'field',
      intent => Object.keys(intent),
      `id 505 app 505 category 505 kind 505 description 505 permission 505 risk 505 examples 505 answerTemplateKey 505
       anyOfPermissions 9 alsoRequires 19 needsConnection 7 needsWord 4 ownSeat 2 navKey 438 requiredSlots 57
       optionalSlots 124 explainContent 12`,
    ],
    [
      'required slot',
      ({ requiredSlots = [] }) => requiredSlots.map(({ name }) => name),
      'query 17 period 1 record 11 name 1 quantity 3 amount 1 title 1 screen 23',
    ],
    [
      'optional slot',
      ({ optionalSlots = [] }) => optionalSlots.map(({ name }) => name),
      'query 62 period 44 record 14 name 7 status 6 quantity 2 amount 3',
    ],
    [
      'answer key',
      ({ id, answerTemplateKey: key }) =>
        key === `ai.answer.${id}` ? 'own' : (/screen\.\w+|navigate/.exec(key)?.[0] ?? 'other'),
      'own 353 screen.list 103 screen.forRecord 11 navigate 23 other 15',
    ],
  ])('has its totals by %s', (_, valuesOf, totals) => {
    expect(tally(valuesOf)).toEqual(counts(totals))
  })

  it('names only screens that the app has, each with an icon', () => {
    // A screen needs both a navigation entry and an icon. For an unknown app the optional chaining
    // yields undefined, which counts as not a screen.
    const isScreen = (app: string, key: string) =>
      appOf(app)?.nav.some(({ navKey }) => navKey === key) && ICONS_BY_APP.get(app)?.has(key)
    // Intents without a navKey are passed over, since the key is optional.
    expect(idsWhere(({ app, navKey }) => navKey && !isScreen(app, navKey))).toEqual([])
  })

  it('asks of a screen question the permission that opens the screen', () => {
    // Yields undefined when no navigation entry has the key, which differs from any permission, so
    // a screen intent with a wrong navKey is reported too.
    const gateOf = ({ app, navKey }: Intent) => appOf(app)?.nav.find(entry => entry.navKey === navKey)?.permission
    // Its screen is for those who edit room types; the list is for all who see rooms.
    expect(idsWhere(intent => intent.id.includes('.screen.') && intent.permission !== gateOf(intent))).toEqual([
      'hotel.screen.roomTypes',
    ])
  })

  it('words a screen question from the screen’s label', () => {
    // The id writes the screen in camel case while navKey uses hyphens. Only German and Turkish
    // examples are compared: 'Lieferscheine' keeps its capital in mid-sentence, while
    // 'irsaliyeler' starts small.
    expect(findIntent('bizsuite.screen.deliveryNotes')).toMatchObject({
      navKey: 'delivery-notes',
      description: "Delivery Notes: count and first names. The Business Suite screen's own list, read only.",
      examples: {
        de: ['was steht in Lieferscheine', 'wie viele Einträge in Lieferscheine'],
        tr: ['irsaliyeler içinde ne var', 'irsaliyeler içinde kaç kayıt var'],
      },
    })
  })
})
