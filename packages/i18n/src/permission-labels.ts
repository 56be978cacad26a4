import type { Translator } from './translator'

/** Permission codes inside texts read as the names that people know them by. */

type Texts = Pick<Translator, 't' | 'has'>

const PERMISSION_LABEL_PREFIX = 'company.permissions.label.'

const PERMISSION_ACTIONS = [
  'read',
  'create',
  'update',
  'delete',
  'manage',
  'approve',
  'export',
  'post',
  'void',
  'send',
  'reverse',
  'assign',
] as const

/** Matches a code only on its own, not inside a path, a URL, a file name or a longer key. */
const PERMISSION_CODE_PATTERN = new RegExp(
  String.raw`(?<![A-Za-z0-9_.\-/@:])([a-z][a-z0-9]*)\.([a-z][a-z0-9_-]*)\.(${PERMISSION_ACTIONS.join('|')})(?![A-Za-z0-9_\-/@]|\.[A-Za-z0-9_])`,
  'g',
)

/** Resources whose labels lend the wording of their action. */
const SAMPLE_PERMISSION_RESOURCES = [
  'hotel.reservations',
  'accounting.invoices',
  'bizsuite.items',
  'hotel.frontdesk',
  'crm.parties',
  'pos.products',
]

const QUOTE_MARKS: Readonly<Record<string, readonly [string, string]>> = {
  de: ['„', '“'],
  fr: ['« ', ' »'],
  es: ['«', '»'],
  ru: ['«', '»'],
}

export function splitLabelAtColon(label: string): [string, string] | null {
  const colon = label.indexOf(':')
  return colon > 0 ? [label.slice(0, colon).trim(), label.slice(colon + 1).trim()] : null
}

export function permissionLabel(app: string, resource: string, action: string, { t, has }: Texts): string | null {
  const own = `${PERMISSION_LABEL_PREFIX}${app}.${resource}.${action}`
  if (has(own)) return t(own)
  const wording = (keys: string[], half: 0 | 1) =>
    keys
      .filter(has)
      .map(key => splitLabelAtColon(t(key))?.[half])
      .find(Boolean)
  const what = wording(
    PERMISSION_ACTIONS.map(other => `${PERMISSION_LABEL_PREFIX}${app}.${resource}.${other}`),
    0,
  )
  const how = wording(
    SAMPLE_PERMISSION_RESOURCES.map(sample => `${PERMISSION_LABEL_PREFIX}${sample}.${action}`),
    1,
  )
  if (what) return how ? `${what}: ${how}` : what
  const appName = `app.${app}.name`
  return has(appName) ? t(appName) : null
}

export function humanisePermissionCodes(text: string, texts: Texts, code = 'en'): string {
  if (!text.includes('.')) return text
  const [open, close] = QUOTE_MARKS[code] ?? ['“', '”']
  return text.replace(PERMISSION_CODE_PATTERN, (written, app: string, resource: string, action: string, at: number) => {
    const label = permissionLabel(app, resource, action, texts)
    if (label === null) return written
    return /[“"„«']\s?$/.test(text.slice(Math.max(0, at - 2), at)) ? label : open + label + close
  })
}
