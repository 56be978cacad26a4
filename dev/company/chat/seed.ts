import type { CallRecord, ChatAttachment } from '@velto/api-client'
import type { Services } from '../area'
import { MINUTE } from '../clock'
import { ALDERVANE, INES, JONAH, LEILA, OSKAR, peopleAt, PRIYA, SEFA, TOMAS } from '../people'
import { bowlsPicture, EMPTY_ZIP, pdfDocument, wavHum } from './files'
import { type Entry, Office, type Writing } from './office'

/** In minutes, like every age below. */
const DAY = 1_440

/** The conversation with a long history. */
const KILN_LOG_MESSAGES = 1_200

const KILN_NOTES = [
  'Kiln 1 is at 600 °C, ramp as planned',
  'Shelf {n} is loaded, bowls at the front',
  'Kiln 2 is cooling, please leave the door shut until four',
  'Cone {n} bent a little early, I took five minutes off the soak',
  'Who has the long gloves?',
  'On the hook beside the glaze buckets',
  'Reading {n}: all fine',
  '**Kiln 1 is free** from three',
  'Two plates cracked on shelf {n}, the rest is good',
  'Next firing:\n- cups\n- the tall vases\n- test tiles {n}',
]

/** Aldervane Ceramics on an ordinary morning. */
export function aldervane(services: Services): Office {
  const office = new Office(peopleAt(ALDERVANE), services)
  const ago = (minutes: number) => services.clock.iso(-minutes * MINUTE)
  const say = (channelId: string, author: string, minutesAgo: number, body: string, writing: Writing = {}) =>
    office.say(channelId, author, body, { createdAt: ago(minutesAgo), ...writing })
  const share = (
    channelId: string,
    author: string,
    minutesAgo: number,
    [name, contentType, bytes]: [string, string, Uint8Array],
    more: Partial<ChatAttachment> = {},
  ) => {
    const attachment = office.keep(channelId, bytes, name, contentType, more)
    const isVoice = more.durationMs !== undefined
    const kind = isVoice ? 'voice' : 'file'
    return say(channelId, author, minutesAgo, isVoice ? '' : name, { kind, attachment })
  }
  const called = (channelId: string, author: string, minutesAgo: number, call: Partial<CallRecord>) =>
    say(channelId, author, minutesAgo, '', {
      kind: 'call',
      call: {
        kind: 'audio',
        outcome: 'answered',
        durationSeconds: 0,
        callerName: office.nameOf(author),
        declinedByName: '',
        startedAt: ago(minutesAgo),
        people: [],
        notes: [],
        ...call,
      },
    })
  const react = (entry: Entry, emoji: string, ...people: string[]) =>
    people.forEach(person => office.react(entry, person, emoji, true))

  office.attend(INES, { department: 'Sales', location: 'Studio' })
  office.attend(TOMAS, {
    department: 'Production',
    location: 'Kiln room',
    chosen: 'busy',
    statusMessage: 'At the kiln',
  })
  office.attend(LEILA, { department: 'Sales', location: 'Showroom', inCall: true })
  office.attend(PRIYA, { department: 'Fairs', location: 'Studio' })
  office.attend(JONAH, { department: 'Shop', location: 'Photo corner', chosen: 'away' })
  office.attend(SEFA, { department: 'Shipping', location: 'Warehouse', chosen: 'do_not_disturb' })
  office.attend(OSKAR, { department: 'Accounts', location: 'Office', away: true })

  const everyone = [TOMAS, INES, LEILA, PRIYA, JONAH, SEFA, OSKAR]
  office.open('channel', everyone, {
    id: 'autumn-collection',
    name: 'Autumn collection',
    topic: 'Launch on 2 November, stock for the first three weeks',
    visibility: 'public',
  })
  office.open('channel', [TOMAS, INES, LEILA, PRIYA, SEFA], {
    id: 'kiln-room',
    name: 'Kiln room',
    topic: 'What is in which kiln, and until when',
    visibility: 'public',
  })
  office.open('channel', [SEFA, INES, TOMAS, JONAH, OSKAR], {
    id: 'orders',
    name: 'Orders and shipping',
    topic: '',
    visibility: 'public',
  })
  office.open('channel', [OSKAR, INES, SEFA], {
    id: 'wages',
    name: 'Wages and leave',
    topic: 'Ask here or write to Oskar',
    visibility: 'private',
  })
  office.open('group', [PRIYA, INES, LEILA, SEFA], { id: 'booth', name: 'Leila, Priya, Sefa' })
  office.open('meeting', [TOMAS, INES, SEFA, PRIYA], {
    id: 'weekly',
    name: 'Weekly production',
    meetingId: 'weekly-production',
  })

  for (let n = 0; n < KILN_LOG_MESSAGES; n++) {
    const author = [TOMAS, PRIYA, TOMAS, SEFA, INES][n % 5]!
    const note = KILN_NOTES[n % KILN_NOTES.length]!.replaceAll('{n}', String((n % 9) + 1))
    say('kiln-room', author, (KILN_LOG_MESSAGES - n) * 25 + 60, note)
  }
  say('kiln-room', TOMAS, 32, 'Glaze 14 is mixed. Recipe on the board: `cobalt 2 %, zinc 6 %`')
  say('kiln-room', PRIYA, 28, 'Thank you! I need it for the booth plates')
  say('kiln-room', TOMAS, 21, 'Kiln 2 is free from three')

  share('autumn-collection', SEFA, 2 * DAY, ['Price list autumn.csv', 'text/csv', PRICES])
  share('autumn-collection', TOMAS, DAY + 300, ['Glaze recipes.pdf', 'application/pdf', pdfDocument(RECIPES)])
  const firing = say(
    'autumn-collection',
    TOMAS,
    92,
    'Second glaze firing is done and **shelf 3 came out perfect**. It was `cone 6, 1222 °C` with the slow ramp.',
  )
  react(firing, '👏', INES, LEILA, PRIYA, JONAH)
  react(firing, '🔥', INES, SEFA)
  for (const [author, text] of [
    [PRIYA, 'Which clay was it?'],
    [TOMAS, 'The grey one from Limoges, second bag'],
    [PRIYA, 'Then I order two more'],
  ] as const) {
    say('autumn-collection', author, 90, text, { parentMessageId: firing.id })
  }
  share('autumn-collection', JONAH, 86, ['first-out-of-the-kiln.png', 'image/png', bowlsPicture()])
  say('autumn-collection', JONAH, 83, 'That blue is exactly what I hoped for.', { quoteMessageId: firing.id })
  const question =
    '@Ines Moreau Hotel Marisol now wants 240 pieces instead of 180. Can you confirm the week before noon?'
  say('autumn-collection', LEILA, 25, question, { mentions: [{ userId: INES, offset: 0, length: 12 }] })
  say('autumn-collection', INES, 20, 'Week 46 works. I’ll confirm it now.')

  say('orders', OSKAR, DAY + 30, 'The customs papers for Lyon are signed: [tracking](https://parcels.example/lyon)')
  share('orders', SEFA, DAY, ['Customs papers.zip', 'application/zip', EMPTY_ZIP], { notVirusChecked: 'archive' })
  say('orders', SEFA, 42, 'Two pallets left for Lyon')
  say('wages', OSKAR, DAY + 200, 'October is closed')
  say('booth', LEILA, DAY + 120, '1. Table by the door\n2. Lamps above the blue shelf\n3. Cards at the till')
  say('booth', PRIYA, DAY + 90, 'Booth plan is final')
  say('weekly', SEFA, 2 * DAY, 'Minutes are in the notes')

  const leila = office.direct(INES, LEILA).id
  say(leila, INES, DAY + 40, 'I moved the pick-up to Thursday.')
  say(leila, LEILA, DAY + 35, 'Thank you, that saves us a day. Speak tomorrow!')
  called(leila, LEILA, 100, { outcome: 'missed' })
  called(leila, INES, 75, {
    kind: 'video',
    durationSeconds: 730,
    people: [INES, LEILA].map(id => ({ name: office.nameOf(id), guest: false, erased: false })),
  })
  share(leila, LEILA, 53, ['voice.wav', 'audio/wav', wavHum(9)], { durationMs: 9000 })
  share(leila, LEILA, 42, ['Offer Hotel Marisol.pdf', 'application/pdf', pdfDocument(OFFER)])
  say(
    leila,
    LEILA,
    36,
    'They want to talk it through at eleven: https://teams.microsoft.com/l/meetup-join/19%3ameeting',
  )
  say(leila, LEILA, 25, 'Marisol just called again. Can we say yes to week 46?')

  const tomas = office.direct(INES, TOMAS).id
  share(tomas, TOMAS, 117, ['voice.wav', 'audio/wav', wavHum(4)], { durationMs: 4000 })
  const priya = office.direct(INES, PRIYA).id
  say(priya, INES, DAY + 70, 'The tall vases can go in the van with the booth')
  say(priya, PRIYA, DAY + 60, 'Thanks, that helps a lot')
  called(office.direct(INES, OSKAR).id, OSKAR, 2 * DAY, { durationSeconds: 480 })
  say(office.direct(INES, JONAH).id, JONAH, 46, 'The photos for the shop are up')
  say(office.direct(TOMAS, SEFA).id, SEFA, 200, 'Can I have the trolley at two?')

  office.putInOrder()
  const unread: Record<string, number> = { 'kiln-room': 3, [leila]: 2 }
  for (const conversation of office.conversations.values()) {
    for (const [person, seat] of conversation.seats) {
      const left = person === INES ? (unread[conversation.id] ?? 0) : 0
      seat.readSeq = conversation.messages.at(-1 - left)?.seq ?? 0
      seat.pinned = person === INES && ['autumn-collection', office.direct(INES, JONAH).id].includes(conversation.id)
    }
  }
  return office
}

const PRICES = Buffer.from('piece,price\nbowl small,18\nbowl large,34\nplate,22\nvase tall,61\n')

const RECIPES = [
  'Autumn blue\nCobalt carbonate 2 %\nZinc oxide 6 %\nFire to cone 6 with the slow ramp.',
  'River green\nCopper carbonate 3 %\nTin oxide 4 %\nNever beside the white bowls.',
  'Chalk white\nTitanium dioxide 5 %\nTwo thin coats, a day apart.',
]

const OFFER = ['Offer for Hotel Marisol\n240 pieces, delivered in week 46.\nBowls, plates and cups in autumn blue.']
