import { QueryObserver } from '@tanstack/react-query'
import { expect, test, vi } from 'vitest'
import { queryClient } from '../api/query-client'
import { readInTurn } from './in-sight'

test('what is on screen is read a few at a time, unless it was left or read meanwhile', async () => {
  const asked: string[] = []
  const answers: (() => void)[] = []
  const show = (name: string) => {
    const queryFn = () => {
      asked.push(name)
      return new Promise<string>(resolve => answers.push(() => resolve('new')))
    }
    const observer = new QueryObserver(queryClient, { queryKey: [name], queryFn, initialData: 'old' })
    return { hide: observer.subscribe(() => {}), query: queryClient.getQueryCache().find({ queryKey: [name] })! }
  }
  const shown = ['chat', 'people', 'files', 'left', 'opened', 'notes'].map(show)
  readInTurn(shown.map(({ query }) => query))
  expect(asked).toEqual(['chat', 'people', 'files'])

  shown[3]!.hide()
  void shown[4]!.query.fetch()
  answers.forEach(answer => answer())
  await vi.waitFor(() => expect(asked).toEqual(['chat', 'people', 'files', 'opened', 'notes']))
})
