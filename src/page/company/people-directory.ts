import { useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import { peopleQuery } from './queries'

export interface DirectoryPerson {
  id: string
  name: string
  isPending: boolean
}

export interface PeopleDirectory {
  people: DirectoryPerson[]
  isLoading: boolean
  reason: 'ok' | 'failed'
  /** The name of a colleague, if the directory knows the id. */
  name(userId: string): string | undefined
}

const NOBODY: DirectoryPerson[] = []

/** The company's people, for pickers and names. */
export function usePeopleDirectory(): PeopleDirectory {
  const { data, isLoading, isError } = useQuery(peopleQuery())
  return useMemo(() => {
    const people = data ?? NOBODY
    const names = new Map(people.map(person => [person.id, person.name]))
    return { people, isLoading, reason: isError ? 'failed' : 'ok', name: id => names.get(id) }
  }, [data, isLoading, isError])
}
