/*
 * Checks, without a network, the requests that the client's functions build and how they treat
 * failures. A mocked transport records every request spec and plays back prepared answers. The
 * table of odd calls shares one client, so its record is cleared before each row. The customer
 * tests make their own clients, because there the order of answers matters: first the failure,
 * then the look-up. The support agent tests return to the shared client and check which approved
 * claims are sent and which are refused.
 */
import { expect, it, vi } from 'vitest'
import { createApiClient } from '../client'
import { VeltoApiError } from '../errors'
import type { RequestSpec, Transport } from '../request'

/** A client whose server gives these answers in turn; an error among them is a failed request. */
function clientAnswering(...answers: unknown[]) {
  // Takes the next answer off the list for each request. Once the list is empty, shift gives
  // undefined and the request resolves with that.
  const request = vi.fn((_spec: RequestSpec) => {
    const answer = answers.shift()
    return answer instanceof Error ? Promise.reject(answer) : Promise.resolve(answer)
  })
  // The mock is returned beside the client's members so that a test can inspect the calls. The
  // cast is needed because the object is not typed as a full Transport.
  return { request, ...createApiClient({ kind: 'http', request } as Transport) }
}

/**
 * Has no answers, so every request resolves with undefined; that is enough where just the outgoing
 * spec is checked.
 */
const client = clientAnswering()
const { accounting, admin, ai, bizsuite, hotel, hr, logistics, materials, migration, platformOps, pos } = client
const bytes = new Uint8Array([1, 2])
/**
 * The empty rate is deliberate input: the rows below expect it to be missing from both the body
 * and the query. The choices should reach the query as 'a:x,b:y'.
 */
const change = { currency: 'EUR', choices: { a: 'x', b: 'y' }, rate: '', roundTo: '5', salariesConfirmed: true }
const line = { date: 'd', description: 't', reference: 'r', amountMinor: 5, balanceAfterMinor: 9 }
/**
 * Carries one member more than line, which confirmPdf is expected to strip before sending.
 */
const draftLine = { ...line, confidence: 1 }

/**
 * Each row pairs a call with the spec members worth checking. A member left out of a row is not
 * checked at all, whereas one written as undefined is: { body: undefined } fails if the call sends
 * {}.
 */
