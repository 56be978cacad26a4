import { loadCatalogFile, LOCALES } from '@velto/i18n'
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { INES } from '../dev/company/people'
import { passTime, takeClock } from './helpers/clock'
import { endAll, enter, rail, startCompany, startProgram, type SampleCompany } from './helpers/program'

let company: SampleCompany
let page: Page

beforeAll(async () => {
  company = await startCompany()
  const program = await startProgram({ company })
  page = program.page
  await page.getByLabel('Email or user name').waitFor()
  await takeClock(program, company)
  await enter(page, 'ines@aldervane.example')
  await rail(page).getByRole('link').last().click()
})
afterAll(() => endAll(company))

test.each([
  ['en', 'Update available'],
  ['de', 'Update verfügbar'],
])('a notification in the words of another program of the platform reads in %s', async (language, title) => {
  await page.getByRole('combobox').selectOption(language)
  // The carried texts join when the page is idle, which nothing on the screen tells.
  await vi.waitFor(
    async () => {
      company.platform.notify(INES, {
        titleKey: 'update.status.update_available',
        targetRoute: '/app/meetings/chat',
        app: 'meetings',
      })
      await passTime(page, 61_000)
      await page.getByText(title).first().waitFor({ timeout: 3_000 })
    },
    { timeout: 60_000 },
  )
})

test.each(LOCALES.map(({ code }) => code))('the labels of the rail stand clear of their tile in %s', async language => {
  const { 'nav.meetings.upcoming': meetings } = await loadCatalogFile(language)
  await page.getByRole('combobox').selectOption(language)
  await rail(page).getByText(meetings!).waitFor()
  // Another font has other widths.
  await page.waitForFunction(() => document.fonts.status === 'loaded')
  const crammed = await rail(page)
    .locator('.truncate')
    .evaluateAll(labels =>
      labels.filter(label => label.scrollWidth > label.parentElement!.clientWidth - 8).map(label => label.textContent),
    )
  expect(crammed).toEqual([])
})
