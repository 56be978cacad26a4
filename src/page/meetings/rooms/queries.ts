import { queryOptions } from '@tanstack/react-query'
import { getClient } from '../../api'
import { readRooms } from '../../meetings-common/record-readers'

/** The rooms as the server offers them for booking. */
export const roomsQuery = () =>
  queryOptions({ queryKey: ['meetings', 'rooms'], queryFn: () => getClient().meetings.rooms.list().then(readRooms) })
