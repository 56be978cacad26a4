const workArea: Electron.Rectangle = { x: 0, y: 0, width: 1920, height: 1080 }

/** There is one. */
export const screen = { getDisplayMatching: () => ({ workArea }) }
