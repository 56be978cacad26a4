// Runs before the first paint, so that a dark theme or an Arabic page never starts light or left to right.
// The page's policy forbids inline script, and a module would run too late: a plain file, loaded in the head.
;(function () {
  var root = document.documentElement

  try {
    var theme = JSON.parse(localStorage.getItem('velto.theme') || '{}')
    if (theme.appearance === 'light' || theme.appearance === 'dark') {
      root.setAttribute('data-theme', theme.appearance)
      root.style.colorScheme = theme.appearance
    }
    if (theme.accent === 'teal' || theme.accent === 'violet') root.setAttribute('data-accent', theme.accent)
  } catch {
    // The style sheet's own colours follow the device.
  }

  try {
    var language = localStorage.getItem('velto.locale')
    if (!/^(en|ar|fr|es|de|tr|ru)$/.test(language)) {
      var first = (navigator.languages && navigator.languages[0]) || navigator.language || 'en'
      language = first.toLowerCase().split('-')[0] === 'ar' ? 'ar' : null
    }
    if (language) {
      root.lang = language
      root.dir = language === 'ar' ? 'rtl' : 'ltr'
    }
  } catch {
    // The document's own language stands until the page script runs.
  }
})()
