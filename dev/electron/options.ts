// What a test may ask of the stand-in, by environment variables that only the stand-in reads.

const { env } = process

/** Pose as the packaged program on Windows. */
export const posesAsPackaged = env.STAND_IN_PACKAGED === '1'

/** The loopback origin that answers every https address of the host's `net.fetch`. */
export const httpsAnswerer = env.STAND_IN_HTTPS_ORIGIN

/** Further switches for Chromium, separated by spaces. A value may hold spaces too. */
export const extraSwitches = (env.STAND_IN_SWITCHES ?? '')
  .trim()
  .split(/\s+(?=--)/)
  .filter(Boolean)
