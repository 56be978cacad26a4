import { focusManager, MutationCache, QueryClient } from '@tanstack/react-query'
import { isAnswerLost } from '@velto/api-client/errors'

declare module '@tanstack/react-query' {
  interface Register {
    queryMeta: {
      /** How old the answer may get while somebody looks at it. Without it, a few minutes. */
      mostAgeMs?: number
    }
  }
}

/** The status of a failed request; 0 when no answer came. */
const statusOf = (error: unknown): number => {
  const status = (error as { status?: unknown } | null)?.status
  return typeof status === 'number' ? status : 0
}

export function shouldRetry(failures: number, error: unknown): boolean {
  const status = statusOf(error)
  return failures < 2 && !(status >= 400 && status < 500)
}

/** The page's one cache of server data. */
export const queryClient: QueryClient = new QueryClient({
  mutationCache: new MutationCache({
    // The company may have carried out a write whose answer was lost, and after a conflict it holds something newer.
    onError: error => void ((isAnswerLost(error) || statusOf(error) === 409) && queryClient.invalidateQueries()),
  }),
  defaultOptions: {
    queries: {
      refetchOnWindowFocus: false,
      // A PC often wakes before its network.
      refetchOnReconnect: true,
      staleTime: 30_000,
      retry: shouldRetry,
      networkMode: 'always',
    },
    mutations: { networkMode: 'always' },
  },
})

// The window is mostly hidden in the notification area, where polls and retries must not pause.
focusManager.setFocused(true)
