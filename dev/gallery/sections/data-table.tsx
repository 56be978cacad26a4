import { Trash2 } from 'lucide-react'
import { useState } from 'react'
import {
  DataTable,
  EmptyState,
  IconButton,
  StatusBadge,
  type TableColumn,
  TableViewProvider,
} from '../../../src/page/kit'
import { say } from '../say'

export const title = 'Data table'
export const wide = true

interface Meeting {
  id: number
  name: string
  room: string
  minutes: number
}

const rooms = [
  say('Upstairs studio', 'الاستوديو العلوي'),
  say('Kiln room', 'غرفة الفرن'),
  say('Old office', 'المكتب القديم'),
]
const names = [
  say('Autumn launch', 'إطلاق الخريف'),
  say('Glaze review', 'مراجعة الطلاء'),
  say('Weekly production', 'الإنتاج الأسبوعي'),
]

const meetings = (count: number): Meeting[] =>
  Array.from({ length: count }, (_, id) => ({
    id,
    name: `${names[id % 3]} ${id + 1}`,
    room: rooms[(id * 7) % 3] ?? '',
    minutes: ((id * 37) % 90) + 15,
  }))

const columns: TableColumn<Meeting>[] = [
  {
    key: 'name',
    header: say('Meeting', 'الاجتماع'),
    render: row => <b className="font-medium">{row.name}</b>,
    sortable: true,
  },
  { key: 'room', header: say('Room', 'الغرفة'), render: row => row.room, sortable: true },
  {
    key: 'state',
    header: say('State', 'الحالة'),
    render: () => <StatusBadge status="success" label={say('Accepted', 'مقبول')} />,
  },
  { key: 'minutes', header: say('Minutes', 'الدقائق'), render: row => row.minutes, sortable: true, align: 'end' },
]

const removeColumn = (remove: (id: number) => void): TableColumn<Meeting> => ({
  key: 'actions',
  header: say('Actions', 'إجراءات'),
  headerHidden: true,
  align: 'end',
  width: '4rem',
  render: row => (
    <IconButton
      size="sm"
      variant="danger"
      label={`${say('Delete', 'حذف')} ${row.name}`}
      icon={<Trash2 />}
      onClick={() => remove(row.id)}
    />
  ),
})

const labels = {
  group: say('View', 'العرض'),
  list: say('List', 'قائمة'),
  grid: say('Cards', 'بطاقات'),
  sortBy: say('Sort by', 'ترتيب حسب'),
  moreActions: say('More actions', 'إجراءات أخرى'),
}

const query = new URLSearchParams(location.search)

export function Section() {
  const [rows, setRows] = useState(() => meetings(Number(query.get('rows') ?? 4)))
  const [sort, setSort] = useState<{ key: keyof Meeting; up: boolean }>({ key: 'name', up: true })
  const [opened, setOpened] = useState('')
  const sortBy = (key: string) => {
    const by = key as keyof Meeting
    const up = by === sort.key ? !sort.up : true
    setSort({ key: by, up })
    setRows(old => old.toSorted((a, b) => (a[by] < b[by] ? -1 : 1) * (up ? 1 : -1)))
  }
  const table = {
    columns: [...columns, removeColumn(id => setRows(old => old.filter(row => row.id !== id)))],
    getRowId: (row: Meeting) => row.id,
    emptyState: <EmptyState title={say('No meetings', 'لا اجتماعات')} />,
  }
  return (
    <TableViewProvider labels={labels} scope="gallery">
      <DataTable
        {...table}
        caption={say('Meetings', 'الاجتماعات')}
        viewKey="gallery-meetings"
        data={rows}
        sortKey={sort.key}
        sortDirection={sort.up ? 'asc' : 'desc'}
        onSortChange={sortBy}
        onRowClick={row => setOpened(row.name)}
        stickyHeader
        toolbar={<output className="text-sm text-muted">{opened}</output>}
      />
      <div className="grid gap-4 lg:grid-cols-2">
        <DataTable {...table} caption="Loading" data={[]} loading loadingRowCount={3} views={false} />
        <DataTable {...table} caption="Empty" data={[]} views={false} />
      </div>
    </TableViewProvider>
  )
}
