import { useIsMutating } from '@tanstack/react-query'
import { RefreshCw, Sparkles } from 'lucide-react'
import { useEffect } from 'react'
import { apiErrorMessage } from '../../errors'
import { useI18n } from '../../i18n'
import { Button } from '../../kit'
import { useNotesAccess } from '../access'
import { FailureNotice } from '../failure-notice'
import type { NoteProps } from '../note/parts'
import { notesApi } from '../notes-api'
import { useChange } from '../use-change'
import { AnalysisSections } from './analysis-sections'

/** The notes whose analysis has started by itself. It does so once, whatever comes of it. */
const AUTO_ANALYSED = new Set<string>()

export function NoteAnalysis({ note, onChanged, autoRead = false }: NoteProps & { autoRead?: boolean }) {
  const { t, has, format } = useI18n()
  const { door, canTake } = useNotesAccess()
  const { id, analysis } = note
  const canAnalyse = note.isMine && canTake && note.status === 'ready' && note.transcript.trim() !== ''
  const mutationKey = ['note-analysis', id]
  const { mutate, error, variables } = useChange({
    mutationKey,
    mutationFn: (_start: 'automatic' | 'pressed') => notesApi(door).analyse(id),
    onSuccess: onChanged,
  })
  // Also when another view of the note started it.
  const isRunning = useIsMutating({ mutationKey }) > 0
  const startsByItself = autoRead && !analysis && canAnalyse

  useEffect(() => {
    if (!startsByItself || AUTO_ANALYSED.has(id)) return
    AUTO_ANALYSED.add(id)
    mutate('automatic')
  }, [startsByItself, id, mutate])

  if (!analysis && !canAnalyse) return null
  return (
    <div data-note-analysis={analysis ? 'ready' : 'none'} className="flex flex-col gap-5">
      {analysis && <AnalysisSections note={note} onChanged={onChanged} analysis={analysis} />}
      <div className={analysis ? 'space-y-1.5' : 'space-y-2.5 rounded-lg bg-surface-sunken p-4'}>
        {!analysis && <p>{t('meetings.notes.analysis.intro')}</p>}
        <div className="flex flex-wrap items-center gap-x-3 gap-y-1">
          {canAnalyse && (
            <Button
              size="sm"
              variant={analysis ? 'ghost' : 'primary'}
              data-note-analyse=""
              className={analysis ? '-ms-2.5 pointer-coarse:min-h-11' : 'pointer-coarse:min-h-11'}
              leadingIcon={analysis ? <RefreshCw aria-hidden="true" /> : <Sparkles aria-hidden="true" />}
              loading={isRunning}
              onClick={() => mutate('pressed')}
            >
              {t(analysis ? 'meetings.notes.analysis.again' : 'meetings.notes.analysis.understand')}
            </Button>
          )}
          {analysis && (
            <p className="text-xs text-muted tabular-nums">
              {t('meetings.notes.analysis.readOn', { date: format.dateTime(analysis.analysedAt) })}
            </p>
          )}
        </div>
        {canAnalyse && <p className="text-xs text-muted">{t('ai.assist.notice')}</p>}
        {isRunning && (
          <p role="status" data-notes-state="analysing" className="text-sm text-muted">
            {t('meetings.notes.analysis.running')}
          </p>
        )}
        {variables === 'pressed' && <FailureNotice error={error} />}
        {variables === 'automatic' && error && (
          <p data-note-analysis-reason="" className="text-xs text-muted">
            {apiErrorMessage(error, t, has)}
          </p>
        )}
      </div>
    </div>
  )
}
