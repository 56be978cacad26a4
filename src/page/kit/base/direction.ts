/** Whether text at this element runs from right to left, by the nearest `dir` attribute. */
export function isRtlElement(element: Element | null | undefined): boolean {
  if (!element) return false
  const dir = element.closest('[dir]')?.getAttribute('dir') || element.ownerDocument.documentElement.getAttribute('dir')
  return dir?.toLowerCase() === 'rtl'
}

export function isDocumentRtl(): boolean {
  return typeof document !== 'undefined' && isRtlElement(document.documentElement)
}
