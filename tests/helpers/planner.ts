import type { Page } from 'playwright-core'
import { takeClock } from './clock'
import { enter, type Program, rail, startProgram, type SampleCompany } from './program'

/** Somebody who plans meetings, with the words for what they see and do. */
export class Planner {
  readonly page: Page

  constructor(page: Page) {
    this.page = page
  }

  field = (label: string) => this.page.getByLabel(new RegExp(`^${label}\\*?$`))
  button = (name: string) => this.page.getByRole('button', { name, exact: true })
  link = (name: string) => this.page.getByRole('link', { name, exact: true })
  card = (title: string) =>
    this.page.locator('section', { has: this.page.getByRole('heading', { name: title }) }).last()
  notice = (text: string) => this.page.locator('[role=alert], [role=status]').filter({ hasText: text })
  day = (day: string) => this.page.locator(`[data-day="${day}"]`)

  async openCalendar() {
    await rail(this.page).getByRole('link', { name: 'Calendar' }).click()
    await this.page.locator('[data-calendar=week]').waitFor()
  }

  /** The days of the week in view, once it holds this one. */
  async weekWith(day: string) {
    await this.day(day).waitFor()
    return this.page.locator('[data-day]').evaluateAll(cards => cards.map(card => card.getAttribute('data-day')))
  }

  async beginMeeting(subject: string, day: string, time: string) {
    await this.openCalendar()
    await this.link('Schedule a meeting').click()
    await this.field('Subject').fill(subject)
    await this.field('Day').focus()
    await this.field('Day').fill(day)
    await this.field('Time').fill(time)
  }

  async invite(name: string) {
    await this.field('Add somebody').selectOption({ label: name })
    await this.card('Who comes').getByRole('button', { name: 'Add' }).click()
  }

  async create() {
    await this.button('Create meeting').click()
    await this.notice('The meeting is scheduled').waitFor()
  }
}

/** The page's clock starts at the company's time. */
export async function enterAtCompanyTime(company: SampleCompany, name: string): Promise<Program> {
  const program = await startProgram({ company })
  await takeClock(program, company, company.clock.now())
  await enter(program.page, `${name}@aldervane.example`)
  return program
}

export const enterAsPlanner = async (company: SampleCompany, name: string): Promise<Planner> =>
  new Planner((await enterAtCompanyTime(company, name)).page)
