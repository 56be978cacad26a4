import { queryOptions } from '@tanstack/react-query'
import { EXTERNAL_CHAT_QUERY_KEY } from '../../chat/outside/queries'
import { externalApi } from '../../messaging/chat-api'

export const registerQuery = () =>
  queryOptions({
    queryKey: [...EXTERNAL_CHAT_QUERY_KEY, 'admin'],
    queryFn: async () => (await externalApi().adminConversations()).items,
  })
