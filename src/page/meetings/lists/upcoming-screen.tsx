import { ListChecks } from 'lucide-react'
import { startTransition, useState } from 'react'
import { Link } from 'react-router'
import { useI18n, useTranslate } from '../../i18n'
import { ButtonLink, PillTabs, SearchInput, Select } from '../../kit'
import { ScreenFrame } from '../../meetings-common/screen-frame'
import { OfflineNotice } from '../../meetings-common/states'
import { actionItemsPath } from '../../routes/links'
import { useMeetingsCan } from '../../session'
import { ScheduleLink } from '../parts/schedule-link'
import { AgendasList } from './agendas-list'
import type { ListFilterSpec } from './list-filters'
import { MinutesList } from './minutes-list'
import { UpcomingList } from './upcoming-list'
import { type ListFilters, useAddressParams, useListFilters } from './use-list-filters'

const UPCOMING_WINDOWS = [7, 30, 90]
const UPCOMING_FILTERS: ListFilterSpec[] = []

/** The meetings ahead, and beside them the minutes and the agendas. */
export function UpcomingScreen() {
  const { t, isRtl } = useI18n()
  const address = useAddressParams()
  const filters = useListFilters(UPCOMING_FILTERS)
  const [days, setDays] = useState(30)
  const mayReadActions = useMeetingsCan('actions', 'read')
  const tabs = [
    { key: 'upcoming', label: t('meetings.page.view.upcoming') },
    useMeetingsCan('minutes', 'read') && { key: 'minutes', label: t('meetings.minutes.title') },
    useMeetingsCan('agendas', 'read') && { key: 'agendas', label: t('meetings.agenda.title') },
  ].filter(tab => tab !== false)
  const view = tabs.find(({ key }) => key === address.read('view'))?.key ?? 'upcoming'

  const actions = (
    <>
      {mayReadActions && (
        <ButtonLink
          as={Link}
          to={actionItemsPath()}
          variant="secondary"
          leadingIcon={<ListChecks aria-hidden="true" />}
        >
          {t('meetings.page.myActionItems')}
        </ButtonLink>
      )}
      <ScheduleLink />
    </>
  )
  return (
    <ScreenFrame head={{ title: t('nav.meetings.upcoming'), description: t('meetings.upcoming.description'), actions }}>
      <div className="flex flex-wrap items-center justify-between gap-3 empty:hidden">
        {tabs.length > 1 && (
          <PillTabs
            items={tabs}
            selectedKey={view}
            isRtl={isRtl}
            tabListLabel={t('meetings.page.view.label')}
            onSelect={key => address.change({ view: key === 'upcoming' ? '' : key })}
          />
        )}
        {view === 'upcoming' && <FilterRow filters={filters} days={days} onDays={setDays} />}
      </div>
      <OfflineNotice />
      {view === 'upcoming' && <UpcomingList filters={filters} days={days} />}
      {view === 'minutes' && <MinutesList />}
      {view === 'agendas' && <AgendasList />}
    </ScreenFrame>
  )
}

function FilterRow({ filters, days, onDays }: { filters: ListFilters; days: number; onDays: (days: number) => void }) {
  const t = useTranslate()
  return (
    <div data-meetings-filters="row" className="flex gap-2">
      <SearchInput
        className="w-56"
        placeholder={t('common.search')}
        aria-label={t('common.search')}
        clearLabel={t('common.clear')}
        value={filters.searchInput}
        onChange={event => filters.setSearchInput(event.target.value)}
        onClear={() => filters.setSearchInput('')}
      />
      <Select
        aria-label={t('meetings.upcoming.window')}
        value={days}
        onChange={({ target: { value } }) =>
          // The router changes the address in a transition: joining it avoids a request for the old page of the new window.
          startTransition(() => {
            onDays(Number(value))
            filters.setPage(1)
          })
        }
      >
        {UPCOMING_WINDOWS.map(offered => (
          <option key={offered} value={offered}>
            {t('meetings.upcoming.nextDays', { days: offered })}
          </option>
        ))}
      </Select>
    </div>
  )
}
