import type { HostState } from '../../shared/bridge'
import { useBridgeResult } from './bridge-result'
import { CompanyChooser } from './company-chooser'
import { SecondFactorForm } from './second-factor-form'
import { SignInForm } from './sign-in-form'

/** The step of the sign-in that the host is at. The screens never move on by themselves. */
export function SignInScreens({ state }: { state: HostState }) {
  // Held above the steps: a failure that leads back to an earlier step must still be read there.
  const result = useBridgeResult()
  if (state.phase === 'mfa') return <SecondFactorForm methods={state.mfaMethods} result={result} />
  if (state.phase === 'choose') {
    return <CompanyChooser companies={state.companies} switching={state.switching} result={result} />
  }
  return <SignInForm state={state} result={result} />
}
