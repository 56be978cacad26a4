/** For choices that can be pressed quickly: each write waits for the one before, so what is pressed last arrives last. */
export function inTurn(): <T>(write: () => Promise<T>) => Promise<T> {
  let last: Promise<unknown> = Promise.resolve()
  return write => {
    const turn = last.then(write)
    last = turn.catch(() => {})
    return turn
  }
}
