import type { AttendeeResponse } from '@velto/api-client'
import { Check, CircleHelp, X } from 'lucide-react'
import { useState } from 'react'
import { getClient } from '../../api'
import { useTranslate } from '../../i18n'
import { Button } from '../../kit'
import { RESPONSE_LABELS } from '../../meetings-common/vocabulary'
import { useWrite } from '../../writes/use-write'
import { WriteFailure } from '../../writes/write-failure'
import { refreshMeetings } from './cache'

const RSVP_CHOICES = [
  { response: 'accepted', Icon: Check },
  { response: 'tentative', Icon: CircleHelp },
  { response: 'declined', Icon: X },
] as const

type Reply = (typeof RSVP_CHOICES)[number]['response']

interface RsvpButtonsProps {
  meetingId: string
  current?: AttendeeResponse | null
  /** One of many: their replies are not the loudest on the screen. */
  isListed?: boolean
}

export function RsvpButtons({ meetingId, current, isListed = false }: RsvpButtonsProps) {
  const t = useTranslate()
  const reply = useWrite(
    'meetings.upcoming.respondFailed',
    async (response: Reply) => {
      await getClient().meetings.meetings.respond(meetingId, { response })
      refreshMeetings()
    },
    response => response === current,
  )
  // A failure stands until a press has succeeded, not just begun.
  const [earlierError, setEarlierError] = useState<unknown>(null)
  const error = reply.isPending ? reply.variables !== current && earlierError : reply.error
  return (
    <div className="flex flex-col gap-1">
      <div className="flex flex-wrap gap-1.5 in-[dd]:justify-end in-[td]:flex-nowrap">
        {RSVP_CHOICES.map(({ response, Icon }) => (
          <Button
            key={response}
            size="sm"
            title={t(RESPONSE_LABELS[response])}
            variant={response === current && !isListed ? 'primary' : 'secondary'}
            aria-pressed={response === current}
            loading={reply.isPending && reply.variables === response}
            leadingIcon={<Icon aria-hidden="true" />}
            onClick={() => {
              setEarlierError(error)
              reply.mutate(response)
            }}
          >
            {/* A card and a narrow table have room for the icons only. */}
            <span className="in-[dd]:sr-only in-[td]:@max-5xl:sr-only">{t(RESPONSE_LABELS[response])}</span>
          </Button>
        ))}
      </div>
      <WriteFailure {...reply.failure} error={error} />
    </div>
  )
}
