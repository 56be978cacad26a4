import type { CallParticipant } from '@velto/api-client'
import { type CSSProperties, useEffect, useState } from 'react'
import { useTranslate } from '../../i18n'
import { joinClasses } from '../../kit'
import { replacesBackground } from '../../media'
import { callApi } from '../call-api'
import type { CallRequest } from '../context'
import type { RunningCall } from '../engine/connect'
import { roadOf } from '../engine/roads'
import { type CallActions, mayModerate } from './actions'
import { useActiveSpeaker } from './active-speaker'
import { tileGrid, tilePage } from './layout'
import { ScreenShareView } from './media-elements'
import { Pager } from './pager'
import { InviteeTile, LobbyTile, useRungAgain } from './placeholders'
import { PresentationView } from './presentation-view'
import { useRingback } from './ringback'
import { VideoTile } from './tiles'

const FEWEST_FOR_SPOTLIGHT = 3

// Its scrollbar lies in the gap beneath.
const STRIP = '-mb-2.75 flex h-23 shrink-0 justify-center-safe gap-2 overflow-x-auto *:h-20.25 *:w-36 *:shrink-0'
const GRID = 'flex min-h-0 flex-1 flex-wrap justify-center gap-3 *:h-(--cell-height) *:w-(--cell-width)'
// Above the strip, yet inside its element: moved to another, the video would start anew, and the stage would be dark for
// a moment each time somebody else speaks.
const SPOTLIGHT = 'absolute inset-x-0 top-0 bottom-23.25 h-auto! w-auto!'

function cellSize(count: number): CSSProperties {
  const { columns, rows } = tileGrid(count)
  const share = (parts: number) => `calc((100% - ${parts - 1} * 0.75rem) / ${parts})`
  return { '--cell-width': share(columns), '--cell-height': share(rows) } as CSSProperties
}

interface StageProps {
  request: CallRequest
  call: RunningCall
  myId: string
  /** Absent for a guest. */
  actions: CallActions | undefined
}

/** What is seen of the call: a grid of tiles, or one thing in the spotlight above a strip of them. */
export function Stage({ request: { guest, ringingOut }, call: { callId, engine, view }, myId, actions }: StageProps) {
  const t = useTranslate()
  const { participants, streams, presenting } = view
  const [chosenPage, setChosenPage] = useState(0)
  const page = tilePage(view, myId, chosenPage)
  const speakerId = useActiveSpeaker(view.local ? new Map([...streams, [myId, view.local]]) : streams)

  const watched = JSON.stringify(page.participants.map(({ userId }) => userId).filter(id => id !== myId))
  useEffect(() => engine.setViewing(JSON.parse(watched) as string[]), [engine, watched])

  const [rungAgain, markRung] = useRungAgain()
  const ringsSomebody = ringingOut || rungAgain.length > 0 || view.invited.some(({ state }) => state === 'ringing')
  useRingback(
    ringsSomebody && !guest && !view.ended && !view.silent && participants.every(({ userId }) => userId === myId),
  )

  const sharer = participants.find(({ userId, sharing }) => sharing && userId !== myId)
  const screen = view.screen ?? (sharer && streams.get(sharer.userId))
  const hasSpotlight = !presenting && !screen && page.participants.length >= FEWEST_FOR_SPOTLIGHT
  const spotlight = hasSpotlight ? page.participants.find(({ userId }) => userId === speakerId) : undefined
  const staged = Boolean(presenting || screen || spotlight)

  function tileOf(person: CallParticipant) {
    const { userId } = person
    const you = userId === myId
    const mayLower = actions && !you && mayModerate(view, myId) && (view.hostId === myId || !person.host)
    const { muted, cameraOff, handRaised } = view
    return (
      <div key={userId} className={person === spotlight ? SPOTLIGHT : 'min-h-0'}>
        <VideoTile
          // The own tile doesn't wait for the server to repeat what was pressed.
          person={you ? { ...person, muted, cameraOff, handRaised } : person}
          stream={you ? view.selfView : streams.get(userId)}
          you={you}
          unmirrored={replacesBackground(view.effect)}
          // A screen that somebody else shares comes in place of their camera.
          whole={person === spotlight || (!you && person.sharing)}
          speaking={userId === speakerId && (staged || page.participants.length > 1)}
          onLowerHand={mayLower ? () => actions.moderate('lowerHand', userId) : undefined}
        />
      </div>
    )
  }

  const tiles = [
    ...page.participants.map(tileOf),
    ...page.lobby.map(entry => (
      <div key={`lobby:${entry.id}`}>
        <LobbyTile entry={entry} actions={actions} />
      </div>
    )),
    ...page.invited.map(invitee => (
      <div key={`invited:${invitee.userId}`}>
        <InviteeTile
          invitee={invitee}
          ringing={invitee.state === 'ringing' || rungAgain.includes(invitee.userId)}
          onRingAgain={
            actions &&
            (() => {
              markRung(invitee.userId)
              actions.ringAgain(invitee.userId)
            })
          }
        />
      </div>
    )),
  ]

  return (
    <>
      {presenting && (
        <PresentationView
          key={presenting.attachmentId}
          presentation={presenting}
          fetchFile={() => (guest ? roadOf(guest).presented() : callApi().presentedFile(callId))}
          mine={presenting.userId === myId}
          onPage={number => actions?.present(presenting.attachmentId, number)}
          onStop={() => actions?.present(null)}
        />
      )}
      {!presenting && screen && <ScreenShareView stream={screen} />}
      <div className={joinClasses('relative flex flex-col justify-end', (spotlight || !staged) && 'min-h-0 flex-1')}>
        <div className={staged ? STRIP : GRID} style={cellSize(tiles.length)}>
          {tiles}
        </div>
      </div>
      {page.pages > 1 && (
        <Pager
          page={page.index + 1}
          pages={page.pages}
          previousLabel={t('meetings.call.previousPage')}
          nextLabel={t('meetings.call.nextPage')}
          onPage={number => setChosenPage(number - 1)}
        />
      )}
    </>
  )
}
