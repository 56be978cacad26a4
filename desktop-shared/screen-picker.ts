import { cutText } from '@velto/core/cut-text'

/**
 * The page on which a person chooses the screen or window to share. It runs no script: each choice is a link to an
 * address that never resolves, and the host reads the choice from the navigation that it stops.
 */

export interface PickerSource {
  /** The window's title, set by another program and so untrusted. */
  name: string
  kind: 'screen' | 'window'
  /** The thumbnail at this width as a PNG data URL, or the empty string. */
  thumbnail(width: number): string
}

export interface PickerWords {
  title: string
  screens: string
  windows: string
  cancel: string
}

const PICK_ORIGIN = 'https://screen-picker.invalid'

export const THUMBNAIL = { width: 320, height: 180 }
/** Thumbnail widths to try until the page fits into a URL; 0 leaves the thumbnails out. */
const WIDTHS = [THUMBNAIL.width, 160, 80, 0]
/** Chromium refuses an address of more than 2 MB. */
const LONGEST_ADDRESS = 2_000_000
const LONGEST_NAME = 200

/** This window can't read the page's style sheet, so it repeats the few colours that it needs. */
const STYLE = `
:root { color-scheme: light dark; --ground: light-dark(#fff, #0a1630); --tile: light-dark(#f5f7fc, #101f3f);
  --text: light-dark(#101b33, #e7edf9); --muted: light-dark(#45536f, #a9b7d3); --line: light-dark(#e0e6f1, #1a2947);
  --control: light-dark(#7886a3, #6679a1); --accent: light-dark(#1158e0, #6a9af6) }
html { scroll-padding-block: 16px 72px }
* { box-sizing: border-box }
body { margin: 0; min-height: 100vh; display: flex; flex-direction: column; background: var(--ground);
  color: var(--text); font: 14px/20px "Segoe UI", system-ui, sans-serif }
main { flex: 1; padding: 20px }
h1 { margin: 0; font-size: 18px; line-height: 24px; font-weight: 600 }
h2 { margin: 20px 0 8px; font-size: 12px; line-height: 16px; font-weight: 600; text-transform: uppercase;
  color: var(--muted) }
ul { margin: 0; padding: 0; list-style: none; display: grid; gap: 12px;
  grid-template-columns: repeat(auto-fill, minmax(160px, 1fr)) }
li { min-width: 0 }
a { color: inherit; text-decoration: none; outline: none }
li a { display: block; padding: 7px; border: 1px solid var(--line); border-radius: 8px; background: var(--tile) }
a:hover, a:focus-visible { border-color: var(--accent); box-shadow: 0 0 0 1px var(--accent) }
img, i { display: block; width: 100%; aspect-ratio: 16 / 9; object-fit: contain; border-radius: 4px;
  background: var(--line) }
li span { display: block; margin-top: 6px; overflow: hidden; white-space: nowrap; text-overflow: ellipsis;
  text-align: -webkit-match-parent }
footer { position: sticky; bottom: 0; display: flex; justify-content: flex-end; padding: 12px 20px;
  border-top: 1px solid var(--line); background: var(--ground) }
footer a { padding: 5px 15px; border: 1px solid var(--control); border-radius: 8px }
`

const ENTITIES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
  '`': '&#96;',
}
const escapeHtml = (text: string): string => text.replace(/[&<>"'`]/g, sign => ENTITIES[sign] ?? '')

const safeImage = (address: string): string => (/^data:image\/png;base64,[A-Za-z0-9+/=]+$/.test(address) ? address : '')

export function pickerHtml(
  sources: readonly PickerSource[],
  words: PickerWords,
  locale: string,
  direction: 'ltr' | 'rtl',
  width = THUMBNAIL.width,
): string {
  const tile = ({ name, thumbnail }: PickerSource, index: number): string => {
    const image = width ? safeImage(thumbnail(width)) : ''
    const picture = image ? `<img alt="" src="${image}">` : '<i></i>'
    const label = `<span dir="auto">${escapeHtml(cutText(name, LONGEST_NAME))}</span>`
    return `<li><a href="${PICK_ORIGIN}/${index}">${picture}${label}</a></li>`
  }
  const section = (kind: PickerSource['kind'], heading: string): string => {
    const tiles = sources.map((source, index) => (source.kind === kind ? tile(source, index) : '')).join('')
    return tiles && `<h2>${escapeHtml(heading)}</h2><ul>${tiles}</ul>`
  }
  const title = escapeHtml(words.title)
  return [
    `<!doctype html><html lang="${escapeHtml(locale)}" dir="${direction}"><head><meta charset="utf-8">`,
    `<meta http-equiv="Content-Security-Policy" `,
    `content="default-src 'none'; img-src data:; style-src 'unsafe-inline'">`,
    `<title>${title}</title><style>${STYLE}</style></head><body><main><h1>${title}</h1>`,
    section('screen', words.screens),
    section('window', words.windows),
    `</main><footer><a href="${PICK_ORIGIN}/cancel">${escapeHtml(words.cancel)}</a></footer></body></html>`,
  ].join('')
}

/** The picker page as a data URL, with the largest thumbnails that fit. */
export function pickerAddress(...page: [readonly PickerSource[], PickerWords, string, 'ltr' | 'rtl']): string {
  for (const width of WIDTHS) {
    const html = pickerHtml(...page, width)
    // Skip the slow encoding when the HTML alone is too long.
    if (html.length > LONGEST_ADDRESS) continue
    const address = `data:text/html;charset=utf-8,${encodeURIComponent(html)}`
    if (address.length <= LONGEST_ADDRESS) return address
  }
  return ''
}

/** The index of the source that a link stands for; null for "Cancel" and for any other URL. */
export function pickFromUrl(address: string, count: number): number | null {
  const url = URL.canParse(address) ? new URL(address) : null
  const [, digits] = /^\/+(\d{1,4})$/.exec(url?.origin === PICK_ORIGIN ? url.pathname : '') ?? []
  return digits !== undefined && Number(digits) < count ? Number(digits) : null
}
