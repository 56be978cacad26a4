import { useEffect, useState } from 'react'
import { useTranslate } from '../../i18n'
import { joinClasses, Spinner } from '../../kit'
import { useDraft } from '../drafts'
import { plainPreview } from '../markup'
import { BUBBLE_WIDTH, bubbleShape } from '../messages/card'
import { NotSentMark } from '../not-sent'

/** Most messages arrive sooner than this, and would only flicker here. */
const SHOWN_AFTER_MS = 200

/** The messages on their way or held back, as outlined bubbles between the list and the composer. */
export function LeavingMessages({ draftKey }: { draftKey: string }) {
  const { leaving, held } = useDraft(draftKey)
  const shown = held ?? leaving
  return shown.length > 0 && <Bubbles texts={shown.map(({ text }) => text)} notSent={held !== undefined} />
}

function Bubbles({ texts, notSent }: { texts: string[]; notSent: boolean }) {
  const t = useTranslate()
  const [shown, setShown] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setShown(true), SHOWN_AFTER_MS)
    return () => clearTimeout(timer)
  }, [])
  if (!shown) return null
  return (
    <div role="status" className="mb-2 flex max-h-40 flex-col items-end justify-end gap-1 overflow-hidden pe-2.5">
      {texts.map((text, at) => (
        <p
          // oxlint-disable-next-line react/no-array-index-key -- one text can be sent twice
          key={at}
          dir="auto"
          className={joinClasses(
            'shrink-0 truncate border border-accent-line bg-accent-tint px-3 py-1.5',
            BUBBLE_WIDTH,
            bubbleShape(true),
          )}
        >
          {plainPreview(text)}
        </p>
      ))}
      <p className="flex items-center gap-1 px-0.5 text-2xs text-subtle">
        {notSent ? (
          <NotSentMark />
        ) : (
          <>
            <Spinner className="size-3" />
            {t('meetings.chat.sending')}
          </>
        )}
      </p>
    </div>
  )
}
