import { CalendarDays } from 'lucide-react'
import { Button, Card, EmptyState, Skeleton } from '../../../src/page/kit'
import { say } from '../say'

export const title = 'Cards, waiting, empty'

export function Section() {
  return (
    <>
      <Card title={say('Participants', 'المشاركون')}>
        {say('Everyone who accepted, in the order of their answers.', 'كل من قبل الدعوة، بترتيب الردود.')}
      </Card>
      <Card padded={false} title={say('Files', 'الملفات')}>
        <p className="border-t border-line px-4 py-2">{say('Edge to edge', 'من الحافة إلى الحافة')}</p>
      </Card>
      <div className="flex items-center gap-3">
        <Skeleton variant="circle" />
        <div className="flex flex-1 flex-col gap-2">
          <Skeleton />
          <Skeleton className="max-w-3/4" />
        </div>
      </div>
      <Skeleton variant="rect" />
      <EmptyState
        icon={<CalendarDays />}
        title={say('No meetings ahead', 'لا اجتماعات قادمة')}
        description={say('Nothing is planned for the next 30 days.', 'لا شيء مخطط له خلال الأيام الثلاثين القادمة.')}
        action={
          <Button variant="secondary" size="sm">
            {say('Schedule a meeting', 'جدولة اجتماع')}
          </Button>
        }
      />
    </>
  )
}
