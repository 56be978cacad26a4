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

/** The way from asking for a reply to having one in the box. */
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

  /** An answer that is still under way comes too late then. */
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
      // What was typed while waiting is not overwritten unasked.
      else if (options.length === 1 && currentText() === textBefore) choose(only)
      else setState({ step: 'choose', options })
    } catch (error) {
      if (own === turn.current) setState({ step: 'failed', message: describeFailure(error) })
    }
  }

  return { state, start, choose, reset }
}
