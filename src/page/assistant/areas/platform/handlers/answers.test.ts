/*
 * Checks the parameters that the platform handlers make from server results, with the stress on
 * missing, empty and odd values. Most cases are rows of a table with an intent, a server result
 * and the expected parameters. The age of exchange rates depends on the clock, so it has a test of
 * its own that builds its dates from the current time.
 */
import { expect, it } from 'vitest'
import { each, itAnswers, items, top } from '../../../testing/answers'
import { ask } from '../../../testing/executor'

// Some expectations rest on arithmetic. 1,610,612,736 bytes are 1.5 times 1024³, hence "1.5 GB";
// one byte below 1024³ still reads "1024 MB"; 1536 bytes are 1.5 KB and round up to "2 KB"; and a
// negative rest is shown as "0 B". An auditor without a name counts in the total but is not
// listed, while one without isLive is left out of both.
itAnswers([
  [
    'platform.auditors.list',
    items(
      { isLive: true, displayName: 'A', auditorUntil: '2025-06-30T00:00:00Z' },
      { isLive: true },
      { displayName: 'B' },
    ),
    { total: 2, ...top('A — 2025-06-30') },
  ],
  [
    'platform.reports.open',
    { firstRow: [{ label: 'Sum', value: 0 }, { value: 1 }, { label: 'Note', value: {} }] },
    { first: 'Sum: 0 · Note: —' },
  ],
  ['platform.billing.summary', { licences: { bought: 3 } }, { date: '—', amount: null, card: '—', seats: 3 }],
  [
    'platform.setup.checklist',
    { checklist: [{ key: 'Z', done: true }, ...each('key', 'A B C D E F')] },
    { done: 1, total: 7, ...top(...'ABCDEF') },
  ],
  [
    'platform.firstRun.guide',
    { steps: [{ key: 'tax', done: true }, ...each('key', 'mail constructor')] },
    { done: 1, total: 3, open: { words: ['firstRun.step.mail.title'] } },
  ],
  ['platform.firstRun.guide', {}, { done: '—', total: '—', open: { words: [] } }],
  [
    'platform.starter.offered',
    {
      packs: [
        { key: 'units', state: 'added' },
        { key: 'crmPipeline', state: 'hidden' },
      ],
    },
    { available: { words: [] }, added: { words: ['starter.pack.units.title'] } },
  ],
  [
    'platform.mainCurrency.canChange',
    { readiness: { blockers: [{ app: 'pos', kind: 'sales', count: 99, more: true }] } },
    { currency: '—', blocked: 1, ...top('pos sales: 99+') },
  ],
  ['platform.currencies.freshness', { feed: { lastStatus: 'failed' } }, { feed: 0 }],
  [
    'platform.currencies.freshness',
    { feed: { ecbFeedEnabled: true, lastStatus: 'failed', lastRunAt: '2025' } },
    { feed: 2 },
  ],
  ['platform.currencies.freshness', { feed: { ecbFeedEnabled: true, lastRunAt: '2025' } }, { feed: 1 }],
  ['platform.currencies.freshness', 'text', { feed: 4, total: '—', old: '—' }],
  [
    'platform.storage.mine',
    { limitBytes: null, limit: '1 GB' },
    { limit: { unlimited: true }, left: { unlimited: true }, given: '0 MB' },
  ],
  [
    'platform.storage.mine',
    { limitBytes: 1_610_612_736, remainingBytes: 1536 },
    { used: '—', limit: '1.5 GB', left: '2 KB' },
  ],
  ['platform.storage.mine', { limitBytes: 1_073_741_823, remainingBytes: -4 }, { limit: '1024 MB', left: '0 B' }],
  ['platform.whatsNew.latest', items({ text: ' A ' }, { text: ' ' }, { text: 'B' }), { date: '—', lines: '• A\n• B' }],
])

it('calls a typed exchange rate old after eight whole days', async () => {
  // Dates are counted back from now, so the result doesn't depend on the day of the run. Time that
  // passes before the answer only adds age: 192 hours can't fall below eight days, and 191 leaves
  // an hour to spare.
  const typed = (currency: string, hours: number) => ({
    currency,
    rate: '2',
    enabled: true,
    source: 'manual',
    asOf: new Date(Date.now() - hours * 3_600_000).toISOString(),
  })
  // 192 hours are exactly eight days and count as old, while 191 do not. The three at 999 hours
  // are each kept from counting as old by something else: a rate from the feed, being the main
  // currency, or having no rate.
  const currencies = [
    { ...typed('USD', 192), feed: { rate: '2.1' } },
    typed('GBP', 191),
    { ...typed('CHF', 999), source: 'feed' },
    { ...typed('EUR', 999), isMain: true },
    { ...typed('JPY', 999), rate: null },
  ]
  const { params } = await ask('platform.currencies.freshness', { otherwise: { currencies } })
  expect(params).toMatchObject({ total: 3, old: 1, ...top('USD 2 → 2.1') })
})
