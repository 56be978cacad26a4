/** A till's papers take the width of the receipt roll where other documents take a language. */
export const rollWidthQuery = (rollWidth?: number) => (rollWidth ? { rollWidth: String(rollWidth) } : undefined)
