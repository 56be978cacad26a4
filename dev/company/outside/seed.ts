/*
 * Builds two contacts to start with, one accepted and fully read, one still waiting for an answer.
 */
import type { Services } from '../area'
import { CARMEN, HANA, INES, PEOPLE, YUSUF } from '../people'
import { Contact, partyOf } from './contact'

function party(personId: string) {
  const person = PEOPLE.find(({ id }) => id === personId)!
  return partyOf(person, person.tenants[0]!)
}

export function sampleContacts(services: Services): Contact[] {
  // Each party is built once and reused, because a contact recognises its sides by object
  // identity.
  const [carmen, ines, yusuf] = [party(CARMEN), party(INES), party(YUSUF)]
  const plates = new Contact('plates', carmen, ines, services)
  plates.say(carmen, 'Hello! We are opening a terrace restaurant and would love to serve on your plates.')
  plates.accept()
  plates.say(ines, 'How lovely. How many covers do you plan for?')
  plates.say(carmen, 'Eighty to begin with, in the **sand** glaze if you still make it.')
  // Both have read up to the third and last message, so nothing is unread.
  plates.readSeq.set(carmen, 3).set(ines, 3)

  const tiles = new Contact('tiles', yusuf, party(HANA), services)
  tiles.say(yusuf, 'We met at the Lyon fair. Could we talk about tiles for our spa?')
  return [plates, tiles]
}
