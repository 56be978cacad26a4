import type { NoteKind } from '@velto/api-client'
import { type Clock, DAY, MINUTE } from '../clock'
import { AMIR, INES, LEILA, SEFA, TOMAS } from '../people'
import { analysisOf, type StoredNote, write } from './records'
import { CUSTOMER_CALL, type Line, SCRIPT } from './script'
import type { NoteStore } from './store'

export const piecesOf = (lines: Line[]) => new Map(lines.map(({ text }, seq) => [seq, text]))

/** Subject and summary of the older notes, which fill a second page. */
const OLDER = [
  ['Clay delivery', 'Two tonnes of stoneware arrive a week late. The porcelain lasts until then.'],
  ['Packing for the fair', 'Plates travel upright in crates of twelve. Nothing goes in loose straw.'],
  ['Shop photos', 'Every piece is shown once alone and once on a laid table.'],
  ['Kiln 1 repair', 'The door seal is worn. The kiln stands still for two days.'],
  ['Apprentice interview', 'She has thrown for three years and can start in spring.'],
  ['Wholesale prices', 'Prices rise by four per cent, except for orders already confirmed.'],
  ['Seconds sale', 'Seconds are sold on one Saturday, in the yard, at half price.'],
  ['Handles that crack', 'The handles dry faster than the mugs. They stay under foil overnight.'],
  ['Newsletter', 'One letter a month, each about a single glaze.'],
  ['Courier claims', 'Three of the five claims were paid. The other two need photos.'],
  ['Studio open day', 'Visitors may glaze a tile. Tours start on the hour.'],
  ['Gas contract', 'The fixed price runs for two more years.'],
  ['Teapot spout', 'The third sample pours without dripping and goes into the range.'],
  ['Stock count', 'The shelves and the list differ by nineteen bowls.'],
  ['Restaurant samples', 'The chef wants a wider rim and a matt finish.'],
  ['Holiday rota', 'The workshop closes for ten days. One person checks the kilns.'],
  ['New stamp', 'The stamp gets the year, so that batches can be told apart.'],
  ['Dust in the glaze room', 'The extractor is serviced, and mixing moves to the morning.'],
  ['Gift boxes', 'Boxes come in two sizes, without plastic.'],
  ['Museum shop', 'They order sixty cups on trial.'],
] as const

const KINDS: NoteKind[] = ['meeting', 'phone_call', 'in_person', 'video_call']

export function seedAldervane(notes: NoteStore, clock: Clock): void {
  let count = 0
  const add = (note: Partial<StoredNote>) =>
    notes.add({ startedAt: clock.iso(-++count * (DAY + 47 * MINUTE)), ...note })
  function written(note: Partial<StoredNote>, lines: Line[], { analysed = false } = {}) {
    const stored = add({ ...note, pieces: piecesOf(lines) })
    write(stored, clock)
    if (analysed) stored.analysis = analysisOf(stored, clock)
    return stored
  }

  const launch = written(
    {
      id: 'launch-plan',
      subject: 'Launch plan, second round',
      summary:
        'The autumn range goes live in March with 24 pieces. Stock has to last three weeks, so the big plates are fired first. Hotel Marisol raised its order from 180 to 240 pieces and takes them in two parts.',
      kind: 'video_call',
      sharedWithCompany: true,
      link: { kind: 'meeting', id: 'autumn-launch', label: 'Autumn collection & launch' },
      channelId: 'autumn-collection',
      people: ['Ines', 'Jonah', 'Leila', 'Tomas', 'Priya'],
    },
    SCRIPT,
    { analysed: true },
  )
  Object.assign(launch.analysis!.actions[0]!, { state: 'approved', record: { kind: 'follow_up', id: 'blue-glaze' } })

  const call = { kind: 'phone_call', link: { kind: 'party', id: 'marisol', label: 'Hotel Marisol' } } as const
  const clara = { ...call, subject: 'Call with Clara Bonnet', people: ['Leila', 'Clara'] }
  written({ ...clara, takerId: LEILA, sharedWith: [{ id: INES }] }, CUSTOMER_CALL.slice(1), { analysed: true })
  written(
    {
      id: 'glazes',
      subject: 'Glaze review',
      summary: 'The blue needs the slow ramp. Sage stays as it is, sand gets a second coat.',
      link: { kind: 'meeting', id: 'weekly-production', label: 'Weekly production' },
      channelId: 'weekly',
      people: ['Ines', 'Tomas', 'Sefa'],
      // "490" has left the company, so the directory doesn't list them.
      sharedWith: [{ id: SEFA }, { id: '490' }],
    },
    SCRIPT.slice(0, 4),
  )
  const marisol = { ...call, id: 'marisol', subject: 'Hotel Marisol, the second order', people: ['Ines', 'Clara'] }
  written(marisol, [...CUSTOMER_CALL, SCRIPT[1]!], { analysed: true })
  add({ id: 'unwritten', subject: 'Fair booth, first idea', status: 'failed', pieces: piecesOf(SCRIPT.slice(2)) })
  written({ kind: 'in_person' }, [])
  add({ subject: 'Export papers', status: 'writing', takerId: LEILA, sharedWithCompany: true })
  add({ subject: 'Night firing', status: 'listening', takerId: TOMAS, sharedWith: [{ id: INES }] })
  const link = { kind: 'meeting', id: 'kiln-plan', label: 'Kiln plan for the week' } as const
  written({ id: 'amirs', subject: 'Kiln shelves', takerId: AMIR, link }, SCRIPT.slice(0, 3))
  for (const [at, [subject, summary]] of OLDER.entries()) {
    written({ subject, summary, kind: KINDS[at % KINDS.length]! }, [{ text: summary }])
  }
}
