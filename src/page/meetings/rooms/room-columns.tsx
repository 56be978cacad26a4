import type { Room } from '@velto/api-client'
import { Link } from 'react-router'
import { useTranslate } from '../../i18n'
import { ButtonLink, StatusBadge, type TableColumn } from '../../kit'
import { schedulePath } from '../../routes/links'
import { useMeetingsCan } from '../../session'

/** The columns of a table of rooms. `date` is the day on which the form opens for a booking. */
export function useRoomColumns({ withZone = false, date }: { withZone?: boolean; date?: string }): TableColumn<Room>[] {
  const t = useTranslate()
  const canBook = useMeetingsCan('meetings', 'create')
  const columns: (TableColumn<Room> | false)[] = [
    {
      key: 'room',
      header: t('meetings.columns.room'),
      primary: true,
      render: ({ name }) => <bdi className="font-semibold">{name}</bdi>,
    },
    withZone && {
      key: 'timeZone',
      header: t('meetings.columns.timeZone'),
      render: ({ timeZone }) => <bdi className="text-muted">{timeZone}</bdi>,
    },
    {
      key: 'status',
      header: t('meetings.columns.status'),
      render: ({ isActive }) => (
        <StatusBadge
          status={isActive ? 'success' : 'neutral'}
          label={t(isActive ? 'meetings.rooms.active' : 'meetings.rooms.inactive')}
        />
      ),
    },
    canBook && {
      key: 'actions',
      header: t('common.actions'),
      headerHidden: true,
      align: 'end',
      render: ({ id, name, isActive }) =>
        isActive && (
          <ButtonLink as={Link} to={schedulePath({ roomId: id, date })} variant="link" aria-description={name}>
            {t('meetings.calendar.rooms.book')}
          </ButtonLink>
        ),
    },
  ]
  return columns.filter(column => column !== false)
}
