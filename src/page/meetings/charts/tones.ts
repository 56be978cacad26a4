export type Tone = 'accent' | 'success' | 'warning' | 'danger' | 'purple'

/** Shapes are drawn in `currentColor`, so one class colours a stroke, a fill and a dot alike. */
export const TONE_CLASS: Record<Tone, string> = {
  accent: 'text-chart-accent',
  success: 'text-chart-success',
  warning: 'text-chart-warning',
  danger: 'text-chart-danger',
  purple: 'text-chart-purple',
}

const PALETTE: Tone[] = ['accent', 'success', 'warning', 'purple', 'danger']

export const paletteTone = (position: number): Tone => PALETTE[position % PALETTE.length] ?? 'accent'
