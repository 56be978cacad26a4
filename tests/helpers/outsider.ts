import { PEOPLE } from '../../dev/company/people'
import { Person } from './chat-person'
import { takeClock } from './clock'
import { notifyUntilShown } from './notify'
import { enter, letCallsBeLeft, startProgram, type SampleCompany } from './program'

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
    const news = { titleKey: 'meetings.chat.pageNavOutside', targetRoute, app: 'meetings' }
    await notifyUntilShown(company, personId, news, popUp)
    return popUp
  }
}

export async function enterAsOutsider(company: SampleCompany, username: string): Promise<Outsider> {
  const program = await startProgram({ company })
  const person = new Outsider(program)
  await takeClock(program, company)
  await letCallsBeLeft(person.page)
  await enter(person.page, PEOPLE.find(held => held.username === username)!.email)
  return person
}
