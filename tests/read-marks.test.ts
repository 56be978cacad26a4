import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import type { SampleCompany } from '../dev/company/server'
import { endAll, type Program, signIn, startCompany, startProgram } from './program'

let company: SampleCompany
let ines: Program
let tomas: Program
beforeAll(async () => {
  company = await startCompany()
  ines = await startProgram({ company })
  tomas = await startProgram({ company })
  await signIn(ines.page, 'ines@aldervane.example')
  await signIn(tomas.page, 'tomas@aldervane.example')
})
afterAll(() => endAll(company))

const messages = (page: Page) => page.getByRole('log')
const open = async (page: Page, name: string) => {
  await page.getByRole('button', { name }).first().click()
  await messages(page).locator('article').last().waitFor()
}
const write = async (page: Page, text: string) => {
  await page.getByRole('textbox', { name: /^(Message|Reply)/ }).fill(text)
  await page.keyboard.press('Enter')
}
test('only what somebody sees is marked as read', async () => {
  await open(ines.page, 'Tomas Varga')
  await open(tomas.page, 'Ines Moreau')
  const state = (name: string) => messages(tomas.page).locator('article').last().getByRole('img', { name })
  const stays = async (name: string) => {
    await tomas.page.waitForTimeout(1500)
    expect(await state(name).count()).toBe(1)
  }
  await write(tomas.page, 'Are you there?')
  await state('Read by everyone').waitFor()

  await ines.app.evaluate(({ BrowserWindow }) => BrowserWindow.getAllWindows()[0]?.hide())
  await write(tomas.page, 'Hello?')
  await messages(tomas.page).getByText('Hello?').waitFor()
  await stays('Sent')
  await ines.app.evaluate(({ BrowserWindow }) => BrowserWindow.getAllWindows()[0]?.show())
  await state('Read by everyone').waitFor()

  for (const line of Array.from({ length: 14 }, (_, at) => `Line ${at}`)) {
    await write(tomas.page, line)
    await messages(ines.page).getByText(line, { exact: true }).waitFor()
  }
  await messages(ines.page).hover()
  await ines.page.mouse.wheel(0, -500)
  await ines.page.waitForTimeout(300)
  await write(tomas.page, 'The last one')
  await messages(tomas.page).getByText('The last one').waitFor()
  await stays('Sent')
  await messages(ines.page).hover()
  await ines.page.mouse.wheel(0, 5000)
  await state('Read by everyone').waitFor()
})
