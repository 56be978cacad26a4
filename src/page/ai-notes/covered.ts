import { createContext } from 'react'

/** A call lies over the screens: notes must not go on unseen beneath it. */
export const CoveredContext = createContext(false)
