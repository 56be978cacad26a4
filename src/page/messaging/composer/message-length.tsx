import { useTranslate } from '../../i18n'
import { joinClasses } from '../../kit'

const MAX_MESSAGE_LENGTH = 4_000
const COUNTER_FROM = MAX_MESSAGE_LENGTH - 300

export const isTooLong = (text: string): boolean => text.length > MAX_MESSAGE_LENGTH

/** How many characters are left; renders nothing while that is no concern. */
export function RemainingCount({ length }: { length: number }) {
  const t = useTranslate()
  if (length < COUNTER_FROM) return null
  const count = MAX_MESSAGE_LENGTH - length
  return (
    <span
      className={joinClasses(
        'shrink-0 pe-2 text-2xs tabular-nums',
        count < 0 ? 'font-semibold text-danger-text' : 'text-muted',
      )}
    >
      {t('meetings.chat.remaining', { count })}
    </span>
  )
}
