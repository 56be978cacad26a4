/** Reads a table by a key that came from outside: only its own keys answer, so "constructor" finds nothing. */
export const lookUp =
  <T>(table: Readonly<Record<string, T>>) =>
  (key: string): T | undefined =>
    Object.hasOwn(table, key) ? table[key] : undefined
