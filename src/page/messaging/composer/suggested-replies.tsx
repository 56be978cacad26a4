import { X } from 'lucide-react'
import { useTranslate } from '../../i18n'
import { APP_ACCENT_CLASSES, IconButton, joinClasses } from '../../kit'

interface SuggestedRepliesProps {
  options: string[]
  onChoose: (text: string) => void
  onClose: () => void
}

export function SuggestedReplies({ options, onChoose, onClose }: SuggestedRepliesProps) {
  const t = useTranslate()
  return (
    <div role="group" aria-label={t('meetings.chat.suggest.title')} className="border-b px-2 pt-1 pb-2">
      <div className="flex items-center ps-2">
        <p className="flex-1 text-xs text-muted">{t('meetings.chat.suggest.pick')}</p>
        <IconButton size="sm" label={t('common.close')} icon={<X />} onClick={onClose} />
      </div>
      <div className="flex max-h-48 flex-col gap-1 overflow-y-auto p-0.5">
        {options.map(option => (
          <button
            key={option}
            type="button"
            dir="auto"
            onClick={() => onChoose(option)}
            className={joinClasses(
              'rounded-lg border px-2.5 py-1.5 text-start text-sm whitespace-pre-line hover:bg-hover active:bg-press',
              APP_ACCENT_CLASSES.focus,
            )}
          >
            {option}
          </button>
        ))}
      </div>
    </div>
  )
}
