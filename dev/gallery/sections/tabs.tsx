import { Inbox } from 'lucide-react'
import { useState } from 'react'
import { Pagination, PillTabs } from '../../../src/page/kit'
import { say } from '../say'

export const title = 'Tabs and pages'

export function Section() {
  const [tab, setTab] = useState('all')
  const [page, setPage] = useState(2)
  return (
    <>
      <PillTabs
        tabListLabel="Notes"
        selectedKey={tab}
        onSelect={setTab}
        className="self-start"
        items={[
          { key: 'all', label: say('All', 'الكل'), icon: <Inbox /> },
          { key: 'mine', label: say('Mine', 'ملاحظاتي') },
          { key: 'archive', label: say('Archive', 'الأرشيف'), disabled: true },
          { key: 'shared', label: say('Shared', 'مشتركة') },
        ]}
      />
      <Pagination
        page={page}
        pageCount={9}
        onPageChange={setPage}
        navLabel="Pages"
        previousLabel={say('Previous page', 'الصفحة السابقة')}
        nextLabel={say('Next page', 'الصفحة التالية')}
        summary={(at, count) => say(`Page ${at} of ${count}`, `الصفحة ${at} من ${count}`)}
      />
    </>
  )
}
