import { type RefCallback, useCallback } from 'react'
import { getClient } from '../../api'

/** Gives a file's bytes for the id of its attachment. */
export type FetchBytes = (attachmentId: string) => Promise<Blob>

export const downloadAttachment: FetchBytes = id => getClient().meetings.chat.downloadAttachment(id)

/** Lets a picture or player show the bytes; their address is released as soon as the element goes. */
export function useSource(bytes: Blob | null): RefCallback<HTMLImageElement | HTMLMediaElement> {
  return useCallback(
    element => {
      if (!bytes || !element) return
      const url = URL.createObjectURL(bytes)
      element.src = url
      return () => URL.revokeObjectURL(url)
    },
    [bytes],
  )
}

export function saveBlob(bytes: Blob, fileName: string): void {
  const url = URL.createObjectURL(bytes)
  const link = Object.assign(document.createElement('a'), { href: url, download: fileName, rel: 'noopener' })
  document.body.append(link)
  link.click()
  link.remove()
  // The download has taken the bytes over by then.
  requestAnimationFrame(() => URL.revokeObjectURL(url))
}
