import { useRef, useState } from 'react'
import { useTranslate } from '../../i18n'
import { Button, Input } from '../../kit'
import { memberRoad } from '../engine/roads'
import type { Requests } from '../use-requests'
import { Section } from './section'

interface InviteProps {
  channelId: string
  link: string | null
  onLink: (link: string | null) => void
  requests: Requests
}

export function Invite({ channelId, link, onLink, requests }: InviteProps) {
  const t = useTranslate()
  const field = useRef<HTMLInputElement>(null)
  const making = useRef(false)
  const [copiedLink, setCopiedLink] = useState<string | null>(null)

  async function make() {
    // The second click of a double click comes before the answer.
    if (making.current) return
    making.current = true
    try {
      onLink((await memberRoad().createGuestLink(channelId)).url)
      requests.clear()
    } finally {
      making.current = false
    }
  }

  async function stop() {
    await memberRoad().revokeGuestLinks(channelId)
    onLink(null)
    setCopiedLink(null)
  }

  async function copy(text: string) {
    try {
      await navigator.clipboard.writeText(text)
    } catch {
      // The host grants no clipboard permission, and copying a selection needs none.
      field.current?.focus()
      field.current?.select()
      if (!document.execCommand('copy')) return
    }
    setCopiedLink(text)
  }

  return (
    <Section title={t('meetings.call.invite')} help={t('meetings.call.inviteHelp')}>
      {link && (
        <Input
          ref={field}
          readOnly
          dir="ltr"
          aria-label={t('meetings.call.linkLabel')}
          value={link}
          onFocus={event => event.target.select()}
        />
      )}
      <div className="flex flex-wrap gap-2">
        <Button variant="secondary" size="sm" onClick={() => void (link ? copy(link) : requests.send(make()))}>
          {link
            ? t(copiedLink === link ? 'meetings.call.copied' : 'meetings.call.copyLink')
            : t('meetings.call.makeLink')}
        </Button>
        {link && (
          <Button variant="ghost" size="sm" onClick={() => void requests.send(stop())}>
            {t('meetings.call.stopLink')}
          </Button>
        )}
      </div>
    </Section>
  )
}
