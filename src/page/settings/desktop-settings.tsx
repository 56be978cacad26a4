import { CircleArrowUp } from 'lucide-react'
import { useState } from 'react'
import type { HostState } from '../../shared/bridge'
import { parlo } from '../desktop/bridge'
import { useI18n } from '../i18n'
import { LanguageSelect } from '../i18n/language-select'
import { Button, Field, PageHead, Paper, Switch } from '../kit'
import { ResultError, useBridgeResult } from '../sign-in/bridge-result'
import { ThemeCard } from '../theme/theme-card'
import { useChooseLanguage } from './choose-language'

/** The signed-in person's account and this program's own settings. */
export function DesktopSettings({ state }: { state: HostState }) {
  const { t } = useI18n()
  const chooseLanguage = useChooseLanguage()
  const { account, updateVersion, packaged, startWithWindows, version } = state
  const { failure, setFailure, apply } = useBridgeResult()
  const [switching, setSwitching] = useState(false)
  const [installing, setInstalling] = useState(false)
  const [signingOut, setSigningOut] = useState(false)

  const switchCompany = async () => {
    setSwitching(true)
    setFailure(null)
    await apply(parlo.switchCompany())
    setSwitching(false)
  }
  // Both actions stay busy after a success: the program quits, or the sign-in screen replaces this one.
  const installUpdate = async () => {
    setInstalling(true)
    setFailure(null)
    setInstalling((await apply(parlo.installUpdate())).ok)
  }
  const signOut = async () => {
    setSigningOut(true)
    setSigningOut((await apply(parlo.signOut())).ok)
  }

  return (
    <Paper>
      <div data-density="compact" className="mx-auto flex w-full max-w-160 flex-col gap-5">
        <PageHead title={t('appMode.rail.settings')} showClock={false} />
        <ResultError messageKey={failure} />
        {account && (
          <div className="flex items-center justify-between gap-4">
            <SignedInAs {...account} />
            <Button variant="secondary" size="sm" loading={switching} onClick={() => void switchCompany()}>
              {t('appMode.windows.switchCompany')}
            </Button>
          </div>
        )}
        {updateVersion && (
          <div className="flex items-center justify-between gap-4 rounded-lg border border-accent-line px-3 py-2.5">
            <p className="flex min-w-0 items-center gap-2">
              <CircleArrowUp aria-hidden="true" className="size-4 shrink-0 text-accent" />
              {t('appMode.windows.updateReady', { version: updateVersion })}
            </p>
            <Button size="sm" loading={installing} onClick={() => void installUpdate()}>
              {t('appMode.windows.restartToUpdate')}
            </Button>
          </div>
        )}
        <Field label={t('common.language')} className="max-w-64">
          <LanguageSelect onChoose={chooseLanguage} />
        </Field>
        <ThemeCard />
        <section className="flex flex-col gap-2">
          {packaged && (
            <>
              <Switch
                label={t('appMode.windows.startWithWindows')}
                checked={startWithWindows}
                onChange={event => void parlo.setStartWithWindows(event.target.checked)}
              />
              <p className="text-xs text-muted">{t('appMode.windows.startWithWindowsHint')}</p>
            </>
          )}
          <p className="text-xs text-muted">{t('appMode.windows.keepsRunning')}</p>
        </section>
        <footer className="flex items-center justify-between gap-4 border-t pt-4">
          <p className="text-muted tabular-nums">{t('appMode.windows.version', { version })}</p>
          <Button variant="secondary" loading={signingOut} onClick={() => void signOut()}>
            {t('auth.signOut')}
          </Button>
        </footer>
      </div>
    </Paper>
  )
}

/** The names stand out, wherever the language puts them in the sentence. */
function SignedInAs({ userName, companyName }: NonNullable<HostState['account']>) {
  const { t } = useI18n()
  const mark = (name: string) => `\u0000${name}\u0000`
  const sentence = t('appMode.windows.signedInAs', { name: mark(userName), company: mark(companyName) })
  const [before, first, between, second, after] = sentence.split('\u0000')
  return (
    <p className="min-w-0 wrap-break-word">
      {before}
      <b>{first}</b>
      {between}
      <b>{second}</b>
      {after}
    </p>
  )
}
