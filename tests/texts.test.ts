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

test.each(LOCALES.map(({ code }) => code))('the chat has room for its filters and for names in %s', async language => {
  await rail(page).getByRole('link').last().click()
  await page.getByRole('combobox').selectOption(language)
  await rail(page).getByRole('link').nth(1).click()
  await page.getByRole('button', { name: /^Autumn collection/ }).click()
  const filters = page.getByRole('group').first().getByRole('button')
  expect(new Set(await filters.evaluateAll(all => all.map(filter => (filter as HTMLElement).offsetTop))).size).toBe(1)
  const name = page.getByRole('heading', { level: 2, name: 'Autumn collection' }).first()
  // Without the details, and in the narrowest window that shows them.
  for (const width of [1024, 1104]) {
    await page.setViewportSize({ width, height: 700 })
    await page.getByRole('complementary').waitFor({ state: width === 1104 ? 'visible' : 'detached' })
    expect(await name.evaluate(heading => heading.clientWidth)).toBeGreaterThan(100)
  }
})
