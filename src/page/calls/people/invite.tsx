import { useRef, useState } from 'react'
import { useTranslate } from '../../i18n'
import { Button, Input } from '../../kit'
import { useMutationOnce } from '../../writes/use-mutation-once'
import { callApi } from '../call-api'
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
  const [copiedLink, setCopiedLink] = useState<string | null>(null)
  const make = useMutationOnce({ mutationFn: () => requests.send(createLink()) })

  async function createLink() {
    onLink((await callApi().createGuestLink(channelId)).url)
    requests.clear()
  }

  async function stop() {
    await callApi().revokeGuestLinks(channelId)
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
        <Button variant="secondary" size="sm" onClick={() => (link ? void copy(link) : make.mutate())}>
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
