import { ignoreFailure } from '../log'

/** The page is idle too while the first screen waits for its data, and that is not the moment. */
const START_UP_MS = 3000

/** Builds the assistant's registry of handlers once the start is over. Without this import the build would drop it. */
export function loadAssistantWhenIdle(): void {
  const load = () => void import('../assistant/registry').catch(ignoreFailure('loading the assistant'))
  setTimeout(() => requestIdleCallback(load), START_UP_MS)
}
