import type { NewNotification } from '../../dev/company/area'
import { personByLogin } from '../../dev/company/sessions'
import { CHANNEL } from '../../src/shared/bridge'
import { readsArrive } from './clock'
import { notifyUntilShown } from './notify'
import { enterAtCompanyTime, Planner } from './planner'
import { type Program, rail, type SampleCompany } from './program'

/** Somebody who goes to meetings, with the words for what they see and do. */
export class Attendee extends Planner {
  readonly app: Program['app']
  readonly #company: SampleCompany
  readonly #id: string

  constructor({ app, page }: Program, company: SampleCompany, name: string) {
    super(page)
    this.app = app
    this.#company = company
    this.#id = personByLogin(name)!.id
  }

  section = (name: string) => this.page.locator(`[data-section=${name}], [data-meeting-part=${name}]`)
  heading = (name: string) => this.page.getByRole('heading', { name, exact: true })
  figure = (label: string) => this.page.locator('[data-tone]', { hasText: label }).locator('b').textContent()
  values = (label: string) =>
    this.field(label).evaluateAll(fields => fields.map(field => (field as HTMLInputElement).value))

  async openList() {
    await rail(this.page).getByRole('link', { name: 'Meetings' }).click()
    await this.heading('Meetings').waitFor()
  }

  /** As a choice in the tray's menu does, which offers only the next few. */
  async goTo(meetingId: string) {
    await this.app.evaluate(
      ({ BrowserWindow }, message) => BrowserWindow.getAllWindows()[0]?.webContents.send(...message),
      [CHANNEL.navigate, `/app/meetings/upcoming/${meetingId}`] as const,
    )
  }

  async openMeeting(meetingId: string) {
    await this.goTo(meetingId)
    await this.heading(this.#company.meetings.aldervane.find(meetingId)!.subject).waitFor()
    await this.section('decisions').waitFor()
    // One still under way would take the answer that a test refuses or holds back for a later one.
    await readsArrive(this.page)
  }

  /** Clicks the pop-up of a notification. */
  async follow(notification: NewNotification, title: string) {
    const popUp = this.page.locator('section:not(main *)').getByText(title, { exact: true }).first()
    await notifyUntilShown(this.#company, this.#id, notification, popUp)
    await popUp.click()
  }
}

export const enterAsAttendee = async (company: SampleCompany, name: string): Promise<Attendee> =>
  new Attendee(await enterAtCompanyTime(company, name), company, name)
