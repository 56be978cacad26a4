import type { CallParticipant } from '@velto/api-client'
import { Hand, MicOff, NotebookPen } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { useTranslate } from '../../i18n'
import { Avatar, EndKept, joinClasses } from '../../kit'
import { useStreamRef } from '../use-stream-ref'

// A tile fills its cell and adapts to it: below 14 rem it is one of the strip's small ones.
const TILE = '@container relative flex size-full items-center justify-center overflow-hidden rounded-xl'
const MARK =
  'absolute top-2 flex size-8 items-center justify-center rounded-md @max-[14rem]:top-1 @max-[14rem]:size-6 [&>svg]:size-4'
const HAND = joinClasses(MARK, 'end-2 bg-mark-warning text-stage @max-[14rem]:end-1')

interface VideoTileProps {
  person: CallParticipant
  stream: MediaStream | null | undefined
  you: boolean
  speaking: boolean
  unmirrored: boolean
  /** Shows the whole picture. Others fill their tile, and lose what doesn't fit below the head. */
  whole: boolean
  onLowerHand?: (() => void) | undefined
}

export function VideoTile({ person, stream, you, speaking, unmirrored, whole, onLowerHand }: VideoTileProps) {
  const t = useTranslate()
  const { name } = person
  const video = useStreamRef(stream)
  // A remote track is live before its first frame, and for ever if the other side has no camera.
  const [hasFrames, setHasFrames] = useState(false)
  const isLive = stream?.getVideoTracks().some(track => track.readyState === 'live' && track.enabled)
  const showsVideo = isLive && hasFrames && !person.cameraOff
  const othersName = person.guest ? t('meetings.call.guest', { name }) : name
  const label = you ? t('meetings.call.you') : othersName
  const lowerLabel = t('meetings.call.hostControls.lowerHandOf', { name })
  const named = (text: string) => ({ role: 'img', 'aria-label': text, title: text })

  return (
    <div
      role="group"
      aria-label={label}
      data-speaking={speaking || undefined}
      className={joinClasses(TILE, 'bg-stage-tile')}
    >
      <video
        ref={video}
        autoPlay
        muted
        playsInline
        onLoadedData={() => setHasFrames(true)}
        onEmptied={() => setHasFrames(false)}
        className={joinClasses(
          'absolute size-full',
          whole ? 'object-contain' : 'object-cover object-top',
          !showsVideo && 'invisible',
          you && !unmirrored && '-scale-x-100',
        )}
      />
      {!showsVideo && (
        <Avatar
          name={name || '?'}
          size="lg"
          className="@max-[14rem]:mb-5 @max-[14rem]:size-9! @max-[14rem]:text-xs @[14rem]:size-18! @[14rem]:text-xl"
        />
      )}
      {speaking && <span className="absolute inset-0 rounded-xl border-3 border-stage-speaking" />}
      <p className="absolute start-2 bottom-2 flex h-6 max-w-[calc(100%-1rem)] items-center gap-1.25 rounded-sm bg-stage-label px-2 text-xs font-medium @max-[14rem]:start-1.25 @max-[14rem]:bottom-1.25 @max-[14rem]:h-5 @max-[14rem]:px-1.5 @max-[14rem]:text-2xs">
        {person.muted && (
          <MicOff role="img" aria-label={t('meetings.call.muted')} className="size-3.25 shrink-0 text-danger-text" />
        )}
        <EndKept className="min-w-0">{label}</EndKept>
        {(person.host || person.cohost) && (
          <span className="flex-1 truncate text-stage-muted">
            {t(person.host ? 'meetings.call.host' : 'meetings.call.cohost')}
          </span>
        )}
      </p>
      {person.notesOn && (
        <span
          {...named(t('meetings.call.takingNotes'))}
          className={joinClasses(MARK, 'start-2 bg-stage-label @max-[14rem]:start-1')}
        >
          <NotebookPen />
        </span>
      )}
      {person.handRaised &&
        (onLowerHand ? (
          <button
            type="button"
            aria-label={lowerLabel}
            title={lowerLabel}
            onClick={onLowerHand}
            className={joinClasses(HAND, 'hover:brightness-110')}
          >
            <Hand aria-hidden="true" />
          </button>
        ) : (
          <span {...named(t('meetings.call.handRaised'))} className={HAND}>
            <Hand />
          </span>
        ))}
    </div>
  )
}

interface PlaceholderTileProps {
  name: string
  /** Shown in place of the name. */
  label?: string
  status: string
  ringing?: boolean
  actions?: ReactNode
}

/** Somebody who is not in the call yet. */
export const PlaceholderTile = ({ name, label = name, status, ringing = false, actions }: PlaceholderTileProps) => (
  <div
    role="group"
    aria-label={label}
    className={joinClasses(TILE, 'flex-col border border-dashed border-line-strong px-1 text-center')}
  >
    <span
      className={joinClasses(
        'mb-2 flex rounded-full @max-[14rem]:hidden',
        ringing ? 'animate-pulse outline-2 outline-offset-3 outline-accent motion-reduce:animate-none' : 'opacity-50',
      )}
    >
      <Avatar name={name || '?'} />
    </span>
    <EndKept className="font-medium @max-[14rem]:text-xs">{label}</EndKept>
    <p role="status" className="max-w-full truncate text-xs text-stage-muted @max-[14rem]:text-2xs">
      {status}
    </p>
    {actions && (
      <div className="mt-2 flex gap-2 @max-[14rem]:mt-1 @max-[14rem]:gap-1 @max-[14rem]:*:px-1.5 @max-[14rem]:*:text-2xs">
        {actions}
      </div>
    )}
  </div>
)
