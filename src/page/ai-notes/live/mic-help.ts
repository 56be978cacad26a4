import { desktopAppMode } from '../../desktop/app-mode'

const RELOAD = 'ai.voice.mic.reload'

/** The steps that let the microphone in, by browser. */
const MIC_HELP_STEPS = {
  chrome: ['ai.voice.mic.chrome1', 'ai.voice.mic.chrome2', 'ai.voice.mic.chrome3', RELOAD],
  edge: ['ai.voice.mic.edge1', 'ai.voice.mic.edge2', 'ai.voice.mic.edge3', RELOAD],
  firefox: ['ai.voice.mic.firefox1', 'ai.voice.mic.firefox2', 'ai.voice.mic.firefox3', RELOAD],
  safari: ['ai.voice.mic.safari1', 'ai.voice.mic.safari2', 'ai.voice.mic.safari3', RELOAD],
  other: ['ai.voice.mic.other1', 'ai.voice.mic.other2', RELOAD],
}

const WINDOWS_STEPS = ['ai.voice.mic.windows1', 'ai.voice.mic.windows2']

interface MicHelp {
  browser: keyof typeof MIC_HELP_STEPS
  steps: string[]
}

/** The order matters: each of these also carries the names of those after it. */
function browserOf(userAgent: string): MicHelp['browser'] {
  if (/edge?\//i.test(userAgent)) return 'edge'
  if (/(firefox|fxios)\//i.test(userAgent)) return 'firefox'
  if (/(chrome|crios)\//i.test(userAgent)) return 'chrome'
  return /safari\//i.test(userAgent) ? 'safari' : 'other'
}

export function micHelpFor(userAgent: string): MicHelp {
  const browser = browserOf(userAgent)
  return { browser, steps: MIC_HELP_STEPS[browser] }
}

/** This program has no address bar, and lets its own page use the microphone: only the system can refuse it. */
export const micHelpSteps = (): string[] => (desktopAppMode() ? WINDOWS_STEPS : micHelpFor(navigator.userAgent).steps)
