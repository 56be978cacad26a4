import { useEffect, useEffectEvent, useState } from 'react'
import { useSearchParams } from 'react-router'
import { filterValues, type ListFilterSpec, pageFrom, paramsOf } from './list-filters'

const SEARCH_PARAM = 'q'
const PAGE_PARAM = 'page'
const SEARCH_DEBOUNCE_MS = 300

/** The address's parameters. `change` replaces the history entry; an empty value removes its parameter. */
export function useAddressParams(prefix = '') {
  const [params, setParams] = useSearchParams()
  return {
    read: (name: string) => params.get(prefix + name) ?? '',
    change(values: Record<string, string>) {
      const next = new URLSearchParams(params)
      for (const [name, value] of Object.entries(values)) {
        if (value) next.set(prefix + name, value)
        else next.delete(prefix + name)
      }
      setParams(next, { replace: true })
    },
  }
}

/** A list's search, filters and page, kept in the address. */
export function useListFilters(specs: readonly ListFilterSpec[], { prefix = '' } = {}) {
  const { read, change } = useAddressParams(prefix)
  const committed = read(SEARCH_PARAM)
  const search = committed.trim()
  const [searchInput, setSearchInput] = useState(committed)
  const [seen, setSeen] = useState(committed)
  const [sent, setSent] = useState<string | null>(null)

  // The field follows the address, except for the echo of its own text: more may have been typed since.
  if (committed !== seen) {
    setSeen(committed)
    setSent(null)
    if (committed !== sent) setSearchInput(committed)
  }

  const commit = useEffectEvent((typed: string) => {
    const text = typed.trim() ? typed : ''
    if (text === committed) return
    setSent(text)
    change({ [SEARCH_PARAM]: text, ...(text.trim() !== search && { [PAGE_PARAM]: '' }) })
  })
  useEffect(() => {
    const timer = setTimeout(() => commit(searchInput), SEARCH_DEBOUNCE_MS)
    return () => clearTimeout(timer)
  }, [searchInput])

  const values = filterValues(specs, read)
  const activeCount = Object.keys(values).length + (search ? 1 : 0)
  return {
    specs,
    searchInput,
    setSearchInput,
    search,
    values,
    setValue: (name: string, value: string) => change({ [name]: value, [PAGE_PARAM]: '' }),
    clearAll() {
      setSearchInput('')
      change(Object.fromEntries([SEARCH_PARAM, PAGE_PARAM, ...specs.flatMap(paramsOf)].map(name => [name, ''])))
    },
    page: pageFrom(read(PAGE_PARAM)),
    setPage: (page: number) => change({ [PAGE_PARAM]: page > 1 ? String(page) : '' }),
    activeCount,
    hasActive: activeCount > 0,
  }
}

export type ListFilters = ReturnType<typeof useListFilters>
