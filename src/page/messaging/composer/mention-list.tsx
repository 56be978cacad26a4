import { useRef } from 'react'
import { useTranslate } from '../../i18n'
import { Avatar, joinClasses, usePressOutside } from '../../kit'
import type { MentionablePerson } from './mentions'

interface MentionListProps {
  id: string
  people: readonly MentionablePerson[]
  /** The index of the highlighted option; -1 for none. */
  current: number
  onPick: (person: MentionablePerson) => void
  /** Called for a press elsewhere: the list would keep covering the messages. */
  onClose: () => void
}

export const mentionOptionId = (listId: string, at: number): string => `${listId}-${at}`

export function MentionList({ id, people, current, onPick, onClose }: MentionListProps) {
  const t = useTranslate()
  const list = useRef<HTMLDivElement>(null)
  usePressOutside(true, onClose, list)
  return (
    <div
      ref={list}
      id={id}
      role="listbox"
      aria-label={t('meetings.chat.mentionPickerLabel')}
      className="absolute start-0 bottom-[calc(100%+0.375rem)] z-(--z-dropdown) w-72 max-w-full rounded-xl bg-surface-float p-1 shadow-float"
    >
      {people.map((person, at) => (
        <div
          key={person.id}
          id={mentionOptionId(id, at)}
          role="option"
          tabIndex={-1}
          aria-selected={at === current}
          // Pick on pointerdown and prevent its default, so that the textarea keeps focus.
          onPointerDown={event => {
            event.preventDefault()
            if (event.button === 0) onPick(person)
          }}
          className={joinClasses(
            'flex min-h-9 cursor-default items-center gap-2.5 rounded-md px-2 active:bg-press',
            at === current ? 'bg-accent-tint text-accent-strong' : 'hover:bg-hover',
          )}
        >
          <Avatar name={person.name} size="sm" />
          <span className="min-w-0 flex-1 truncate">
            <bdi>{person.name}</bdi>
          </span>
          {person.isPending && <span className="shrink-0 text-xs text-subtle">{t('meetings.people.pending')}</span>}
        </div>
      ))}
    </div>
  )
}
