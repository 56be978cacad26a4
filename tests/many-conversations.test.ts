import { afterAll, beforeAll, expect, test } from 'vitest'
import { INES, TOMAS } from '../dev/company/people'
import { enterChat, type Person } from './helpers/chat-person'
import { readsArrive } from './helpers/clock'
import { endAll, startCompany, type SampleCompany } from './helpers/program'

const MANY = 300

let company: SampleCompany
let ines: Person

beforeAll(async () => {
  company = await startCompany()
  const office = company.chat.aldervane
  for (let n = MANY; n > 0; n--) {
    office.open('channel', [INES, TOMAS], { id: `p${n}`, name: `Project ${n}.` })
    office.say(`p${n}`, INES, 'Hello')
  }
  office.say('kiln-room', INES, 'Good morning')
  ines = await enterChat(company, 'ines')
})
afterAll(() => endAll(company))

const channels = () => ines.page.getByRole('region', { name: 'Channels' })
const rows = () => channels().getByRole('listitem')

test('the buttons above a conversation are all there when it opens', async () => {
  await readsArrive(ines.page)
  company.faults.add(/cloud-connections/, { kind: 'hang' }, Infinity)
  await ines.open('Kiln room')
  expect(await ines.button('Start a meeting in Teams').isVisible()).toBe(true)
  company.faults.clear()
})

test('a long list is rendered as far as it is looked at, and the open conversation always', async () => {
  expect(await rows().count()).toBeLessThan(100)
  // Where Shift+Tab comes in.
  const last = rows().last()
  expect(await last.getAttribute('aria-posinset')).toBe(await last.getAttribute('aria-setsize'))
  const search = ines.page.getByRole('searchbox')
  await search.fill(`Project ${MANY}.`)
  await ines.row(`Project ${MANY}`).click()
  await search.fill('')
  const open = rows().filter({ has: ines.page.locator('[aria-current]') })
  // Below the kiln room.
  await expect.poll(() => open.getAttribute('aria-posinset')).toBe(String(MANY + 1))
  expect(await rows().count()).toBeLessThan(100)

  // By keyboard, every one of them comes.
  await rows().first().scrollIntoViewIfNeeded()
  await ines.row('Project 30\\.').focus()
  for (let n = 0; n < 80; n++) await ines.page.keyboard.press('Tab')
  expect(await ines.page.evaluate(() => document.activeElement?.textContent)).toContain('Project 110.')
})

test('news reorder the list without moving what is read or losing the focus', async () => {
  const placeOf = (name: string) => ines.row(name).evaluate(row => Math.round(row.getBoundingClientRect().top))
  const before = await placeOf('Project 108\\.')
  for (const id of ['p130', 'p50', 'p250']) company.chat.aldervane.say(id, TOMAS, 'News')
  await ines.row('Project 250\\.').waitFor()
  expect(await placeOf('Project 108\\.')).toBe(before)
  expect(await ines.page.evaluate(() => document.activeElement?.textContent)).toContain('Project 110.')
})

test.each([`Project ${MANY}`, 'Carmen Ortiz'])(
  '%s, opened from a search, is in sight in the whole list',
  async name => {
    await ines.page.getByRole('searchbox').fill(name)
    await ines.row(name).click()
    await ines.page.getByRole('searchbox').fill('')
    await ines.row('Kiln room').waitFor()
    const bottom = () => ines.row(name).evaluate(row => innerHeight - row.getBoundingClientRect().bottom)
    await expect.poll(bottom).toBeGreaterThanOrEqual(0)
  },
)

test.each([
  ['a search', () => ines.page.getByRole('searchbox').fill('Project')],
  ['the end of a search', () => ines.page.getByRole('searchbox').fill('')],
  ['a filter', () => ines.button('Channels').click()],
])('%s shows its list from the start', async (_, change) => {
  await rows().last().scrollIntoViewIfNeeded()
  await change()
  const heading = channels().getByRole('heading')
  await expect.poll(() => heading.evaluate(element => element.getBoundingClientRect().top)).toBeGreaterThan(0)
})
