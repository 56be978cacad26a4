/**
 * For `.catch()` where a failure changes nothing for the person: it leaves a trace in the console and nothing else.
 * `what` names the work that failed.
 */
export const ignoreFailure =
  (what: string) =>
  (error: unknown): undefined => {
    console.warn(`Failed and ignored: ${what}`, error)
  }
