import type { PresenceRecord } from '@velto/api-client'
import { Moon, Settings, Sun } from 'lucide-react'
import { Link, useLocation } from 'react-router'
import { useTranslate } from '../i18n'
import { APP_ACCENT_CLASSES, joinClasses, PartBoundary } from '../kit'
import { PresenceAvatar } from '../messaging/presence'
import { ACCOUNT_PATH, isAtOrBelow, PREFERENCES_PATH } from '../routes/links'
import { useSession } from '../session'
import { useTheme } from '../theme'
import { activeRailItem, railBadgeText, visibleRailItems, type RailItem } from './rail-items'
import { useLiveMeetings, useOwnPresence, useUnreadMessages } from './rail-polls'

const TILE = joinClasses(
  'flex items-center justify-center rounded-lg text-muted transition-colors duration-(--duration-fast) hover:bg-hover aria-[current=page]:bg-surface-chosen aria-[current=page]:shadow-chip',
  APP_ACCENT_CLASSES.focus,
)
const TOOL = joinClasses(TILE, 'size-10 aria-[current=page]:text-accent [&>svg]:size-5 [&>svg]:stroke-[1.75]')

/** The navigation rail. When what it polls cannot be shown, it still leads to every screen. */
export function DesktopRail() {
  return (
    <PartBoundary>
      <PartBoundary fallback={<Rail />}>
        <CurrentRail />
      </PartBoundary>
    </PartBoundary>
  )
}

function CurrentRail() {
  const { can, user } = useSession()
  const { pathname, search } = useLocation()
  const active = activeRailItem(pathname, search)
  const isChatOpen = active === 'chat' || active === 'channels'
  const presence = useOwnPresence(can('meetings.chat.read') ? (user?.id ?? null) : null, isChatOpen)
  const chat = useUnreadMessages(can('meetings.chat.read'))
  const upcoming = useLiveMeetings(visibleRailItems(can).some(({ id }) => id === 'upcoming'))
  return <Rail presence={presence} badges={{ chat, upcoming }} />
}

interface RailProps {
  presence?: PresenceRecord | null | undefined
  badges?: Partial<Record<RailItem['id'], number>>
}

/** A link to every screen, with its badge. */
function Rail({ presence, badges }: RailProps) {
  const t = useTranslate()
  const { can, user } = useSession()
  const { pathname, search } = useLocation()
  const active = activeRailItem(pathname, search)
  const name = user?.displayName || '?'
  return (
    <nav
      aria-label={t('nav.menu')}
      data-app-sidebar=""
      className="flex w-(--rail-width) flex-none flex-col items-center gap-1 overflow-x-hidden overflow-y-auto [scrollbar-width:none] pt-3.5 pb-3"
    >
      <Link to={ACCOUNT_PATH} title={name} className={joinClasses('mb-3 rounded-full', APP_ACCENT_CLASSES.focus)}>
        <span className="sr-only">{t('appMode.menu.profile')}</span>
        <span aria-hidden="true" className="flex">
          <PresenceAvatar name={name} presence={presence ?? undefined} />
        </span>
      </Link>
      {visibleRailItems(can).map(item => (
        <RailLink key={item.id} item={item} current={item.id === active} count={badges?.[item.id] ?? 0} />
      ))}
      <span className="flex-1" />
      <SchemeButton />
      <Link
        to={PREFERENCES_PATH}
        aria-label={t('appMode.rail.settings')}
        title={t('appMode.rail.settings')}
        aria-current={isAtOrBelow(pathname, ACCOUNT_PATH) ? 'page' : undefined}
        className={TOOL}
      >
        <Settings aria-hidden="true" />
      </Link>
    </nav>
  )
}

function RailLink({
  item: { to, labelKey, Icon },
  current,
  count,
}: {
  item: RailItem
  current: boolean
  count: number
}) {
  const label = useTranslate()(labelKey)
  const badge = railBadgeText(count)
  return (
    <Link
      to={to}
      title={label}
      aria-current={current ? 'page' : undefined}
      className={joinClasses(
        TILE,
        'group mx-1.5 h-14 flex-none flex-col gap-0.75 self-stretch aria-[current=page]:text-text',
      )}
    >
      <span className="relative flex">
        <Icon aria-hidden="true" className="size-5.5 stroke-[1.75] group-aria-[current=page]:text-accent" />
        {badge && (
          <span className="absolute start-4 -top-1.75 min-w-4 rounded-full bg-emphasis px-1 text-center text-2xs leading-4 font-semibold text-on-emphasis tabular-nums ring-2 ring-surface group-aria-[current=page]:ring-surface-raised">
            {badge}
          </span>
        )}
      </span>
      <span className="max-w-full truncate text-2xs font-medium">{label}</span>
    </Link>
  )
}

/** Switches between light and dark on this device only; the account keeps its own choice. */
function SchemeButton() {
  const t = useTranslate()
  const { scheme, setAppearance } = useTheme()
  const isDark = scheme === 'dark'
  const label = t(isDark ? 'appMode.rail.light' : 'appMode.rail.dark')
  return (
    <button
      type="button"
      aria-label={label}
      title={label}
      onClick={() => setAppearance(isDark ? 'light' : 'dark')}
      className={TOOL}
    >
      {isDark ? <Sun aria-hidden="true" /> : <Moon aria-hidden="true" />}
    </button>
  )
}
