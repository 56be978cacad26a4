import { afterEach, expect, test } from 'vitest'
import { clientFor } from '../client-for'
import { type SampleCompany, startCompany } from '../server'

let company: SampleCompany
afterEach(() => company.close())

test.each(['2027-03-24T23:59:30Z', '2027-03-25T00:00:10Z', '2027-03-27T15:00:00Z', '2027-10-31T01:30:00Z'])(
  'at %s one meeting is on, and the list has a second page',
  async now => {
    company = await startCompany({ now })
    const { items, totalPages } = await clientFor(company, 'ines').meetings.meetings.upcoming({ days: 30 })
    expect(items.filter(({ startsAt }) => Date.parse(startsAt!) <= company.clock.now())).toMatchObject([
      { id: 'kiln-plan' },
    ])
    expect(totalPages).toBe(2)
  },
)

test('a private meeting is only busy time to others, and writes check who asks', async () => {
  company = await startCompany()
  const ines = clientFor(company, 'ines').meetings
  const tomas = clientFor(company, 'tomas').meetings
  expect(await ines.meetings.get('pay-review')).toMatchObject({
    meeting: { busy: true, subject: '', joinUrl: '' },
    attendees: [],
  })
  expect(await tomas.meetings.get('pay-review')).toMatchObject({ meeting: { busy: false, subject: 'Pay review' } })
  await expect(ines.minutes.save('pay-review', { body: '', presentSummary: '' })).rejects.toMatchObject({ status: 404 })
  await expect(tomas.meetings.cancel('glaze-review', 'No')).rejects.toMatchObject({ status: 403 })
  await expect(clientFor(company, 'amir').meetings.minutes.publish('price-list')).rejects.toMatchObject({ status: 403 })
  await expect(ines.actionItems.create('booth', { title: ' ' })).rejects.toMatchObject({
    fieldErrors: { title: ['validation.required'] },
  })
})
