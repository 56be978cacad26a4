import { useEffect, useRef, useState } from 'react'

type SuggestionState =
  | { step: 'idle' | 'asking' | 'nothing' | 'inserted' }
  | { step: 'choose'; options: string[] }
  | { step: 'failed'; message: string }

interface Suggestions {
  ask: () => Promise<string[]>
  describeFailure: (error: unknown) => string
  currentText: () => string
  insert: (text: string) => void
}

const IDLE: SuggestionState = { step: 'idle' }

/** Requests suggested replies and inserts the chosen one into the textarea. */
export function useSuggestions({ ask, describeFailure, currentText, insert }: Suggestions) {
  const [state, setState] = useState<SuggestionState>(IDLE)
  const turn = useRef(0)
  useEffect(
    () => () => {
      turn.current += 1
    },
    [],
  )

  function choose(text: string) {
    insert(text)
    setState({ step: 'inserted' })
  }

  /** Also discards the response of a pending request. */
  function reset() {
    turn.current++
    setState(IDLE)
  }

  async function start() {
    const own = ++turn.current
    const textBefore = currentText()
    setState({ step: 'asking' })
    try {
      const options = [...new Set(await ask())].filter(option => option.trim())
      if (own !== turn.current) return
      const [only] = options
      if (only === undefined) setState({ step: 'nothing' })
      // Insert a single suggestion directly only if nothing was typed while waiting.
      else if (options.length === 1 && currentText() === textBefore) choose(only)
      else setState({ step: 'choose', options })
    } catch (error) {
      if (own === turn.current) setState({ step: 'failed', message: describeFailure(error) })
    }
  }

  return { state, start, choose, reset }
}
