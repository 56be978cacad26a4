import { useState } from 'react'
import type { CompanyChoice } from '../../shared/bridge'
import { parlo } from '../desktop/bridge'
import { useTranslate } from '../i18n'
import { Button } from '../kit'
import { ResultError, type BridgeResult } from './bridge-result'
import { SignInFrame } from './sign-in-frame'

interface CompanyChooserProps {
  companies: CompanyChoice[]
  /** The person is signed in and wants to go to another company. */
  switching: boolean
  result: BridgeResult
  onCancel: () => void
}

export function CompanyChooser({ companies, switching, result, onCancel }: CompanyChooserProps) {
  const t = useTranslate()
  const [entering, setEntering] = useState<string | null>(null)

  const choose = async (tenantId: string) => {
    setEntering(tenantId)
    await result.apply(parlo.chooseCompany(tenantId))
    setEntering(null)
  }

  return (
    <SignInFrame
      title={t(switching ? 'appMode.windows.switchTitle' : 'auth.portal.chooseTitle')}
      hint={t(switching ? 'appMode.windows.switchHint' : 'auth.portal.chooseDescription')}
    >
      <ResultError messageKey={result.failure} />
      <ul className="flex flex-col gap-2">
        {companies.map(({ tenantId, name, canEnter, current }) => (
          <li key={tenantId}>
            <Button
              variant={current ? 'primary' : 'secondary'}
              fullWidth
              loading={entering === tenantId}
              disabled={!canEnter || entering !== null}
              onClick={() => void choose(tenantId)}
            >
              <span className="min-w-0 flex-1 truncate py-1 text-start">{name}</span>
              {current && <span className="text-xs">{t('appMode.windows.currentCompany')}</span>}
              {!canEnter && <span className="text-xs text-muted">{t('workspace.switcher.suspended')}</span>}
            </Button>
          </li>
        ))}
      </ul>
      <Button variant="ghost" size="sm" className="-mt-1 -mb-2 self-center" onClick={onCancel}>
        {t('common.cancel')}
      </Button>
    </SignInFrame>
  )
}
