import type { ExternalConversation } from '@velto/api-client'
import { useCallback, useState } from 'react'
import { useMeetingsCan } from '../../session'
import { useExternalConversations } from './queries'

interface Selection {
  selected: ExternalConversation | null
  /** Named by an address, and selected as soon as the list holds it. */
  wantedId: string | null
}

/** The outside conversation that the chat screen shows. Selecting anything, or nothing, gives up a wanted one. */
export function useOutsideSelection(initialId: string | null) {
  const mayRead = useMeetingsCan('externalchat', 'read')
  const [{ selected, wantedId }, setSelection] = useState<Selection>({ selected: null, wantedId: initialId })
  const select = useCallback(
    (conversation: ExternalConversation | null) => setSelection({ selected: conversation, wantedId: null }),
    [],
  )
  const list = useExternalConversations(mayRead && wantedId !== null)
  const found = wantedId !== null && list.data?.find(({ id }) => id === wantedId)
  if (found) select(found)
  return { selected, select, want: (id: string) => setSelection({ selected, wantedId: id }) }
}
