import { useMutation, useQuery } from '@tanstack/react-query'
import type { CloudProvider } from '@velto/api-client'
import { useId, useState } from 'react'
import { getClient } from '../../api'
import { record, text } from '../../api/readers'
import { describeApiError } from '../../errors'
import { useI18n } from '../../i18n'
import { Badge, Button, ButtonLink, Checkbox, Modal, Notice } from '../../kit'
import { cloudConnectionQuery, connectedParts } from './connections'
import { cloudPartKey, googlePrivacyUrl, isAuthorizeUrl, PROVIDER_NAMES } from './providers'

interface CloudConnectDialogProps {
  provider: CloudProvider
  open: boolean
  preselect?: readonly string[]
  onClose: () => void
}

const NO_PARTS: readonly string[] = []

/** Lets a person pick the parts of their account to connect, and sends them to the provider's sign-in. */
export function CloudConnectDialog({ open, preselect = NO_PARTS, ...props }: CloudConnectDialogProps) {
  // Mounted anew for each opening, so that ticks and a refusal don't carry over.
  return open && <OpenDialog key={preselect.join(',')} preselect={preselect} {...props} />
}

const readStart = record<{ authorizeUrl: string }>({ authorizeUrl: text })

async function startConnection(provider: CloudProvider, parts: string[]): Promise<void> {
  const { authorizeUrl } = await getClient().cloudConnections.start(provider, parts).then(readStart)
  if (!isAuthorizeUrl(provider, authorizeUrl)) throw new Error('unexpected')
  // The host keeps the window on the app and opens the address in the system browser.
  location.assign(authorizeUrl)
}

function OpenDialog({ provider, preselect, onClose }: Required<Omit<CloudConnectDialogProps, 'open'>>) {
  const { t, locale } = useI18n()
  const { data: record, error } = useQuery(cloudConnectionQuery(provider))
  const [selected, setSelected] = useState(preselect)
  const start = useMutation({ mutationFn: (parts: string[]) => startConnection(provider, parts) })

  const named = { provider: PROVIDER_NAMES[provider] }
  const connected = connectedParts(record)
  const locked = record?.lockedParts ?? NO_PARTS
  const wanted = selected.filter(part => !connected.includes(part) && !locked.includes(part))
  const choose = (part: string, on: boolean) =>
    setSelected([...selected.filter(other => other !== part), ...(on ? [part] : [])])

  return (
    <Modal
      open
      onClose={onClose}
      title={t(`cloud.${provider}.connectTitle`)}
      description={t('cloud.connect.description', named)}
      closeLabel={t('common.close')}
      cancelLabel={t('common.cancel')}
      footer={
        <Button
          disabled={wanted.length === 0 || record?.available !== true}
          loading={start.isPending}
          onClick={() => start.mutate(wanted)}
        >
          {t(`cloud.${provider}.signIn`)}
        </Button>
      }
    >
      <div className="flex flex-col items-start gap-3 *:[[role=alert]]:self-stretch">
        {error && <Notice variant="danger" title={describeApiError(error, t).message} />}
        {record && !record.available && <Notice variant="warning" title={t('cloud.error.notSetUp', named)} />}
        {start.error && <Notice variant="danger" title={describeApiError(start.error, t).message} />}
        <fieldset className="flex min-w-0 flex-col gap-3">
          <legend className="sr-only">{t('cloud.connect.legend')}</legend>
          {record?.parts.map(part => (
            <PartChoice
              key={part}
              provider={provider}
              part={part}
              connected={connected.includes(part)}
              locked={locked.includes(part)}
              wanted={wanted.includes(part)}
              onChange={on => choose(part, on)}
            />
          ))}
        </fieldset>
        <p className="text-xs text-muted">{t(`cloud.${provider}.asYou`)}</p>
        {provider === 'google' && (
          <ButtonLink variant="link" href={googlePrivacyUrl(locale)} target="_blank" rel="noopener noreferrer">
            {t('cloud.google.privacyLink')}
          </ButtonLink>
        )}
      </div>
    </Modal>
  )
}

interface PartChoiceProps {
  provider: CloudProvider
  part: string
  connected: boolean
  locked: boolean
  wanted: boolean
  onChange: (on: boolean) => void
}

function PartChoice({ provider, part, connected, locked, wanted, onChange }: PartChoiceProps) {
  const { t, has } = useI18n()
  const about = useId()
  const label = cloudPartKey(provider, part, 'label')
  // A newer server may offer a part that has no text here yet.
  const known = has(label)
  return (
    <div className="flex flex-col items-start">
      <Checkbox
        label={known ? t(label) : part}
        checked={connected || wanted}
        disabled={connected || locked}
        aria-describedby={about}
        onChange={event => onChange(event.target.checked)}
      />
      <div id={about} className="flex flex-wrap items-center gap-x-2 ps-7.5 text-xs text-muted">
        {known && <p>{t(cloudPartKey(provider, part, 'description'))}</p>}
        {connected && <Badge>{t('cloud.connect.connected')}</Badge>}
        {locked && !connected && <p>{t('cloud.connect.afterVerification', { provider: PROVIDER_NAMES[provider] })}</p>}
      </div>
    </div>
  )
}
