import { authEndpoints } from '@velto/api-client/endpoints/auth'
import { ignoreFailure } from '@velto/desktop-shared/ignore-failure'
import { markOfPcSignIn, savePcSignIn } from '@velto/desktop-shared/pc-sign-in'
import { pcName } from '../base/launch'
import { host } from '../state/host'

let sharing = new AbortController()
let saved: Promise<unknown> = Promise.resolve()

/** Lets the maker's other apps on this PC sign the person in too. */
export async function sharePcSignIn(address: string, company: string): Promise<void> {
  const transport = host.companyTransport
  if (!transport) return
  sharing = new AbortController()
  const { signal } = sharing
  try {
    const { pcToken } = await authEndpoints(transport).pcGrant(pcName)
    if (typeof pcToken !== 'string' || transport !== host.companyTransport) return
    saved = savePcSignIn({ host: address, company, pcToken }, signal)
  } catch (error) {
    // The sign-in to this app has succeeded regardless.
    ignoreFailure('share the PC sign-in')(error)
  }
}

/** Marks the grant that is on this PC at a sign-out. One still being saved would pass for another app's, so it ends. */
export async function markOfLeftGrant(): Promise<string> {
  sharing.abort()
  await saved
  return markOfPcSignIn()
}
