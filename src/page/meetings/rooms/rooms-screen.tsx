import { useQuery } from '@tanstack/react-query'
import { appPath } from '@velto/core'
import { DoorOpen } from 'lucide-react'
import { useNavigate } from 'react-router'
import { useTranslate } from '../../i18n'
import { Button, DataTable, EmptyState, Skeleton } from '../../kit'
import { allRoomsQuery } from '../../meetings-common/queries'
import { ScreenFrame } from '../../meetings-common/screen-frame'
import { LoadFailure, OfflineNotice } from '../../meetings-common/states'
import { useSession } from '../../session'
import { useRoomColumns } from './room-columns'

export function RoomsScreen() {
  const t = useTranslate()
  const navigate = useNavigate()
  const hasBooking = useSession().tenant?.installedApps?.includes('booking')
  const rooms = useQuery(allRoomsQuery())
  const columns = useRoomColumns({ withZone: true })
  const actions = hasBooking && (
    <Button variant="secondary" onClick={() => void navigate(appPath('booking', 'availability'))}>
      {t('meetings.rooms.manageInBooking')}
    </Button>
  )
  return (
    <ScreenFrame
      head={{ title: t('nav.meetings.rooms'), description: t('meetings.rooms.description'), showClock: false, actions }}
    >
      <OfflineNotice />
      <LoadFailure query={rooms} fallbackKey="meetings.rooms.loadFailed" />
      {rooms.isPending && <Skeleton variant="rect" />}
      {rooms.data?.items.length === 0 && (
        <EmptyState
          icon={<DoorOpen />}
          title={t('meetings.rooms.empty.title')}
          description={t('meetings.rooms.empty.description')}
        />
      )}
      {rooms.data && rooms.data.items.length > 0 && (
        <DataTable
          caption={t('meetings.rooms.listTitle')}
          viewKey="parlo-rooms"
          columns={columns}
          data={rooms.data.items}
          getRowId={room => room.id}
          emptyState={null}
        />
      )}
      <p data-rooms-note="shared" className="text-sm text-muted">
        <span className="font-semibold text-text">{t('meetings.rooms.sharedTitle')}.</span>{' '}
        {t('meetings.rooms.sharedNote')}
      </p>
    </ScreenFrame>
  )
}
