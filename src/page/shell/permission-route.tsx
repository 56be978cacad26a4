import { LockKeyhole } from 'lucide-react'
import { Link, Navigate, Outlet, useLocation } from 'react-router'
import { useTranslate } from '../i18n'
import { ButtonLink, EmptyState, Paper } from '../kit'
import { START_ROUTE } from '../routes/screens'
import { useSession } from '../session'
import { visibleRailItems } from './rail-items'

interface PermissionRouteProps {
  permission: string
  /** An alternative permission that also grants access. */
  orPermission?: string
}

export function PermissionRoute({ permission, orPermission }: PermissionRouteProps) {
  const { can } = useSession()
  const isStart = useIsStart()
  const [first] = visibleRailItems(can)
  if (can(permission) || (orPermission && can(orPermission))) return <Outlet />
  // Only whoever asked for a screen, or for a conversation, is told that it isn't theirs.
  return isStart && first ? <Navigate to={first.to} replace /> : <NoPermissionScreen />
}

function useIsStart(): boolean {
  const { pathname, search } = useLocation()
  return pathname + search === START_ROUTE
}

function NoPermissionScreen({ permissionLabel }: { permissionLabel?: string }) {
  const t = useTranslate()
  const isStart = useIsStart()
  return (
    <Paper>
      <EmptyState
        className="m-auto"
        icon={<LockKeyhole />}
        title={t('states.noPermissionTitle')}
        titleAs="h1"
        description={
          permissionLabel ? t('common.error.noPermission', { permissionLabel }) : t('states.noPermissionDescription')
        }
        action={
          !isStart && (
            <ButtonLink as={Link} to={START_ROUTE} variant="secondary">
              {t('common.back')}
            </ButtonLink>
          )
        }
      />
    </Paper>
  )
}
