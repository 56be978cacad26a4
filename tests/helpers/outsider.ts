import { expect } from 'vitest'
import { PEOPLE } from '../../dev/company/people'
import { Person } from './chat-person'
import { passTime, takeClock } from './clock'
import { enter, startProgram, type SampleCompany } from './program'

/** Somebody who deals with other companies. */
export class Outsider extends Person {
  override conversation = () => this.page.locator('main section:has(> header):has([role=log])')
  section = () => this.page.getByRole('region', { name: 'Outside chats' })
  text = (text: string) => this.page.getByText(text).first()

  /** Follows a notification, as no control leads to this address. */
  async follow(...notification: Parameters<Outsider['popUpTo']>) {
    await (await this.popUpTo(...notification)).click()
  }

  /** The pop-up of a notification that leads there. The page's clock jumps a minute or two. */
  async popUpTo(company: SampleCompany, personId: string, targetRoute: string) {
    const popUp = this.popUp('Other companies').first()
    // What the first poll finds is no news, so the notification is sent until it shows.
    await expect
      .poll(
        async () => {
          if (await popUp.isVisible()) return true
          company.platform.notify(personId, { titleKey: 'meetings.chat.pageNavOutside', targetRoute, app: 'meetings' })
          await passTime(this.page, 60_000)
          return false
        },
        { interval: 1000 },
      )
      .toBe(true)
    return popUp
  }
}

export async function enterAsOutsider(company: SampleCompany, username: string): Promise<Outsider> {
  const program = await startProgram({ company })
  const person = new Outsider(program)
  await takeClock(program, company)
  await enter(person.page, PEOPLE.find(held => held.username === username)!.email)
  return person
}
