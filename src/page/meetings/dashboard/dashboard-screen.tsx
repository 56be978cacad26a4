import { useQuery } from '@tanstack/react-query'
import { CalendarDays, MessageCircle } from 'lucide-react'
import { hasLatestNotes } from '../../ai-notes/mounts'
import { useChatDrawer } from '../../chat/workspace'
import { useTranslate } from '../../i18n'
import { Button, EmptyState, FiguresStripPlaceholder } from '../../kit'
import { LiveMeetingBanner } from '../../meetings-common/live-banner'
import { ScreenFrame } from '../../meetings-common/screen-frame'
import { LoadFailure, OfflineNotice } from '../../meetings-common/states'
import { useMeetingsCan } from '../../session'
import { ScheduleLink } from '../parts/schedule-link'
import { ActionsCard, ChatsCard, ComingWeekCard, NotesCard, TodayCard } from './cards'
import { DashboardRow } from './dashboard-row'
import { SummaryFigures } from './figures'
import { summaryQuery } from './queries'
import { isQuiet } from './summary'

export function DashboardScreen() {
  const t = useTranslate()
  const { canChat, openChat } = useChatDrawer()
  const mayReadMeetings = useMeetingsCan('meetings', 'read')
  const mayReadActions = useMeetingsCan('actions', 'read')
  const mayReadNotes = useMeetingsCan('notes', 'read')
  const query = useQuery(summaryQuery())
  const actions = (
    <>
      {canChat && (
        <Button variant="secondary" leadingIcon={<MessageCircle aria-hidden="true" />} onClick={() => openChat()}>
          {t('meetings.chat.open')}
        </Button>
      )}
      <ScheduleLink data-home-action="new-meeting" />
    </>
  )
  const cards = [
    mayReadMeetings && <TodayCard key="today" />,
    canChat && <ChatsCard key="chats" />,
    mayReadActions && <ActionsCard key="actions" />,
    mayReadNotes && hasLatestNotes() && <NotesCard key="notes" />,
  ]
  return (
    <ScreenFrame
      head={{ title: t('nav.meetings.dashboard'), description: t('meetings.dashboard.description'), actions }}
    >
      <LiveMeetingBanner />
      <OfflineNotice />
      <LoadFailure query={query} fallbackKey="meetings.dashboard.loadFailed" />
      {query.isLoading && <FiguresStripPlaceholder count={5} />}
      {query.data &&
        (isQuiet(query.data) ? (
          <EmptyState
            icon={<CalendarDays />}
            title={t('meetings.dashboard.empty.title')}
            description={t('meetings.dashboard.empty.description')}
          />
        ) : (
          <SummaryFigures summary={query.data} />
        ))}
      <section data-home="cards" className="empty:hidden">
        <DashboardRow kind="cards" items={cards} />
      </section>
      {mayReadMeetings && <ComingWeekCard />}
    </ScreenFrame>
  )
}
