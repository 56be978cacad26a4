import { ShieldAlert } from 'lucide-react'
import { useTranslate } from '../../i18n'
import { Badge, Tooltip } from '../../kit'

const NOT_VIRUS_CHECKED_KEYS: Record<string, string> = {
  archive: 'files.notVirusChecked.archive',
  no_scanner: 'files.notVirusChecked.noScanner',
}

/** Says that the server did not scan the file, and why. */
export function NotVirusCheckedBadge({ reason }: { reason: string }) {
  const t = useTranslate()
  if (!Object.hasOwn(NOT_VIRUS_CHECKED_KEYS, reason)) return null
  const label = t('files.notVirusChecked.label')
  const explanation = t(NOT_VIRUS_CHECKED_KEYS[reason] as string)
  return (
    <Tooltip content={explanation}>
      <Badge role="img" tabIndex={0} aria-label={`${label}: ${explanation}`}>
        <ShieldAlert aria-hidden="true" className="size-3" />
        {label}
      </Badge>
    </Tooltip>
  )
}
