import { LockKeyhole } from 'lucide-react'
import { Link, Outlet, useLocation } from 'react-router'
import { useTranslate } from '../i18n'
import { ButtonLink, EmptyState, Paper } from '../kit'
import { useSession } from '../session'
import { CHAT_PATH } from '../routes/links'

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
  const isStart = useLocation().pathname === CHAT_PATH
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
            <ButtonLink as={Link} to={CHAT_PATH} variant="secondary">
              {t('common.back')}
            </ButtonLink>
          )
        }
      />
    </Paper>
  )
}
