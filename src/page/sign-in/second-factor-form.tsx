import { useRef, useState, type FormEvent } from 'react'
import type { MfaMethod } from '../../shared/bridge'
import { parlo } from '../desktop/bridge'
import { useTranslate } from '../i18n'
import { Button, Field, Input, Notice } from '../kit'
import { ResultError, typeAnew, type BridgeResult } from './bridge-result'
import { SignInFrame } from './sign-in-frame'

const CODE_LABEL: Record<MfaMethod, string> = {
  totp: 'auth.twoFactorCode',
  email: 'auth.mfa.emailCodeLabel',
  sms: 'auth.mfa.smsCodeLabel',
  recovery: 'auth.mfa.recoveryCodeLabel',
}

interface SecondFactorFormProps {
  methods: MfaMethod[]
  result: BridgeResult
  onCancel: () => void
}

export function SecondFactorForm({ methods, result, onCancel }: SecondFactorFormProps) {
  const t = useTranslate()
  const [method, setMethod] = useState<MfaMethod>('totp')
  const [code, setCode] = useState('')
  const field = useRef<HTMLInputElement>(null)
  // By method: the answer for one may come after the person has chosen the other.
  const [sentTo, setSentTo] = useState<{ email?: string; sms?: string }>({})
  const [busy, setBusy] = useState(false)

  const offers = (other: MfaMethod) => method !== other && methods.includes(other)

  const sendCode = async (by: 'email' | 'sms') => {
    setMethod(by)
    setSentTo({})
    result.setFailure(null)
    const { value } = await result.apply(parlo.sendMfaCode(by))
    setSentTo(known => ({ ...known, [by]: value }))
  }

  const submit = async (event: FormEvent) => {
    event.preventDefault()
    if (busy || !code.trim()) return
    setBusy(true)
    const { ok } = await result.apply(parlo.verifyMfa(method, code))
    if (ok) setCode('')
    else typeAnew(field.current, code)
    setBusy(false)
  }

  const other = (key: string, onClick: () => void) => (
    <Button
      variant="ghost"
      size="sm"
      onClick={onClick}
      className="h-auto! min-h-(--control-height-sm) py-1 leading-tight! whitespace-normal!"
    >
      {t(key)}
    </Button>
  )

  return (
    <SignInFrame title={t('auth.twoFactorTitle')}>
      <form noValidate onSubmit={event => void submit(event)} className="contents">
        <ResultError messageKey={result.failure} />
        {method === 'email' && sentTo.email && (
          <Notice variant="info" title={t('auth.mfa.emailCodeSent', { email: sentTo.email })} />
        )}
        {method === 'sms' && sentTo.sms && (
          <Notice variant="info" title={t('auth.mfa.smsCodeSent', { phone: sentTo.sms })} />
        )}
        <Field label={t(CODE_LABEL[method])}>
          {/* Keyed by method, so that the input remounts and takes focus from the button that switched it. */}
          <Input
            key={method}
            ref={field}
            value={code}
            onChange={event => setCode(event.target.value)}
            inputMode={method === 'recovery' ? 'text' : 'numeric'}
            autoComplete="one-time-code"
            dir="ltr"
            autoFocus
          />
        </Field>
        <Button type="submit" fullWidth loading={busy} disabled={!code.trim()} className="mt-1">
          {t('auth.signIn')}
        </Button>
        <div className="-mt-1 -mb-2 flex flex-col items-center">
          {offers('email') && other('auth.mfa.useEmailInstead', () => void sendCode('email'))}
          {offers('sms') && other('auth.mfa.useSmsInstead', () => void sendCode('sms'))}
          {method !== 'totp' && other('auth.mfa.useAuthenticatorInstead', () => setMethod('totp'))}
          {offers('recovery') && other('auth.recoveryCode', () => setMethod('recovery'))}
          {other('common.cancel', onCancel)}
        </div>
      </form>
    </SignInFrame>
  )
}
