import { LoaderCircle, X } from 'lucide-react'
import { useTranslate } from '../../i18n'
import { IconButton } from '../../kit'
import { unsent, useUnsent } from '../../unsent'

interface OutgoingFile {
  name: string
  /** Why the upload failed; empty while it is in progress. */
  failure: string
}

const NONE: readonly OutgoingFile[] = []
const files = unsent(NONE)

function replace(channelId: string, file: OutgoingFile, next: readonly OutgoingFile[]): void {
  const left = files.of(channelId).flatMap(held => (held === file ? next : held))
  files.put(channelId, left.length > 0 ? left : NONE)
}

/** `send` resolves to the reason for a failure, or to an empty string. */
export async function sendFromHere(channelId: string, name: string, send: () => Promise<string>): Promise<void> {
  const file = { name, failure: '' }
  files.put(channelId, [...files.of(channelId).filter(({ failure }) => !failure), file])
  const failure = await send()
  replace(channelId, file, failure ? [{ name, failure }] : NONE)
}

/** The conversation's pending and failed uploads. */
export function OutgoingFiles({ channelId }: { channelId: string }) {
  const t = useTranslate()
  return useUnsent(files, channelId).map((file, at) => (
    // oxlint-disable-next-line react/no-array-index-key -- one file can be sent twice
    <div key={at} className="mx-3 mb-2 flex min-h-(--control-height-sm) items-center gap-2 px-2 text-sm">
      {!file.failure && (
        <LoaderCircle
          aria-hidden="true"
          className="size-4 shrink-0 animate-spin text-muted motion-reduce:animate-none"
        />
      )}
      <p role={file.failure ? 'alert' : 'status'} className="flex min-w-0 flex-1 gap-2">
        <bdi className="truncate font-medium">{file.name}</bdi>
        {file.failure && <span className="shrink-0 text-danger-text">{file.failure}</span>}
      </p>
      {file.failure && (
        <IconButton size="sm" label={t('common.close')} icon={<X />} onClick={() => replace(channelId, file, NONE)} />
      )}
    </div>
  ))
}
