import { type RefCallback, useCallback } from 'react'

/** A ref that makes a media element play the stream, and lets go of it afterwards. */
export function useStreamRef(stream: MediaStream | null | undefined): RefCallback<HTMLMediaElement> {
  return useCallback(
    element => {
      if (!element || !stream) return
      element.srcObject = stream
      return () => {
        element.srcObject = null
      }
    },
    [stream],
  )
}
