import { ignoreFailure } from '../log'

/** The page is idle too while the first screen waits for its data, and that is not the moment. */
const START_UP_MS = 3000

/**
 * Builds the assistant's tables once the start is over: the registry of handlers, which the build would drop without
 * this import, and the catalog, which the first note to be opened would otherwise wait for.
 */
export function loadAssistantWhenIdle(): void {
  const load = () =>
    void Promise.all([import('../assistant'), import('../assistant/registry')]).catch(
      ignoreFailure('loading the assistant'),
    )
  setTimeout(() => requestIdleCallback(load), START_UP_MS)
}
