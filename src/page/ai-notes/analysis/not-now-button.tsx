import { useTranslate } from '../../i18n'
import { Button } from '../../kit'

/** A card's request to be put aside. */
export interface Dismiss {
  mutate: () => void
  isPending: boolean
}

export function NotNowButton({ dismiss, disabled }: { dismiss: Dismiss; disabled: boolean }) {
  const t = useTranslate()
  return (
    <Button
      variant="ghost"
      size="sm"
      data-note-card-notnow=""
      className="pointer-coarse:min-h-11"
      loading={dismiss.isPending}
      disabled={disabled}
      onClick={() => dismiss.mutate()}
    >
      {t('meetings.notes.analysis.notNow')}
    </Button>
  )
}