const oddOnes: [() => unknown, Partial<RequestSpec>][] = [
  // Twins that differ
  [() => admin.fleet.health({ limit: 0 }), { query: {}, timeoutMs: undefined }],
  [() => admin.fleet.health({ probe: true }), { query: { probe: true }, timeoutMs: 120_000 }],
  [() => platformOps.fleet.health({ limit: 0 }), { query: { limit: 0 }, timeoutMs: 30_000 }],
  [() => admin.fleet.runMigrations(), { body: undefined, timeoutMs: 300_000 }],
  [() => platformOps.fleet.runMigrations(), { body: { action: 'run' }, timeoutMs: 30_000 }],
  [() => accounting.invoices.duplicate('i'), { body: undefined }],
  [() => accounting.quotes.duplicate('q'), { body: {} }],
  // Bodies: members left out or forced
  [
    () => admin.mainCurrencyChange.apply(change, 'f', 'EUR'),
    { body: { ...change, rate: undefined, fingerprint: 'f', confirm: 'EUR' } },
  ],
  [() => admin.social.markPublished('p', 'n'), { body: { network: 'n', publicUrl: null } }],
  [() => ai.draftBill({ a: 1 }), { body: { attachments: [{ a: 1 }] }, timeoutMs: 120_000 }],
  [() => hotel.rooms.previewReassignStay('s', { preview: false }), { body: { preview: true } }],
  [() => hotel.stock.consume('i', -3, 'r'), { body: { delta: -3, reason: 'r' } }],
  [() => hotel.stock.consume('i', 3, 'r', { reason: 'x' }), { body: { delta: -3, reason: 'x' } }],
  [() => pos.noSale.record('s', ''), { body: {} }],
  [() => pos.chain.applyCopy({ mode: 'x' }, 'h'), { body: { mode: 'x', planHash: 'h' } }],
  [() => accounting.invoices.email('i', { to: 'a', cc: [], language: '' }), { body: { to: 'a' } }],
  [() => accounting.invoices.email('i', { cc: ['b'] }), { body: { cc: ['b'] } }],
  [() => accounting.bankImport.confirmPdf('r', 'd', [draftLine]), { body: { lines: [line] } }],
  [() => client.recurringRenewals.setChargeReminders('s', false), { body: { enabled: false } }],
  [() => hr.payroll.approve('r', null), { body: undefined }],
  [() => client.travel.dockets.removeTraveller('d', 't'), { method: 'DELETE', body: undefined }],
  [() => materials.renumberItems({ confirm: false }), { body: { confirm: true } }],
  [() => logistics.planning.setPosition('r', 's', null), { body: {} }],
  [() => client.marketing.audiences.addMember('a', 'c'), { body: { contactId: 'c' } }],
  [() => migration.packages.approve('p', undefined, false), { body: {} }],
  // Queries
  [
    () => admin.mainCurrency.preview('c', change),
    { query: { currency: 'EUR', choices: 'a:x,b:y', roundTo: '5', salaries: '1' } },
  ],
  [() => admin.notifications.list({ category: 'all', unread: false }), { query: {} }],
  [() => admin.social.list({ page: 2, q: '', network: 'n' }), { query: { network: 'n' } }],
  [() => admin.prospecting.audience({ tags: ['a', 'b'], countries: [] }), { query: { tags: 'a,b' } }],
  [() => hotel.reservations.arrivals('a', { filters: { date: 'b' } }), { query: { date: 'b' } }],
  [() => hotel.commissions.list({ filters: { agentId: 'a', q: 'x' } }), { query: { q: 'x' } }],
  [() => hotel.depositRules.schedules.list(), { query: undefined }],
  [() => pos.productImport.catalogue({ inPos: 'all', page: 2 }), { query: { page: 2 } }],
  [() => pos.returns.print('r', 80), { method: 'POST', query: { rollWidth: '80' }, binary: undefined }],
  [() => accounting.receipts.printPdf('r'), { method: 'POST', query: { format: 'pdf' }, binary: true }],
  [() => accounting.vendors.statement('v', { from: 'a', to: '' }), { query: { from: 'a' } }],
  [
    () =>
      accounting.receipts.fxPreview({
        invoiceId: 'i',
        paidIn: 'EUR',
        paid: false,
        amount: 0,
        rate: 0,
        writeOff: false,
      }),
    { query: { invoiceId: 'i', paidIn: 'EUR', paid: false, amount: 0 } },
  ],
  [
    () =>
      accounting.creditNotes.previewAmountOnly({
        invoiceId: 'i',
        amount: { amount: 1500, currency: 'EUR', precision: 2 },
      }),
    { query: { invoiceId: 'i', amountMinor: 1500, currency: 'EUR', precision: 2 } },
  ],
  [() => accounting.generalLedger.forAccountCsv('a', { format: 'x' }), { query: { format: 'csv' }, binary: true }],
  [() => accounting.postingMap.remove({ key: 'k' }), { method: 'DELETE', query: { key: 'k' }, body: undefined }],
  [
    () => client.travelServices.travelServicePicks.price({ kind: 'site', siteId: 's', counts: { adults: 2 } }),
    { query: { siteId: 's', adults: 2 } },
  ],
  [() => materials.stockPositions({ includeCounterAccounts: false, filters: { q: 'x' } }), { query: { q: 'x' } }],
  [() => client.manufacturing.workCentres({ includeInactive: true }), { query: { includeInactive: '1' } }],
  [() => bizsuite.bulkInvoicing.toInvoice({ a: '', b: 0, c: false }), { query: { b: 0, c: false } }],
  [() => client.taxoffice.deadlines.create('c', { a: 1 }, 'day'), { query: { today: 'day' }, body: { a: 1 } }],
  [() => client.posTill.pins.list({ page: 0, pageSize: 25 }), { query: { pageSize: '25' } }],
  // Defaults
  [() => ai.createConversation(), { body: { title: '', mode: 'work' } }],
  [() => hotel.checkin.checkOut('r'), { body: { folioSettled: true } }],
  [() => hotel.reservationTypes.list(), { query: { pageSize: 100 } }],
  [() => hr.leave.types({}, ''), { query: {} }],
  [() => accounting.eta.itemCodes(), { query: { page: 1, pageSize: 25 } }],
  [() => bizsuite.vendors.picture('v'), { query: { size: 'thumb' }, binary: true }],
  [() => materials.pictures.content('p'), { query: { size: 'display' }, binary: true }],
  // Files, headers and time-outs
  [() => ai.turn({ attachments: [] }), { timeoutMs: undefined }],
  [() => ai.turn({ attachments: [{}] }), { timeoutMs: 90_000 }],
  [
    () => hotel.roomTypes.pictures.upload('t', bytes, 'a b'),
    { body: bytes, headers: { 'X-Picture-Caption': 'a%20b' }, timeoutMs: 60_000 },
  ],
  [() => accounting.scans.upload(bytes, 'a b'), { query: {}, headers: { 'X-File-Name': 'a%20b', 'X-Scan-Note': '' } }],
  [() => client.marketing.media.chunk('u', 0, bytes), { query: { seq: '0' }, body: bytes, timeoutMs: 120_000 }],
  [() => admin.prospecting.media.finish('u'), { body: {}, timeoutMs: 180_000 }],
  [
    () => pos.productImport.file(bytes, 'f', { mapping: { sku: 1 } }),
    { query: { mapping: '{"sku":1}', createCategories: '1', dryRun: '0' } },
  ],
  [
    () => migration.pictures(new File([], 'mine.zip'), { target: 't' }),
    { query: { target: 't', dryRun: '0' }, headers: { 'X-File-Name': 'pictures.zip' } },
  ],
  [() => pos.displayDevice.view('a/b'), { headers: { 'X-Display-Token': 'a/b' }, anonymous: true }],
  [
    () => hr.documents.download('d', 'a/b'),
    { headers: { 'X-Download-Token': 'a/b' }, binary: true, timeoutMs: 30_000 },
  ],
  [
    () => hr.documents.create(bytes, { title: 'ö', kind: 'a b', expiresOn: null, containsPersonalData: false }),
    {
      headers: {
        'X-Document-Title': '%C3%B6',
        'X-Document-Kind': 'a b',
        'X-Employee-Id': '',
        'X-Expires-On': '',
        'X-Contains-Personal-Data': 'false',
        'X-File-Name': '',
      },
    },
  ],
  [
    () => logistics.shipments.storeArtefact('s', 'e', bytes, { contentType: 'image/png' }),
    { headers: { 'Content-Type': 'image/png' } },
  ],
]

