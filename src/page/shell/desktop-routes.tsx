import type { ComponentType, ReactNode } from 'react'
import { Navigate, useRoutes, useSearchParams, type RouteObject } from 'react-router'
import type { HostState } from '../../shared/bridge'
import { ACCOUNT_PATH, MEETINGS_BASE, meetingTarget } from '../routes/links'
import { START_ROUTE, type ScreenName } from '../routes/screens'
import { DesktopSettings } from '../settings'
import { DesktopShell } from './desktop-shell'
import { PermissionRoute } from './permission-route'
import { Screen } from './screens'

interface ScreenRoute {
  path: string
  element: ReactNode
  children: [{ index: true; element: ReactNode }]
}

const TO_START = <Navigate to={START_ROUTE} replace />

const MEETINGS_ROUTES: RouteObject[] = [
  { index: true, element: TO_START },
  makeScreenRoute('dashboard', 'meetings.dashboard.read', 'dashboard'),
  makeScreenRoute('chat', 'meetings.chat.read', 'chat'),
  makeScreenRoute('upcoming', 'meetings.meetings.read', 'upcoming', MeetingParamRedirect),
  makeScreenRoute('calendar', 'meetings.meetings.read', 'calendar'),
  makeScreenRoute('notes', 'meetings.notes.read', 'notes'),
  makeScreenRoute('rooms', 'meetings.rooms.read', 'rooms'),
  makeScreenRoute('upcoming/:meetingId', 'meetings.meetings.read', 'meeting'),
  makeScreenRoute('schedule', 'meetings.meetings.create', 'schedule'),
  makeScreenRoute('action-items', 'meetings.actions.read', 'actionItems', MeetingParamRedirect),
  makeScreenRoute('outside', 'meetings.externalchat.read', 'outside'),
  viewRedirectRoute('agendas'),
  viewRedirectRoute('minutes'),
]

export function DesktopRoutes({ state }: { state: HostState }) {
  return useRoutes([
    {
      element: <DesktopShell />,
      children: [
        { path: MEETINGS_BASE, children: MEETINGS_ROUTES },
        { path: `${ACCOUNT_PATH}/*`, element: <DesktopSettings state={state} /> },
        // Inside the shell, or an unknown path would unmount the pop-ups and stop the ringing.
        { path: '*', element: TO_START },
      ],
    },
  ])
}

/** A screen behind the right that opens it. */
function makeScreenRoute(
  path: string,
  permission: string,
  name: ScreenName,
  Wrapper?: ComponentType<{ children: ReactNode }>,
): ScreenRoute {
  const screen = <Screen name={name} />
  return {
    path,
    element: <PermissionRoute permission={permission} />,
    children: [{ index: true, element: Wrapper ? <Wrapper>{screen}</Wrapper> : screen }],
  }
}

/** An old address of what is now a view of the meetings list. */
function viewRedirectRoute(view: string): RouteObject {
  return { path: view, element: <MeetingParamRedirect view={view} /> }
}

/** The server's links name a meeting in the query string. */
function MeetingParamRedirect({ view, children }: { view?: string; children?: ReactNode }) {
  const [query] = useSearchParams()
  const target = meetingTarget(query, view)
  return target ? <Navigate to={target} replace /> : children
}
