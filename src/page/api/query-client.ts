import { focusManager, MutationCache, QueryClient } from '@tanstack/react-query'
import { isAnswerLost, isRefusal, VeltoApiError } from '@velto/api-client/errors'

declare module '@tanstack/react-query' {
  interface Register {
    queryMeta: {
      /** How old the answer may get while somebody looks at it. Without it, a few minutes. */
      mostAgeMs?: number
    }
  }
}

const isConflict = (error: unknown) => error instanceof VeltoApiError && error.status === 409

/** The page's one cache of server data. */
export const queryClient: QueryClient = new QueryClient({
  mutationCache: new MutationCache({
    // The company may have carried out a write whose answer was lost, and after a conflict it holds something newer.
    onError: error => void ((isAnswerLost(error) || isConflict(error)) && queryClient.invalidateQueries()),
  }),
  defaultOptions: {
    queries: {
      refetchOnWindowFocus: false,
      // A PC often wakes before its network.
      refetchOnReconnect: true,
      staleTime: 30_000,
      retry: (failures, error) => failures < 2 && !isRefusal(error),
      networkMode: 'always',
    },
    mutations: { networkMode: 'always' },
  },
})

// The window is mostly hidden in the notification area, where polls and retries must not pause.
focusManager.setFocused(true)
