import { untilIdle } from '../desktop/idle'
import { ignoreFailure } from '../log'

const START_UP_MS = 3000

/**
 * Builds the assistant's tables once the start is over: the registry of handlers, which the build would drop without
 * this import, and the catalog, which the first note to be opened would otherwise wait for.
 */
export function loadAssistantWhenIdle(): void {
  untilIdle(START_UP_MS)
    .then(() => Promise.all([import('../assistant'), import('../assistant/registry')]))
    .catch(ignoreFailure('loading the assistant'))
}
