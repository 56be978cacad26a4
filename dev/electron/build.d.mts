/** Writes the distribution to a folder, `dist/electron` when none is named. */
export function buildElectron(folder?: string): Promise<void>
