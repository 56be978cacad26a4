interface AppMode {
  key: string
  appKey: string
  iconSrc: string
  assistantSuggestions: readonly string[]
}

const APP_MODES: readonly AppMode[] = [
  {
    key: 'meetings',
    appKey: 'meetings',
    iconSrc: '/brand/velto-parlo.png',
    assistantSuggestions: [
      'meetings.today.summary',
      'meetings.next.show',
      'meetings.actions.list',
      'meetings.notes.find',
    ],
  },
]

let known: AppMode | null | undefined

/** The one app that the window is made for, or null where all of them are at hand. */
export function desktopAppMode(): AppMode | null {
  known ??= APP_MODES.find(({ key }) => key === window.veltoDesktop?.appMode) ?? null
  return known
}