// The call is the first value of a row, so it also serves as the test's title.
it.each(oddOnes)('%s', (call, expected) => {
  // Clears the recorded calls but keeps the implementation. Without this, toHaveBeenCalledOnce
  // would also count the requests of earlier rows.
  client.request.mockClear()
  // Not awaited, so the request has to be made before the function first yields; a call that
  // waited for something beforehand would fail the next check.
  call()
  expect(client.request).toHaveBeenCalledOnce()
  // The last call is an array of arguments, and the spec is the first of them.
  const [spec] = client.request.mock.lastCall!
  // Compares member by member and names the member in a failure. Since toEqual ignores undefined
  // properties inside objects, an expected rate: undefined also matches a body with no rate.
  for (const [member, value] of Object.entries(expected))
    expect(spec[member as keyof RequestSpec], member).toEqual(value)
})

/**
 * The message is fixed because failedSetUp expects to find it again in the result.
 */
const failure = (status: number) => new VeltoApiError({ code: 'server_error', status, message: 'No database' })
const customer = { slug: 'kiln' }
/**
 * The expected result holds the error's message twice, once in provisioning and once at the top,
 * next to the customer that was looked up.
 */
const failedSetUp = {
  customer,
  provisioning: { state: 'failed', error: 'No database', retryable: true },
  message: 'No database',
}

