import { CalendarDays } from 'lucide-react'
import { Button, Card, EmptyState, Skeleton } from '../../../src/page/kit'

export const title = 'Cards, waiting, empty'

export function Section() {
  return (
    <>
      <Card title="Participants">Everyone who accepted, in the order of their answers.</Card>
      <Card padded={false} title="Files">
        <p className="border-t border-line px-4 py-2">Edge to edge</p>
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
        title="No meetings ahead"
        description="Nothing is planned for the next 30 days."
        action={
          <Button variant="secondary" size="sm">
            Schedule a meeting
          </Button>
        }
      />
    </>
  )
}
