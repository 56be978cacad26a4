import type { ReactNode } from 'react'
import { Navigate, Route, Routes, useSearchParams } from 'react-router'
import type { HostState } from '../../shared/bridge'
import type { ScreenName } from '../routes/screens'
import { DesktopSettings } from '../settings'
import { DesktopShell } from './desktop-shell'
import { MEETINGS_BASE, meetingTarget, START_ROUTE } from '../routes/paths'
import { PermissionRoute } from './permission-route'
import { Screen } from './screens'

/** Path, the right that opens it, and its screen. */
const SCREEN_ROUTES: readonly [path: string, permission: string, screen: ScreenName][] = [
  ['dashboard', 'meetings.dashboard.read', 'dashboard'],
  ['chat', 'meetings.chat.read', 'chat'],
  ['upcoming', 'meetings.meetings.read', 'upcoming'],
  ['calendar', 'meetings.meetings.read', 'calendar'],
  ['notes', 'meetings.notes.read', 'notes'],
  ['rooms', 'meetings.rooms.read', 'rooms'],
  ['upcoming/:meetingId', 'meetings.meetings.read', 'meeting'],
  ['schedule', 'meetings.meetings.create', 'schedule'],
  ['action-items', 'meetings.actions.read', 'actionItems'],
  ['outside', 'meetings.externalchat.read', 'outside'],
]

/** The screens for which the server's links name a meeting in the query string. */
const NAMES_MEETING: ReadonlySet<ScreenName> = new Set(['upcoming', 'actionItems'])

export function DesktopRoutes({ state }: { state: HostState }) {
  const start = <Navigate to={START_ROUTE} replace />
  return (
    <Routes>
      <Route element={<DesktopShell />}>
        <Route path={MEETINGS_BASE}>
          <Route index element={start} />
          {SCREEN_ROUTES.map(([path, permission, name]) => {
            const screen = <Screen name={name} />
            return (
              <Route key={path} path={path} element={<PermissionRoute permission={permission} />}>
                <Route
                  index
                  element={NAMES_MEETING.has(name) ? <MeetingParamRedirect>{screen}</MeetingParamRedirect> : screen}
                />
              </Route>
            )
          })}
          <Route path="agendas" element={<MeetingParamRedirect view="agendas" />} />
          <Route path="minutes" element={<MeetingParamRedirect view="minutes" />} />
        </Route>
        <Route path="/account/*" element={<DesktopSettings state={state} />} />
        {/* Inside the shell, or an unknown path would unmount the pop-ups and stop the ringing. */}
        <Route path="*" element={start} />
      </Route>
    </Routes>
  )
}

function MeetingParamRedirect({ view, children }: { view?: string; children?: ReactNode }) {
  const [query] = useSearchParams()
  const target = meetingTarget(query, view)
  return target ? <Navigate to={target} replace /> : children
}
