import type { Page } from 'playwright-core'
import { INES, TOMAS } from '../../dev/company/people'
import { endAll, signIn, startCompany, startProgram, type SampleCompany } from '../../tests/helpers/program'
import type { Figure } from './figure'
import { threadClock } from './thread'

const MANY = 2000
const RUNS = 10
/** Long enough for what the server answers to an action, and for what the page does with it. */
const SETTLE_MS = 500
const OPEN = 'kiln-room'
const ELSEWHERE = 'autumn-collection'

/** The chat of somebody with 2,000 conversations: processor time of the page's main thread, the least of several. */
export async function benchLargeChat(): Promise<Figure[]> {
  const small = await measure(0)
  const large = await measure(MANY)
  const compare = (name: string, of: keyof typeof small, atMost: number): Figure[] => [
    { name, value: large[of], unit: 'ms', atMost },
    { name: '  in the sample company', value: small[of], unit: 'ms' },
  ]
  return [
    ...compare('2,000 conversations: a key that widens the search', 'widening', 100),
    ...compare('2,000 conversations: a message arriving elsewhere', 'elsewhere', 100),
    ...compare('2,000 conversations: a message arriving in the open one', 'inOpen', 100),
    ...compare('2,000 conversations: switching', 'switching', 1.5 * small.switching),
    ...compare('2,000 conversations: from the sign-in to the list', 'entering', 3 * small.entering),
    ...compare('2,000 members shown: a message arriving', 'besideMembers', 100),
  ]
}

async function measure(more: number) {
  const company = await startCompany()
  const office = company.chat.aldervane
  try {
    fill(company, more)
    const { page } = await startProgram({ company })
    const threadMs = await threadClock(page)
    const leastOf = async (act: (run: number) => unknown, prepare?: () => unknown) => {
      const costs: number[] = []
      for (let run = 0; run < RUNS; run++) {
        await prepare?.()
        await page.waitForTimeout(SETTLE_MS)
        const before = await threadMs()
        await act(run)
        await page.waitForTimeout(SETTLE_MS)
        costs.push((await threadMs()) - before)
      }
      return Math.min(...costs)
    }

    /** Tomas writes, and the list or the conversation shows it. */
    const hear = async (channelId: string, text: string) => {
      office.say(channelId, TOMAS, text)
      await page.waitForFunction(wanted => document.querySelector('main')?.textContent.includes(wanted), text)
    }

    const before = await threadMs()
    await signIn(page, 'ines@aldervane.example')
    await page.waitForFunction(() => document.querySelector('main section button'))
    const entering = (await threadMs()) - before
    // What the page loads ahead once the start is over.
    await page.waitForTimeout(8000)

    await open(page, 'Kiln room')
    await page.getByRole('searchbox').focus()
    const { keyboard } = page
    const widening = await leastOf(
      () => keyboard.press('Backspace'),
      () => keyboard.press('z'),
    )
    const elsewhere = await leastOf(run => hear(ELSEWHERE, `Box ${run} is packed`))
    const inOpen = await leastOf(run => hear(OPEN, `Shelf ${run} is free`))
    const switching = await leastOf(run => open(page, run % 2 ? 'Kiln room' : 'Autumn collection'))

    await open(page, 'Kiln room')
    await page.getByRole('button', { name: 'Members' }).first().click()
    await page.getByText('Person 0').waitFor()
    const besideMembers = await leastOf(run => hear(ELSEWHERE, `Case ${run} is packed`))
    return { entering, widening, elsewhere, inOpen, switching, besideMembers }
  } finally {
    await endAll(company)
  }
}

function fill({ chat: { aldervane: office }, faults }: SampleCompany, more: number): void {
  for (let n = 0; n < more; n++) {
    const kind = (['channel', 'group', 'meeting'] as const)[n % 3]!
    office.say(office.open(kind, [INES, TOMAS], { name: `Project ${n}` }).id, INES, 'Hello')
  }
  // The two that are looked at stand at the top, as conversations in use do.
  for (const id of [ELSEWHERE, OPEN]) office.say(id, INES, 'Good morning')

  const items = Array.from({ length: Math.max(more, 7) }, (_, n) => ({
    userId: `person-${n}`,
    name: `Person ${n}`,
    role: 'member',
    seesFullHistory: true,
  }))
  faults.add(`GET /meetings/chat/channels/${OPEN}/members`, { kind: 'error', status: 200, body: { items } }, Infinity)
}

const open = (page: Page, name: string): Promise<void> =>
  page.evaluate(wanted => {
    const rows = [...document.querySelectorAll('button')]
    rows.find(({ textContent }) => textContent.includes(wanted))?.click()
  }, name)
