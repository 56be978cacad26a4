import type { ProfilePatch } from '@velto/api-client'
import { SerialQueue } from '@velto/core/serial-queue'
import { useCallback } from 'react'
import { getClient } from '../api'
import { ignoreFailure } from '../log'
import { useSession } from './context'

const writes = new SerialQueue()

/** Takes a person's choice to their account, so that other devices follow. */
export function useSaveProfile(): (patch: ProfilePatch) => void {
  const { supportSession, refresh } = useSession()
  return useCallback(
    (patch: ProfilePatch) => {
      if (supportSession) return
      // The choice applies on this device even if saving it to the account fails.
      const saved = writes.add(() => getClient().auth.updateMe(patch))
      saved.then(refresh).catch(ignoreFailure('saving to the account'))
    },
    [supportSession, refresh],
  )
}
