import { useQuery, useQueryClient } from '@tanstack/react-query'
import type { ChannelMember } from '@velto/api-client'
import { isAnswerLost, isOutOfReach } from '@velto/api-client/errors'
import { useCallback } from 'react'
import { channelMembersApi } from '../../messaging/chat-api'
import { readInTime } from '../../writes/written'
import { channelMembersKey, channelMembersQuery } from '../queries'

const NOBODY: ChannelMember[] = []

export function useChannelMembers(channelId: string, enabled: boolean) {
  const queryClient = useQueryClient()
  const { data, isLoading, isError } = useQuery({ ...channelMembersQuery(channelId), enabled })
  const refresh = useCallback(
    () => queryClient.invalidateQueries({ queryKey: channelMembersKey(channelId) }),
    [queryClient, channelId],
  )
  return { members: data?.items ?? NOBODY, isLoading, failed: isError, refresh }
}

/** After a lost answer, the list of members says who is gone. Whoever has left may no longer read it. */
export async function removeMember(channelId: string, userId: string): Promise<void> {
  const { list, remove } = channelMembersApi()
  try {
    await remove(channelId, userId)
  } catch (error) {
    if (!isAnswerLost(error)) throw error
    const isMember = await readInTime(list(channelId)).then(
      ({ items }) => items.some(member => member.userId === userId),
      (failure: unknown) => !isOutOfReach(failure),
    )
    if (isMember) throw error
  }
}

/** Who becomes owner when the user leaves; null if another owner stays or the user is not an owner. */
export function nextOwnerOnLeave(members: readonly ChannelMember[], myId: string | null): ChannelMember | null {
  const isOwner = ({ role }: ChannelMember) => role === 'owner'
  const others = members.filter(({ userId }) => userId !== myId)
  const me = members.find(({ userId }) => userId === myId)
  return me && isOwner(me) && !others.some(isOwner) ? (others[0] ?? null) : null
}
