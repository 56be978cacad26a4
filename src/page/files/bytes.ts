import { type RefCallback, useCallback } from 'react'
import { getClient } from '../api'

/** Gives a file's bytes for the id of its attachment. */
export type FetchBytes = (attachmentId: string, signal?: AbortSignal) => Promise<Blob>

export const downloadAttachment: FetchBytes = (id, signal) => getClient().meetings.chat.downloadAttachment(id, signal)

/** A ref that sets an image's or player's source to an object URL, which is revoked on unmount. */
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
  // By the next frame the download no longer needs the URL.
  requestAnimationFrame(() => URL.revokeObjectURL(url))
}
