import { LockKeyhole } from 'lucide-react'
import { Link, Outlet, useLocation } from 'react-router'
import { useTranslate } from '../i18n'
import { ButtonLink, EmptyState, Paper } from '../kit'
import { START_ROUTE } from '../routes/screens'
import { useSession } from '../session'

interface PermissionRouteProps {
  permission: string
  /** An alternative permission that also grants access. */
  orPermission?: string
}

export function PermissionRoute({ permission, orPermission }: PermissionRouteProps) {
  const { can } = useSession()
  return can(permission) || (orPermission && can(orPermission)) ? <Outlet /> : <NoPermissionScreen />
}

function NoPermissionScreen({ permissionLabel }: { permissionLabel?: string }) {
  const t = useTranslate()
  const isStart = useLocation().pathname === START_ROUTE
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
