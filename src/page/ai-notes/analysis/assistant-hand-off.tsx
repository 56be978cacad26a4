import type { NoteActionCard } from '@velto/api-client'
import { Sparkles } from 'lucide-react'
import { useState } from 'react'
import { useI18n } from '../../i18n'
import { Button, Field, Textarea } from '../../kit'
import { askAssistant } from './assistant-host'
import { handOffSentence } from './card-records'
import { type Dismiss, NotNowButton } from './not-now-button'

export function AssistantHandOff({ card, dismiss }: { card: NoteActionCard; dismiss: Dismiss }) {
  const { t, format } = useI18n()
  const [ask, setAsk] = useState(() => handOffSentence(card, card.due ? format.date(card.due) : undefined))
  return (
    <div data-note-card-form="assistant" className="mt-1 flex flex-col gap-2.5">
      <Field label={t('meetings.notes.analysis.sentence')}>
        <Textarea dir="auto" rows={2} maxLength={500} value={ask} onChange={event => setAsk(event.target.value)} />
      </Field>
      <div className="flex gap-2">
        <Button
          size="sm"
          data-note-card-ask=""
          leadingIcon={<Sparkles aria-hidden="true" />}
          disabled={!ask.trim()}
          onClick={() => askAssistant({ ask, from: { kind: 'note', id: card.id } })}
        >
          {t('meetings.notes.analysis.ask')}
        </Button>
        <NotNowButton dismiss={dismiss} disabled={dismiss.isPending} />
      </div>
    </div>
  )
}