it('gives the customer whose set-up failed with a 502', async () => {
  // The near match comes first on purpose: taking the first search result would give kiln-2, so
  // the test passes only if the slug is compared.
  const creating = clientAnswering(failure(502), { items: [{ slug: 'kiln-2' }, customer] })
  expect(await creating.admin.customers.create(customer)).toEqual(failedSetUp)
  expect(creating.request).toHaveBeenLastCalledWith({
    method: 'GET',
    path: '/admin/customers',
    query: { search: 'kiln', pageSize: 5 },
  })

  // A retry already knows its customer, so the look-up reads one record and needs no search. The
  // id a/b must appear as a%2Fb, or its slash would split the path.
  const retrying = clientAnswering(failure(502), customer)
  expect(await retrying.admin.customers.retryProvisioning('a/b', {})).toEqual(failedSetUp)
  expect(retrying.request).toHaveBeenLastCalledWith({ method: 'GET', path: '/admin/customers/a%2Fb' })
})

// Each row lists the answers in order and the status that must come out. A 500 leads to no
// look-up. Kiln does not count as kiln, so the first 502 is passed on. When the look-up itself
// fails, its 403 replaces the 502.
it.each([
  ['another status', [failure(500)], 500],
  ['no customer of exactly that slug', [failure(502), { items: [{ slug: 'Kiln' }] }], 502],
  ['a look-up that fails too', [failure(502), failure(403)], 403],
])('fails to create a customer after %s', async (_case, answers, status) => {
  const creating = clientAnswering(...answers)
  await expect(creating.admin.customers.create(customer)).rejects.toMatchObject({ status })
  // Spreading gave the helper an array of its own, so shift has not shortened this one. The
  // expected counts are therefore 1, 2 and 2, which also shows that nothing is requested after the
  // last answer.
  expect(creating.request).toHaveBeenCalledTimes(answers.length)
})

/**
 * The card holds the raw ids, while the claim below holds the path with the ids encoded: 'a b' as
 * a%20b and 'c/d' as c%2Fd. The two match only after encoding.
 */
const card = { key: 'user.unlock', params: { tenantId: 'a b', userId: 'c/d' } }
const claim = { method: 'POST', path: '/admin/customers/a%20b/users/c%2Fd/unlock', body: { a: 1, b: 1 } }

it("runs an approved card with the operator's inputs over the claim's body", async () => {
  // Both sides have a b; the operator's 2 must win over the claim's 1, while a is kept from the
  // claim.
  await admin.supportAgent.runApproved(claim, { b: 2 }, card)
  expect(client.request).toHaveBeenLastCalledWith({ ...claim, body: { a: 1, b: 2 } })
})

// Each row spoils one thing: the method, the encoding of the path, or the card's key. The key
// 'constructor' is a name that plain objects inherit, so a bare property look-up would find
// something for it; the call must still be refused as unknown.
it.each([
  [{ method: 'PUT' }, 'user.unlock', 'the approved claim does not match the card (user.unlock)'],
  [
    { path: '/admin/customers/a b/users/c/d/unlock' },
    'user.unlock',
    'the approved claim does not match the card (user.unlock)',
  ],
  [{}, 'user.mfaReset', 'the approved claim does not match the card (user.mfaReset)'],
  [{}, 'constructor', 'constructor is not an action this client can run'],
])('sends nothing for a claim changed by %o and the card %s', async (changes, key, message) => {
  // The client is shared, so requests from earlier tests would otherwise break the check that
  // nothing was sent.
  client.request.mockClear()
  // Spreading puts the row's changes over a valid claim and its key over a valid card, leaving the
  // rest intact. Given a string, toThrow looks for it within the message.
  await expect(admin.supportAgent.runApproved({ ...claim, ...changes }, {}, { ...card, key })).rejects.toThrow(
    `support agent: ${message}`,
  )
  expect(client.request).not.toHaveBeenCalled()
})
