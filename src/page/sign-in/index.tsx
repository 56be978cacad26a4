import type { HostState } from '../../shared/bridge'
import { parlo } from '../desktop/bridge'
import { useBridgeResult } from './bridge-result'
import { CompanyChooser } from './company-chooser'
import { SecondFactorForm } from './second-factor-form'
import { SignInForm } from './sign-in-form'

/** The step of the sign-in that the host is at. The screens never move on by themselves. */
export function SignInScreens({ state }: { state: HostState }) {
  // Held above the steps, so that a failure that returns to an earlier step is still shown there.
  const result = useBridgeResult()
  const cancel = () => {
    result.setFailure(null)
    void parlo.cancelSignIn()
  }
  const { phase, mfaMethods, companies, switching } = state
  if (phase === 'mfa') return <SecondFactorForm methods={mfaMethods} result={result} onCancel={cancel} />
  if (phase === 'choose') {
    return <CompanyChooser companies={companies} switching={switching} result={result} onCancel={cancel} />
  }
  return <SignInForm state={state} result={result} />
}
