import { useQuery, useQueryClient } from '@tanstack/react-query'
import type { ChannelMember } from '@velto/api-client'
import { useCallback } from 'react'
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

/** Who becomes owner when the user leaves; null if another owner stays or the user is not an owner. */
export function nextOwnerOnLeave(members: readonly ChannelMember[], myId: string | null): ChannelMember | null {
  const isOwner = ({ role }: ChannelMember) => role === 'owner'
  const others = members.filter(({ userId }) => userId !== myId)
  const me = members.find(({ userId }) => userId === myId)
  return me && isOwner(me) && !others.some(isOwner) ? (others[0] ?? null) : null
}
