import type { ElectronApplication, Locator, Page } from 'playwright-core'
import { SPEAKING_MICROPHONE } from '../../dev/testing/fake-devices'
import { followReads, readsArrive } from './clock'
import { enter, rail, startProgram, type Program, type SampleCompany } from './program'

/** Somebody who takes and reads notes, with the words for what they see and do. */
export class NoteTaker {
  readonly app: ElectronApplication
  readonly page: Page

  constructor({ app, page }: Program) {
    this.app = app
    this.page = page
  }

  button = (name: string, within: Page | Locator = this.page) => within.getByRole('button', { name, exact: true })
  panel = () => this.page.getByRole('region', { name: 'Take notes' })
  rows = () => this.page.getByRole('list', { name: 'Notes' }).getByRole('button')
  row = (text: string) => this.rows().filter({ hasText: text })
  drawer = () => this.page.locator('[data-drawer-layer]').getByRole('dialog')
  card = (what: string) => this.drawer().locator('[data-note-card]').filter({ hasText: what })
  search = () => this.page.getByRole('searchbox', { name: 'Search notes' })
  goTo = (screen: string) => rail(this.page).getByRole('link', { name: screen }).click()

  /** The notes screen, as it is when one comes from elsewhere. */
  async openNotes() {
    await this.goTo('Chat')
    await this.search().waitFor({ state: 'detached' })
    await this.goTo('Notes')
    await this.rows().first().waitFor()
  }

  /** Until the note stands there as the company holds it: at first it is shown as it was when it was last open. */
  async open(subject: string) {
    await this.row(subject).click()
    await this.drawer().getByRole('article', { name: subject }).waitFor()
    await readsArrive(this.page)
  }

  async closeDrawer() {
    await this.button('Close', this.drawer()).click()
    await this.drawer().waitFor({ state: 'detached' })
  }

  /** Agrees to the rules of recording, if they are shown. */
  async start(subject: string) {
    await this.button('Take notes').click()
    await this.panel().getByLabel('Subject').fill(subject)
    const hasAgreed = await this.page.evaluate(() => localStorage.getItem('velto.notes.lawExplained.v1'))
    await this.button('Start').click()
    if (!hasAgreed) await this.button('Agree and start').click()
  }

  stop = () => this.button('Stop and write the note').click()
}

export async function enterNotes(company: SampleCompany, name: string): Promise<NoteTaker> {
  const program = await startProgram({ company, switches: [SPEAKING_MICROPHONE] })
  await followReads(program, company)
  await enter(program.page, `${name}@aldervane.example`)
  return new NoteTaker(program)
}
