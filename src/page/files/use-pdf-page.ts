import { useEffect, useEffectEvent, useState } from 'react'
import type { PdfDocument } from './pdf'

interface DrawnPage {
  page: number
  /** Null for a page that is too complex. */
  picture: Blob | null
}

/** For the picture of a page, busy while another one is wanted. */
export const FADES_WHILE_BUSY = 'transition-opacity aria-busy:opacity-50 aria-busy:delay-500'

/** The page that was drawn last. It stays until the next one is there, so that turning pages doesn't flash. */
export function usePdfPage(
  document: PdfDocument,
  page: number,
  draw: (document: PdfDocument, page: number) => Promise<Blob | null>,
  onFailed: () => void,
): DrawnPage | undefined {
  const [drawn, setDrawn] = useState<DrawnPage>()
  const fail = useEffectEvent(onFailed)
  useEffect(() => {
    let current = true
    draw(document, page).then(
      picture => current && setDrawn({ page, picture }),
      () => current && fail(),
    )
    return () => {
      current = false
    }
  }, [document, page, draw])
  return drawn
}
