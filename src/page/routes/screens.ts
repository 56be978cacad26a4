export type ScreenName =
  | 'dashboard'
  | 'chat'
  | 'upcoming'
  | 'calendar'
  | 'notes'
  | 'rooms'
  | 'meeting'
  | 'schedule'
  | 'actionItems'
  | 'outside'

/** The screens that exist. `shell/screens.tsx` must hold exactly these, or it doesn't compile. */
const BUILT_SCREENS = [
  'chat',
  'notes',
  'dashboard',
  'upcoming',
  'meeting',
  'actionItems',
  'calendar',
  'rooms',
  'schedule',
  'outside',
] as const satisfies ScreenName[]

export type BuiltScreen = (typeof BUILT_SCREENS)[number]

/** No control leads to a screen that doesn't exist. */
export const hasScreen = (name: ScreenName): name is BuiltScreen => BUILT_SCREENS.some(built => built === name)
