import type { HostState } from '../../shared/bridge'
import { parlo } from '../bridge'
import { useI18n } from '../i18n'
import { Button } from '../kit'

export const START_ROUTE = '/app/meetings/chat'

export function DesktopRoutes({ state: { account } }: { state: HostState }) {
  const { t } = useI18n()
  if (!account) return null
  return (
    <main className="m-auto flex flex-col items-center gap-4">
      <h1 className="text-lg">
        {t('appMode.windows.signedInAs', { name: account.userName, company: account.companyName })}
      </h1>
      <Button variant="secondary" onClick={() => void parlo.signOut()}>
        {t('auth.signOut')}
      </Button>
    </main>
  )
}
