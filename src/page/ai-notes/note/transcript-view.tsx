import { ChevronDown } from 'lucide-react'
import { memo, useState } from 'react'
import { useTranslate } from '../../i18n'
import { Button } from '../../kit'
import { parseTranscript, speakerName } from './transcript'

interface TranscriptProps {
  transcript: string
  names?: Record<string, string> | undefined
}

/** A long transcript is laid out in blocks, each when it is scrolled near. */
const BLOCK_LINES = 50
const DEFERRED_BLOCK = '[contain-intrinsic-size:auto_65lh] [content-visibility:auto]'

/** Memoised: hours of speech are thousands of lines, and the note renders again with every key typed in it. */
export const TranscriptView = memo(function TranscriptView({ transcript, names }: TranscriptProps) {
  const t = useTranslate()
  const numbered = (n: number) => t('meetings.notes.speaker', { n })
  const lines = parseTranscript(transcript).map(({ speaker, text }, at) => (
    // oxlint-disable-next-line react/no-array-index-key -- lines have no identity but their index
    <p key={at} className="not-last:mb-1.5">
      {speaker && (
        <b className="font-semibold">
          <bdi>{speakerName(speaker, names, numbered)}</bdi>:{' '}
        </b>
      )}
      {text}
    </p>
  ))
  const blockStarts = Array.from({ length: Math.ceil(lines.length / BLOCK_LINES) }, (_, block) => block * BLOCK_LINES)
  return (
    <div dir="auto" className="w-fit space-y-1.5 wrap-anywhere">
      {blockStarts.map(start => (
        <div key={start} className={start > 0 ? DEFERRED_BLOCK : undefined}>
          {lines.slice(start, start + BLOCK_LINES)}
        </div>
      ))}
    </div>
  )
})

export function TranscriptToggle(props: TranscriptProps) {
  const t = useTranslate()
  const [open, setOpen] = useState(false)
  return (
    <div>
      <Button
        variant="link"
        data-note-transcript-toggle=""
        aria-expanded={open}
        trailingIcon={<ChevronDown aria-hidden="true" className={open ? 'rotate-180' : undefined} />}
        onClick={() => setOpen(!open)}
      >
        {t('meetings.notes.transcript')}
      </Button>
      {open && (
        <section
          aria-label={t('meetings.notes.transcript')}
          // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex -- it scrolls by keyboard
          tabIndex={0}
          className="mt-2 max-h-80 overflow-y-auto rounded-lg bg-surface-sunken p-3"
        >
          <TranscriptView {...props} />
        </section>
      )}
    </div>
  )
}
