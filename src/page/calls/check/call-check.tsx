import type { CallKind } from '@velto/api-client'
import { Phone, Video } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { useTranslate } from '../../i18n'
import { Button, Notice, StageLayer } from '../../kit'
import { type DeviceChoice, keepKnownDevice, readDeviceChoice, saveDeviceChoice, stopTracks } from '../../media'
import { AudioSection } from './audio-section'
import { CameraSection } from './camera-section'
import { type DeviceProblem, usePreview } from './use-preview'

const PROBLEM_KEYS: Record<DeviceProblem, string> = {
  refused: 'meetings.call.check.refused',
  unsupported: 'meetings.call.check.unsupported',
  none: 'meetings.call.check.noDevices',
}

interface CallCheckProps {
  kind: CallKind
  title: string
  /** Whose saved choice and own pictures are used. */
  personKey: string
  onJoin: (choice: DeviceChoice) => void
  onCancel: () => void
  /** In place of "Join now". */
  joinLabel?: string
  joinBusy?: boolean
  joinDisabled?: boolean
  /** Stands above the preview, for somebody who has to give a name. */
  nameBox?: ReactNode
  /** Stands above the buttons. */
  children?: ReactNode
}

/** Camera, microphone and speaker, tried out before a call. No problem with them blocks joining. */
export function CallCheck(props: CallCheckProps) {
  const { kind, title, personKey, onJoin, onCancel, joinLabel, joinBusy = false, joinDisabled = false } = props
  const t = useTranslate()
  const [choice, setChoice] = useState(() => readDeviceChoice(personKey))
  const { stream, problem, opening, devices } = usePreview(kind, choice, listed =>
    setChoice(held => ({
      ...held,
      cameraId: keepKnownDevice(listed, 'videoinput', held.cameraId),
      micId: keepKnownDevice(listed, 'audioinput', held.micId),
      speakerId: keepKnownDevice(listed, 'audiooutput', held.speakerId),
    })),
  )
  const section = {
    choice,
    stream,
    devices,
    onChange: (change: Partial<DeviceChoice>) => setChoice(held => ({ ...held, ...change })),
  }
  const Icon = kind === 'video' ? Video : Phone

  function join() {
    stopTracks(stream)
    saveDeviceChoice(personKey, choice)
    // The call may turn out to be a video call by now, and nobody has looked into this camera.
    onJoin(kind === 'audio' ? { ...choice, cameraOff: true } : choice)
  }

  return (
    <StageLayer
      label={t('meetings.call.check.title')}
      onEscape={onCancel}
      // With room for the scrollbar, as the backgrounds open below what is seen without one.
      className="flex overflow-y-auto [scrollbar-gutter:stable_both-edges]"
    >
      {/* A little above the middle: the backgrounds open below, and nothing moves away from under the pointer. */}
      <div className="mx-auto mt-[max(0px,50vh-21rem)] flex w-full max-w-5xl flex-col gap-5 self-start p-6">
        <header>
          <h1 className="flex items-center gap-2.5 text-2xl tracking-(--tracking-tight)">
            <Icon aria-hidden="true" className="size-5.5 shrink-0 stroke-[1.75] text-muted" />
            <bdi className="truncate">{title}</bdi>
          </h1>
          <p className="mt-0.5 text-muted">{t('meetings.call.check.intro')}</p>
        </header>
        {props.nameBox}
        <div className="grid items-start gap-5 md:grid-cols-[minmax(0,1fr)_21rem]">
          <CameraSection {...section} opening={opening} kind={kind} owner={personKey || 'guest'} />
          <div className="sticky top-6 flex flex-col gap-4">
            <AudioSection {...section} />
            {problem && <Notice variant="warning">{t(PROBLEM_KEYS[problem])}</Notice>}
            {props.children}
            <div className="flex justify-end gap-2">
              <Button variant="secondary" size="lg" onClick={onCancel}>
                {t('common.cancel')}
              </Button>
              <Button size="lg" data-initial-focus="" loading={joinBusy} disabled={joinDisabled} onClick={join}>
                {joinLabel ?? t('meetings.call.check.joinNow')}
              </Button>
            </div>
          </div>
        </div>
      </div>
    </StageLayer>
  )
}
