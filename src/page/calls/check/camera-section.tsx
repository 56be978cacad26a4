/*
 * Shows the camera preview of the device check and the controls for camera and background effect.
 * The camera track from the parent's stream passes through the chosen effect, and the processed
 * picture replaces the raw one when it is ready. Changes go up through onChange, while the open
 * picker and the last effect problem are kept here. The preview is mirrored unless a replaced
 * background is showing, which would otherwise appear reversed. An audio call gets the placeholder
 * without the camera controls.
 */
import type { CallKind } from '@velto/api-client'
import { Phone, Video, VideoOff, Wallpaper } from 'lucide-react'
import { useRef, useState } from 'react'
import { useTranslate } from '../../i18n'
import { Button, joinClasses, Notice, useEscape, WaitLine } from '../../kit'
import { effectText, parseEffect, replacesBackground } from '../../media'
import { EffectsPicker } from '../effects/effects-picker'
import type { EffectProblem } from '../effects/pipeline'
import { useStreamRef } from '../use-stream-ref'
import { CallSwitch, DeviceSelect, type SectionProps } from './controls'
import { usePreviewEffect } from './use-preview'

/**
 * Slowness has its own message; any other problem is reported as the effect being unavailable.
 */
const effectProblemKey = (problem: EffectProblem) =>
  problem === 'slow' ? 'meetings.call.effects.slow' : 'meetings.call.effects.unavailable'

/** In a low window the picker opens below the fold. */
function bringIntoView(element: HTMLElement | null): void {
  // Used as a ref, so React calls it with the element on mounting and with null on unmounting.
  // Being one fixed function, it does not run again at each render and pull the page back.
  // "nearest" leaves the page still when the picker is already in view.
  element?.scrollIntoView({ block: 'nearest' })
}

interface CameraSectionProps extends SectionProps {
  kind: CallKind
  owner: string
  /**
   * Shows the loading line while there is no camera track, but just for a video call with the
   * camera switched on.
   */
  opening: boolean
}

export function CameraSection({ kind, owner, opening, choice, onChange, stream, devices }: CameraSectionProps) {
  const t = useTranslate()
  const [effectsOpen, setEffectsOpen] = useState(false)
  const opener = useRef<HTMLButtonElement>(null)
  // Closing removes the picker along with whatever has focus inside it, so focus returns to the
  // button that opened it.
  useEscape(effectsOpen, opener, () => {
    setEffectsOpen(false)
    opener.current?.focus()
  })
  // Lives outside the picker so that the message survives closing it: an open picker shows the
  // text itself, a closed one leaves it to the notice.
  const [problem, setProblem] = useState<EffectProblem | null>(null)
  // Undefined when the camera is switched off, the stream is not there yet or it has no video
  // track. The placeholder or loading line then stands in for the video.
  const camera = choice.cameraOff ? undefined : stream?.getVideoTracks()[0]
  const effect = parseEffect(choice.effect)
  // A failed effect falls back to "none" but keeps its reason. This calls onChange directly,
  // because the picker's handler would clear the problem just recorded.
  const { processed, busy } = usePreviewEffect(camera, choice.effect, owner, reason => {
    setProblem(reason)
    onChange({ effect: 'none' })
  })
  // Until a processed stream exists the raw one is shown, so the person sees a picture while the
  // effect is being prepared.
  const video = useStreamRef(processed ?? stream)
  const problemText = problem && t(effectProblemKey(problem))
  const Icon = kind === 'video' ? VideoOff : Phone

  return (
    <div className="flex min-w-0 flex-col gap-3">
      <div className="relative flex aspect-video flex-col items-center justify-center gap-2 overflow-hidden rounded-xl bg-stage-tile text-muted">
        {camera ? (
          <video
            ref={video}
            autoPlay
            muted
            playsInline
            className={joinClasses(
              'absolute size-full object-cover',
              !(processed && replacesBackground(effect)) && '-scale-x-100',
            )}
          />
        ) : opening && kind === 'video' && !choice.cameraOff ? (
          <WaitLine>{t('states.loading')}</WaitLine>
        ) : (
          <>
            <Icon aria-hidden="true" className="size-6 stroke-[1.5]" />
            <p>{t(kind === 'video' ? 'meetings.call.check.cameraOffPreview' : 'meetings.call.check.audioOnly')}</p>
          </>
        )}
        {camera && busy && (
          <WaitLine className="absolute bottom-3 rounded-sm bg-stage-label px-2.5 py-1">
            {t('meetings.call.effects.preparing')}
          </WaitLine>
        )}
      </div>
      {kind === 'video' && (
        <>
          <div className="flex items-end gap-3">
            <CallSwitch
              on={!choice.cameraOff}
              label={t('meetings.call.check.cameraSwitch')}
              onChange={on => onChange({ cameraOff: !on })}
            >
              {choice.cameraOff ? <VideoOff aria-hidden="true" /> : <Video aria-hidden="true" />}
            </CallSwitch>
            <Button
              ref={opener}
              variant="secondary"
              aria-expanded={effectsOpen}
              leadingIcon={<Wallpaper aria-hidden="true" />}
              onClick={() => setEffectsOpen(!effectsOpen)}
              className={joinClasses(
                (effectsOpen || effect.kind !== 'none') && 'border-accent-line! bg-accent-tint! text-accent-strong!',
              )}
            >
              {t('meetings.call.effects.open')}
            </Button>
            <DeviceSelect
              label={t('meetings.call.check.camera')}
              kind="videoinput"
              devices={devices}
              value={choice.cameraId}
              onChange={cameraId => onChange({ cameraId })}
            />
          </div>
          {effectsOpen ? (
            <div ref={bringIntoView}>
              <EffectsPicker
                effect={choice.effect}
                owner={owner}
                busy={busy}
                problem={problemText}
                onChange={picked => {
                  // A new pick starts without the previous effect's message; if it fails too, the
                  // effect's failure callback sets a new one.
                  setProblem(null)
                  // The choice holds the effect as text, which is parsed back at each render to
                  // tell its kind.
                  onChange({ effect: effectText(picked) })
                }}
              />
            </div>
          ) : (
            problemText && <Notice variant="warning">{problemText}</Notice>
          )}
        </>
      )}
    </div>
  )
}
