import {
  Hand,
  type LucideIcon,
  MessageCircle,
  Mic,
  MicOff,
  MonitorUp,
  PhoneOff,
  Users,
  Video,
  VideoOff,
  Wallpaper,
} from 'lucide-react'
import type { ComponentProps, ReactNode } from 'react'
import { useTranslate } from '../../i18n'
import { joinClasses } from '../../kit'
import type { RunningCall } from '../engine/connect'

export type Panel = 'effects' | 'chat' | 'people'

const SHAPE =
  'relative flex h-11 items-center justify-center rounded-lg transition-colors duration-(--duration-fast) disabled:cursor-not-allowed disabled:opacity-50 [&>svg]:size-5.5 [&>svg]:stroke-[1.75]'

export const DOCK_BUTTON = joinClasses(
  SHAPE,
  'w-13 bg-stage-control not-disabled:not-aria-pressed:hover:bg-stage-control-hover',
)

interface DockProps {
  call: RunningCall | undefined
  offers: Record<Panel, boolean>
  shown: Record<Panel, boolean>
  onToggle: (panel: Panel) => void
  onLeave: () => void
  /** Further controls, before "Leave". */
  children?: ReactNode
}

export function Dock({ call, offers, shown, onToggle, onLeave, children }: DockProps) {
  const t = useTranslate()
  const {
    muted = false,
    cameraOff = false,
    handRaised = false,
    silent = false,
    screen,
    participants,
  } = call?.view ?? {}
  // Nothing could carry out a press yet, and whoever turns their camera off relies on it.
  const isJoining = !call
  const muteKey = muted ? 'meetings.call.unmute' : 'meetings.call.mute'
  const opens = (name: Panel, openKey: string, closeKey: string) => ({
    label: t(shown[name] ? closeKey : openKey),
    pressed: shown[name],
    onClick: () => onToggle(name),
  })
  return (
    <footer className="flex shrink-0 justify-center px-4 pt-3 pb-4">
      <div className="flex gap-1.5 rounded-2xl bg-stage-bar p-2 inset-ring inset-ring-stage-line">
        <DockButton
          icon={muted ? MicOff : Mic}
          label={t(silent ? 'meetings.call.noAudioJoined' : muteKey)}
          pressed={muted}
          turnsOff
          disabled={silent || isJoining}
          onClick={() => void call?.engine.toggleMute()}
        />
        <DockButton
          icon={cameraOff ? VideoOff : Video}
          label={t(cameraOff ? 'meetings.call.cameraOn' : 'meetings.call.cameraOff')}
          pressed={cameraOff}
          turnsOff
          disabled={isJoining}
          onClick={() => void call?.engine.toggleCamera()}
        />
        {offers.effects && (
          <DockButton
            icon={Wallpaper}
            {...opens('effects', 'meetings.call.effects.open', 'meetings.call.effects.close')}
          />
        )}
        <DockButton
          icon={MonitorUp}
          label={t(screen ? 'meetings.call.stopShare' : 'meetings.call.share')}
          pressed={Boolean(screen)}
          disabled={isJoining}
          onClick={() => void call?.engine.toggleShare()}
          className="ms-2"
        />
        <DockButton
          icon={Hand}
          label={t(handRaised ? 'meetings.call.lowerHand' : 'meetings.call.raiseHand')}
          pressed={handRaised}
          disabled={isJoining}
          onClick={() => void call?.engine.toggleHand()}
          className="me-2"
        />
        {offers.chat && (
          <DockButton icon={MessageCircle} {...opens('chat', 'meetings.call.chat', 'meetings.call.chatClose')} />
        )}
        {offers.people && (
          <div className="relative">
            <DockButton
              icon={Users}
              {...opens('people', 'meetings.call.peopleList.open', 'meetings.call.peopleList.close')}
            />
            <span
              data-testid="call-people-count"
              className="pointer-events-none absolute -end-1 -top-1 min-w-4.5 rounded-full bg-stage-text px-1 text-2xs leading-4.5 font-semibold text-stage tabular-nums"
            >
              {participants?.length}
            </span>
          </div>
        )}
        {children}
        <button
          type="button"
          onClick={onLeave}
          className={joinClasses(
            SHAPE,
            'ms-2 gap-2 bg-stage-leave ps-4 pe-4.5 font-semibold text-white hover:bg-stage-leave-hover',
          )}
        >
          <PhoneOff aria-hidden="true" />
          {t('meetings.call.leave')}
        </button>
      </div>
    </footer>
  )
}

interface DockButtonProps extends ComponentProps<'button'> {
  icon: LucideIcon
  label: string
  pressed: boolean
  /** Pressed means that a device is off. */
  turnsOff?: boolean
}

const DockButton = ({ icon: Icon, label, pressed, turnsOff = false, className, ...rest }: DockButtonProps) => (
  <button
    {...rest}
    type="button"
    aria-label={label}
    title={label}
    aria-pressed={pressed}
    className={joinClasses(
      DOCK_BUTTON,
      turnsOff
        ? 'aria-pressed:bg-danger aria-pressed:text-danger-text'
        : 'aria-pressed:bg-emphasis aria-pressed:text-on-emphasis',
      className,
    )}
  >
    <Icon aria-hidden="true" />
  </button>
)
