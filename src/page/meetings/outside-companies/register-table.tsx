import type { OutsideRegisterEntry } from '@velto/api-client'
import { lookUp } from '@velto/core'
import { useState } from 'react'
import { AskFirst } from '../../chat/outside/ask-first'
import { PersonLines } from '../../chat/outside/person-lines'
import { refreshExternalChat } from '../../chat/outside/queries'
import { isOpenStatus } from '../../chat/outside/records'
import { useI18n } from '../../i18n'
import { DataTable, type Status, StatusBadge, type TableColumn } from '../../kit'
import { externalApi } from '../../messaging/chat-api'
import { RetryLine } from '../../messaging/retry-line'
import { useWrite } from '../../writes/use-write'

const toneOf = lookUp<Status>({ pending: 'neutral', active: 'success', declined: 'neutral', revoked: 'danger' })

export function RegisterTable({ entries }: { entries: OutsideRegisterEntry[] }) {
  const { t, format } = useI18n()
  const [endingId, setEndingId] = useState<string | null>(null)
  const end = useWrite('meetings.externalChat.admin.endFailed', async (id: string) => {
    await externalApi().adminRevoke(id).then(refreshExternalChat)
    setEndingId(held => (held === id ? null : held))
  })

  const columns: TableColumn<OutsideRegisterEntry>[] = [
    {
      key: 'ourPerson',
      header: t('meetings.externalChat.admin.column.ourPerson'),
      primary: true,
      render: ({ ourPerson }) => <PersonLines person={ourPerson} strong />,
    },
    {
      key: 'theirPerson',
      header: t('meetings.externalChat.admin.column.theirPerson'),
      render: ({ theirPerson }) => <PersonLines person={theirPerson} />,
    },
    {
      key: 'status',
      header: t('meetings.externalChat.admin.column.status'),
      render: ({ status }) => {
        const shown = isOpenStatus(status) ? 'active' : status
        const tone = toneOf(shown)
        return (
          <StatusBadge status={tone ?? 'neutral'} label={tone ? t(`meetings.externalChat.status.${shown}`) : shown} />
        )
      },
    },
    {
      key: 'since',
      header: t('meetings.externalChat.admin.column.since'),
      render: ({ acceptedAt, createdAt }) => (
        <span className="whitespace-nowrap">{format.date(acceptedAt ?? createdAt)}</span>
      ),
    },
    {
      key: 'actions',
      header: t('meetings.externalChat.admin.end.action'),
      headerHidden: true,
      align: 'end',
      render: ({ id, status }) =>
        isOpenStatus(status) && (
          <AskFirst
            label={t('meetings.externalChat.admin.end.action')}
            confirmLabel={t('meetings.externalChat.admin.end.confirm')}
            asking={id === endingId}
            onAsking={asking => setEndingId(asking ? id : null)}
            busy={end.isPending}
            onConfirm={() => end.mutate(id)}
          />
        ),
    },
  ]
  return (
    <>
      <DataTable
        caption={t('meetings.externalChat.admin.registerTitle')}
        viewKey="parlo-outside-register"
        views={false}
        columns={columns}
        data={entries}
        getRowId={({ id }) => id}
        emptyState={null}
      />
      {end.isError && <RetryLine>{t('meetings.externalChat.admin.endFailed')}</RetryLine>}
    </>
  )
}
