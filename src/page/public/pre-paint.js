// Runs before the first paint, so that a dark theme or an Arabic page never starts light or left to right.
// The page's policy forbids inline script, and a module would run too late: a plain file, loaded in the head.
{
  const root = document.documentElement

  try {
    const { appearance, accent } = JSON.parse(localStorage.getItem('velto.theme') ?? '{}')
    if (appearance === 'light' || appearance === 'dark') {
      root.dataset.theme = appearance
      root.style.colorScheme = appearance
    }
    if (accent === 'teal' || accent === 'violet') root.dataset.accent = accent
  } catch {
    // Without a stored theme the style sheet follows the device.
  }

  try {
    const stored = localStorage.getItem('velto.locale')
    const first = navigator.languages?.[0] ?? navigator.language ?? 'en'
    const isArabic = first.toLowerCase().split('-')[0] === 'ar'
    const language = /^(en|ar|fr|es|de|tr|ru)$/.test(stored) ? stored : isArabic && 'ar'
    if (language) {
      root.lang = language
      root.dir = language === 'ar' ? 'rtl' : 'ltr'
    }
  } catch {
    // The document's default language applies until the page script runs.
  }
}

// The first date format loads the runtime's locale and zone tables. Until its script arrives the page is idle; later,
// the first list would wait some 30 ms for them.
Intl.DateTimeFormat()
