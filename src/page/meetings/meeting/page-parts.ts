export type PagePart = 'agenda' | 'minutes' | 'actions' | 'manage'

const partNamed = (name: PagePart) =>
  document.querySelector<HTMLElement>(`[data-section="${name}"], [data-meeting-part="${name}"]`)

export function scrollToPart(name: PagePart): void {
  const behavior = matchMedia('(prefers-reduced-motion: reduce)').matches ? 'auto' : 'smooth'
  partNamed(name)?.scrollIntoView({ behavior, block: 'start' })
}

/** Takes the focus along, so that Tab goes on from there. */
export function goToPart(name: PagePart): void {
  partNamed(name)?.focus({ preventScroll: true })
  scrollToPart(name)
}

/** The props of a section that `goToPart` can reach. */
export const REACHABLE = { tabIndex: -1, className: 'scroll-mt-4 outline-hidden' }
