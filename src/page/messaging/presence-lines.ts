import type { PresenceRecord } from '@velto/api-client'
import type { I18nContext } from '../i18n'
import { presenceLabelKey } from './vocabulary'

type Translate = I18nContext['t']

/** Joins the non-empty parts into one line. */
export const joinLineParts = (parts: readonly (string | null | undefined)[], t: Translate): string =>
  parts
    .map(part => part?.trim() ?? '')
    .filter(Boolean)
    .reduce((line, part) => (line ? t('meetings.chat.presenceLine.pair', { first: line, second: part }) : part), '')

export const presenceLine = (presence: PresenceRecord | undefined, t: Translate): string =>
  presence ? joinLineParts([t(presenceLabelKey(presence.status)), presence.department], t) : ''

export const workplaceLine = (presence: PresenceRecord | undefined, t: Translate): string =>
  presence ? joinLineParts([presence.department, presence.location], t) : ''
