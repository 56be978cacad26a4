import type { ElectronApplication, Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { TENANTS } from '../dev/company/people'
import { CHANNEL } from '../src/shared/bridge'
import type { WireRequest } from '../src/shared/wire'
import { passTime, takeClock } from './helpers/clock'
import { endAll, enter, rail, startCompany, startProgram, type SampleCompany } from './helpers/program'

declare global {
  /** In the host: the paths that the page asked for, and answers given in place of the host's own. */
  var gateway: { asked: string[]; answers: Record<string, unknown> }
}

let company: SampleCompany
let app: ElectronApplication
let page: Page
const complaints: string[] = []

beforeAll(async () => {
  TENANTS[0]?.apps.push('mailbox')
  company = await startCompany()
  ;({ app, page } = await startProgram({ company }))
  page.on('console', line => ['error', 'warning'].includes(line.type()) && complaints.push(line.text()))
  await app.evaluate(({ ipcMain }, channel) => {
    globalThis.gateway = { asked: [], answers: {} }
    type Handler = (event: unknown, request: WireRequest, session: number) => unknown
    const { _invokeHandlers: handlers } = ipcMain as unknown as { _invokeHandlers: Map<string, Handler> }
    const hostAnswers = handlers.get(channel)
    handlers.set(channel, (event, request, session) => {
      gateway.asked.push(request.path)
      const value = gateway.answers[request.path]
      return value ? { ok: true, kind: 'json', value } : hostAnswers?.(event, request, session)
    })
  }, CHANNEL.api)
  await page.getByLabel('Email or user name').waitFor()
  await takeClock({ app, page }, company)
})
afterAll(() => endAll(company))

const asked = async (paths: RegExp) => (await app.evaluate(() => gateway.asked)).filter(path => paths.test(path))
const answer = (answers: Record<string, unknown>) =>
  app.evaluate((_electron, given) => void Object.assign(gateway.answers, given), answers)

test('mail and the tax rates are asked for once, and their refusal troubles nobody', async () => {
  await enter(page, 'hana@aldervane.example')
  for (const screen of ['Calendar', 'Chat', 'Calendar']) {
    await rail(page).getByRole('link', { name: screen }).click()
    await page.getByRole('heading', { name: screen }).first().waitFor()
    await passTime(page, 400_000)
  }
  const refused = await asked(/^\/mail|country-pack$/)
  expect(refused.toSorted()).toEqual(['/mail/account', '/tenants/current/country-pack'])
  expect(complaints).toEqual([])
})

test('behind a host that answered for mail, only new unread mail would pop up', async () => {
  const from = { name: '', address: 'orders@glaze.example' }
  const mail = (uid: number, subject: string, seen = false) => ({ uid, subject, seen, from })
  const inbox = (version: number, ...items: object[]) =>
    answer({ '/mail/pulse': { items: [{ accountId: 'a', ok: true, version }] }, '/mail/messages': { items } })
  await answer({ '/mail/account': { connected: true, account: { id: 'a' } } })
  await inbox(1, mail(1, 'Old'))
  await page.reload()
  await expect.poll(() => asked(/^\/mail\/messages/)).toHaveLength(1)

  await inbox(2, mail(3, ''), mail(2, 'Read elsewhere', true), mail(1, 'Old'))
  await passTime(page, 60_000)
  const popUps = page.getByRole('region', { name: 'Notifications and calls' }).getByRole('status')
  await popUps.getByText('(No subject)').waitFor()
  expect(await popUps.allTextContents()).toEqual([expect.stringContaining('New email from orders@glaze.example')])
})
