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

/** The single app that this window is limited to, or null if all apps are available. */
export function desktopAppMode(): AppMode | null {
  known ??= APP_MODES.find(({ key }) => key === window.veltoDesktop?.appMode) ?? null
  return known
}
