import type { NoteAnalysisRecord } from '@velto/api-client'
import type { ReactNode } from 'react'
import { useI18n } from '../../i18n'
import { Notice } from '../../kit'
import { Bullets, type NoteProps, NoteSection, Prose } from '../note/parts'
import { MatchedPeople } from './matched-people'
import { NoteCard } from './note-card'

function AnalysisSection({ title, testId, children }: { title: string; testId: string; children: ReactNode }) {
  return (
    <NoteSection title={title} data-note-analysis-card={testId}>
      {children}
    </NoteSection>
  )
}

export function AnalysisSections({ analysis, ...changing }: NoteProps & { analysis: NoteAnalysisRecord }) {
  const { t, format } = useI18n()
  const { summary, decisions, actions, questions } = analysis
  const names = [...analysis.people, ...analysis.companies]
  const dates = analysis.dates.map(({ said, date }) => (date ? `${said} — \u2068${format.date(date)}\u2069` : said))
  const figures = [...analysis.amounts, ...dates]
  return (
    <>
      {analysis.cut === true && (
        <Notice variant="warning" data-note-analysis-cut="" title={t('meetings.notes.analysis.cut')} />
      )}
      {summary && (
        <AnalysisSection title={t('meetings.notes.analysis.summary')} testId="summary">
          <Prose lead>{summary}</Prose>
        </AnalysisSection>
      )}
      {decisions.length > 0 && (
        <AnalysisSection title={t('meetings.notes.analysis.decisions')} testId="decisions">
          <Bullets items={decisions} />
        </AnalysisSection>
      )}
      <AnalysisSection title={t('meetings.notes.analysis.todo')} testId="todo">
        {actions.length === 0 ? (
          <p className="text-muted">{t('meetings.notes.analysis.nothingToDo')}</p>
        ) : (
          <ul className="space-y-2">
            {actions.map(card => (
              <NoteCard key={`${card.id}/${card.what}`} card={card} {...changing} />
            ))}
          </ul>
        )}
      </AnalysisSection>
      <div className="grid gap-5 empty:hidden sm:grid-cols-2">
        {questions.length > 0 && (
          <AnalysisSection title={t('meetings.notes.analysis.questions')} testId="questions">
            <Bullets items={questions} />
          </AnalysisSection>
        )}
        {names.length > 0 && (
          <AnalysisSection title={t('meetings.notes.analysis.people')} testId="people">
            <MatchedPeople names={names} />
          </AnalysisSection>
        )}
        {figures.length > 0 && (
          <AnalysisSection title={t('meetings.notes.analysis.figures')} testId="figures">
            <Bullets items={figures} />
          </AnalysisSection>
        )}
      </div>
    </>
  )
}
