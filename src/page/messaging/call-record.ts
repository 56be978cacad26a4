import type { CallRecord } from '@velto/api-client'
import type { I18nContext } from '../i18n'

type Translate = I18nContext['t']

const UNANSWERED = new Set(['missed', 'cancelled', 'declined'])

export const isUnansweredCall = ({ outcome }: CallRecord): boolean => UNANSWERED.has(outcome)

const kindText = ({ kind }: CallRecord, t: Translate) =>
  t(kind === 'audio' ? 'meetings.chat.callRecord.audio' : 'meetings.chat.callRecord.video')

export function callDurationText(seconds: number, t: Translate): string {
  const minutes = Math.floor(Math.max(0, seconds) / 60)
  if (minutes < 1) return t('meetings.chat.callRecord.underMinute')
  if (minutes < 60) return t('meetings.chat.callRecord.minutes', { count: minutes })
  return t('meetings.chat.callRecord.hours', { hours: Math.floor(minutes / 60), minutes: minutes % 60 })
}

/** A one-line summary of a call, the same for every reader. */
export const callRecordPreview = (call: CallRecord, t: Translate): string =>
  t('meetings.chat.callRecord.preview', { kind: kindText(call, t), length: callDurationText(call.durationSeconds, t) })

/** A one-line summary of a call from the user's point of view. */
export function callRecordText(call: CallRecord, t: Translate): string {
  const { outcome, mine, declinedByMe, declinedByName, callerName } = call
  const missed = () =>
    callerName ? t('meetings.chat.callRecord.missedFrom', { name: callerName }) : t('meetings.chat.callRecord.missed')
  switch (outcome) {
    case 'answered':
      return t('meetings.chat.callRecord.endedLine', {
        kind: kindText(call, t),
        length: callDurationText(call.durationSeconds, t),
      })
    case 'declined':
      if (declinedByMe) return t('meetings.chat.callRecord.declinedByYou')
      if (!mine) return missed()
      return declinedByName
        ? t('meetings.chat.callRecord.declinedYourCall', { name: declinedByName })
        : t('meetings.chat.callRecord.declinedSomeone')
    case 'missed':
    case 'cancelled':
      if (mine)
        return t(outcome === 'missed' ? 'meetings.chat.callRecord.noAnswer' : 'meetings.chat.callRecord.cancelled')
      return declinedByMe ? t('meetings.chat.callRecord.declinedByYou') : missed()
    default:
      return callRecordPreview(call, t)
  }
}

/** Parses the "outcome:kind:seconds" text left by calls with other companies; null for any other text. */
export function parseCallRecord(text: string | null | undefined, mine: boolean, name: string): CallRecord | null {
  const [outcome = '', kind, seconds] = (text ?? '').split(':')
  if (outcome !== 'answered' && !UNANSWERED.has(outcome)) return null
  // A declined call is recorded by the callee, every other outcome by the caller.
  const declined = outcome === 'declined'
  return {
    outcome,
    kind: kind === 'audio' ? 'audio' : 'video',
    durationSeconds: Math.max(0, Number(seconds) || 0),
    mine: declined !== mine,
    callerName: declined || mine ? '' : name,
    declinedByMe: declined && mine,
    declinedByName: declined ? name : '',
    people: [],
    notes: [],
  }
}
