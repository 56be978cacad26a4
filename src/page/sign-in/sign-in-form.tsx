import { useLayoutEffect, useRef, useState, type FormEvent } from 'react'
import type { HostState } from '../../shared/bridge'
import { parlo } from '../desktop/bridge'
import { useTranslate } from '../i18n'
import { Button, Field, Input, PasswordInput, stillWaiting } from '../kit'
import { ResultError, typeAnew, type BridgeResult } from './bridge-result'
import { SignInFrame } from './sign-in-frame'

const EXAMPLE_ADDRESS = 'aldervane.veltosuite.example'

const shouldShowAddress = (suggestAddress: boolean, opened: boolean) => suggestAddress || opened

/** An address that was typed and then hidden is not sent. */
const addressToSend = (shown: boolean, value: string) => (shown ? value.trim() : '')

export function SignInForm({ state, result }: { state: HostState; result: BridgeResult }) {
  const t = useTranslate()
  const [login, setLogin] = useState('')
  const [password, setPassword] = useState('')
  const [address, setAddress] = useState(state.lastAddress)
  const [addressOpened, setAddressOpened] = useState(false)
  const [busy, setBusy] = useState(false)
  const [tried, setTried] = useState(false)
  const loginField = useRef<HTMLInputElement>(null)
  const passwordField = useRef<HTMLInputElement>(null)
  const addressField = useRef<HTMLInputElement>(null)
  const waits = useRef<() => boolean>(() => false)
  const addressShown = shouldShowAddress(state.suggestAddress, addressOpened)
  // The central service may be back, so a suggested company address stays optional for an e-mail login.
  const addressNeeded = addressShown && !(state.suggestAddress && login.includes('@'))
  const incomplete = !login.trim() || !password || (addressNeeded && !address.trim())

  // Whoever chose the address, put it away or was asked for it goes on typing there.
  useLayoutEffect(() => {
    if (!waits.current()) return
    const next = addressField.current ?? loginField.current
    next?.focus()
    next?.select()
  }, [addressShown])

  const submit = async (event: FormEvent) => {
    event.preventDefault()
    if (busy || incomplete) return
    waits.current = stillWaiting()
    setBusy(true)
    const { ok } = await result.apply(parlo.signIn(login, password, addressToSend(addressShown, address)))
    if (ok) setPassword('')
    else typeAnew(passwordField.current, password)
    setTried(true)
    setBusy(false)
  }

  return (
    <SignInFrame title={t('appMode.windows.signInTitle')} hint={t('appMode.windows.signInHint')}>
      <form noValidate onSubmit={event => void submit(event)} className="contents">
        <ResultError messageKey={result.failure ?? (tried ? null : state.endedKey)} />
        <Field label={t('appMode.windows.loginLabel')} required>
          <Input
            ref={loginField}
            value={login}
            onChange={event => setLogin(event.target.value)}
            autoComplete="username"
            spellCheck={false}
            dir="ltr"
            autoFocus
          />
        </Field>
        <Field label={t('auth.password')} required>
          <PasswordInput
            ref={passwordField}
            value={password}
            onChange={event => setPassword(event.target.value)}
            autoComplete="current-password"
            showLabel={t('auth.showPassword')}
            hideLabel={t('auth.hidePassword')}
          />
        </Field>
        {addressShown && (
          <Field label={t('appMode.windows.addressLabel')} hint={t('appMode.windows.addressHint')}>
            <Input
              ref={addressField}
              value={address}
              onChange={event => setAddress(event.target.value)}
              inputMode="url"
              autoComplete="url"
              spellCheck={false}
              dir="ltr"
              placeholder={EXAMPLE_ADDRESS}
            />
          </Field>
        )}
        <Button type="submit" fullWidth loading={busy} disabled={incomplete} className="mt-1">
          {t('auth.signIn')}
        </Button>
        {!state.suggestAddress && (
          <Button
            variant="ghost"
            size="sm"
            className="-mt-1 -mb-2 self-center"
            onClick={() => {
              waits.current = stillWaiting()
              setAddressOpened(!addressOpened)
            }}
          >
            {t(addressShown ? 'appMode.windows.useCentral' : 'appMode.windows.useAddress')}
          </Button>
        )}
      </form>
    </SignInFrame>
  )
}
