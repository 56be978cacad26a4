import type { CloudProvider } from '@velto/api-client'
import { Video } from 'lucide-react'
import { useState } from 'react'
import { describeApiError } from '../../errors'
import { useTranslate } from '../../i18n'
import { Button, Notice } from '../../kit'
import { CloudConnectDialog } from '../../meetings-common/cloud/connect-dialog'
import { useGoogleConnection, useMicrosoftConnection } from '../../meetings-common/cloud/connections'
import { createOutsideMeetingLink, type LinkProvider, linkRequest } from '../../meetings-common/cloud/links'
import { useMutationOnce } from '../../writes/use-mutation-once'

interface LinkButtonProps {
  subject: string
  startsAt: string | null
  durationMinutes: number
  /** The link that the form holds. */
  joinUrl: string
  disabled?: boolean
  onCreated: (joinUrl: string) => void
}

/** Shown unless the company is known to lack Microsoft. */
export function TeamsLinkButton(props: LinkButtonProps) {
  const { state, connected } = useMicrosoftConnection('teams', true)
  return state.data?.available !== false && <LinkButton {...props} service="teams" connected={connected} />
}

/** Shown only once the company is known to have Google. */
export function MeetLinkButton(props: LinkButtonProps) {
  const { state, connected } = useGoogleConnection('meet')
  return state.data?.available === true && <LinkButton {...props} service="meet" connected={connected} />
}

const SERVICES: Record<LinkProvider, { provider: CloudProvider; add: string; added: string; connect: string }> = {
  teams: {
    provider: 'microsoft',
    add: 'cloud.microsoft.teams.add',
    added: 'cloud.microsoft.teams.added',
    connect: 'cloud.microsoft.teams.connect',
  },
  meet: {
    provider: 'google',
    add: 'cloud.google.meet.add',
    added: 'cloud.google.meet.added',
    connect: 'cloud.google.meet.connect',
  },
}

function LinkButton({
  service,
  connected,
  ...meeting
}: LinkButtonProps & { service: LinkProvider; connected: boolean }) {
  const { subject, startsAt, durationMinutes, joinUrl, disabled = false, onCreated } = meeting
  const { provider, add, added, connect } = SERVICES[service]
  const t = useTranslate()
  const [connecting, setConnecting] = useState(false)
  const link = useMutationOnce({
    mutationFn: (start: string) => createOutsideMeetingLink(service, linkRequest(subject, start, durationMinutes)),
  })

  function press() {
    if (!connected) setConnecting(true)
    // Given to `mutate`, the callback is dropped with the button: a late link doesn't undo another choice of provider.
    else if (startsAt) link.mutate(startsAt, { onSuccess: created => onCreated(created) })
  }

  return (
    <div className="flex flex-col items-start gap-1.5">
      <Button
        variant="secondary"
        leadingIcon={<Video aria-hidden="true" />}
        disabled={disabled || (connected && (!startsAt || !subject.trim()))}
        loading={link.isPending}
        onClick={press}
      >
        {t(connected ? add : connect)}
      </Button>
      {link.error && <Notice variant="danger" title={describeApiError(link.error, t).message} />}
      {link.isSuccess && link.data === joinUrl && <output className="text-xs text-muted">{t(added)}</output>}
      <CloudConnectDialog
        provider={provider}
        open={connecting}
        preselect={[service]}
        onClose={() => setConnecting(false)}
      />
    </div>
  )
}
