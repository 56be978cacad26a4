import type { DashboardSummary } from '@velto/api-client'
import { Hono } from 'hono'
import type { Meetings } from '.'
import { addDays, dateInZone, dateRange, startOfWeek } from '../../../src/page/dates'
import { type Area, asking, type Env, need, type Services } from '../area'
import type { TeamChat } from '../chat'
import { channelsOf } from '../chat/records'
import { type Clock, DAY, MINUTE } from '../clock'
import { endOf, inviteeOf, startOf, takesTimeOf } from './store'

const DAYS_EACH_WAY = 14
const DAYS_AHEAD = 30
const MONDAY = 1

/** A person's figures, from their meetings and their chat. */
export class Dashboard implements Area {
  readonly #clock: Clock
  readonly #meetings: Meetings
  readonly #chat: TeamChat

  constructor({ clock }: Services, meetings: Meetings, chat: TeamChat) {
    this.#clock = clock
    this.#meetings = meetings
    this.#chat = chat
  }

  routes(): Hono<Env> {
    return new Hono<Env>().get('/meetings/dashboard', c => {
      need(c, 'meetings.dashboard.read')
      const { person, tenant } = asking(c)
      const { store, me } = this.#meetings.here(c)
      const office = this.#chat.officeOf(tenant.id)
      const now = this.#clock.now()
      const dayOf = (time: number) => dateInZone(new Date(time), person.timeZone ?? tenant.timeZone) ?? ''
      const today = dayOf(now)
      const own = store.of(me)
      const attended = own
        .filter(it => takesTimeOf(it, me))
        .map(it => ({ day: dayOf(startOf(it)), ms: endOf(it) - startOf(it) }))
      const on = (date: string) => attended.filter(({ day }) => day === date)
      const ahead = own.filter(
        it => it.status === 'scheduled' && endOf(it) > now && startOf(it) < now + DAYS_AHEAD * DAY,
      )
      const responses = tally(ahead.map(it => inviteeOf(it, me)!.response))
      return c.json<DashboardSummary>({
        today: on(today).length,
        thisWeek: dateRange(startOfWeek(today, MONDAY), 7).flatMap(on).length,
        awaitingReply: responses.needs_action ?? 0,
        unreadMessages: channelsOf(office, me).reduce((sum, { unread }) => sum + unread, 0),
        mentions: office.messagesFor(me).filter(({ deleted, mentions }) => !deleted && mentions.includes(me)).length,
        byDay: dateRange(addDays(today, -DAYS_EACH_WAY), 2 * DAYS_EACH_WAY + 1).map(date => ({
          date,
          meetings: on(date).length,
          minutes: on(date).reduce((sum, { ms }) => sum + ms / MINUTE, 0),
        })),
        responses,
        providers: tally(ahead.map(({ joinProvider }) => joinProvider)),
      })
    })
  }
}

function tally<Key extends string>(keys: Key[]): Partial<Record<Key, number>> {
  const counts: Partial<Record<Key, number>> = {}
  for (const key of keys) counts[key] = (counts[key] ?? 0) + 1
  return counts
}
