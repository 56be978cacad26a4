import {
  bootTranslator,
  createTranslator,
  defaultWeekStart,
  extendCatalog,
  getLanguage,
  humanisePermissionCodes,
  isSupportedLocale,
  loadCarriedFile,
  loadCatalog,
  loadEnglishCatalog,
  loadedCatalog,
  type FlatCatalog,
  type LanguageCode,
  type Translator,
} from '@velto/i18n'
import { useCallback, useEffect, useLayoutEffect, useMemo, useRef, useState, type ReactNode } from 'react'
import { getRuntimeConfig } from '../api'
import { useDeviceZone } from '../desktop/clock'
import { untilIdle } from '../desktop/idle'
import { DateSettingsProvider, type DateSettings } from '../kit/date-fields/date-settings'
import { ignoreFailure } from '../log'
import { Context, type DatePreferences, type I18nContext } from './context'
import { readStoredLocale, storeLocale } from './stored-locale'

interface LoadedCatalogs {
  locale: LanguageCode
  catalog: FlatCatalog
  fallback: FlatCatalog
}

const DEFAULT_DATE_PREFERENCES: DatePreferences = { format: null, calendar: 'gregory' }

/** The carried texts render everything again, so they wait until the first screen stands. */
const CARRIED_AFTER_MS = 1000

/** Every language has every key, so English as the fallback is not worth waiting for either. */
async function loadWholeCatalogs(locale: LanguageCode): Promise<LoadedCatalogs> {
  const [catalog, fallback] = await Promise.all([extendCatalog(locale, loadCarriedFile), loadEnglishCatalog()])
  return { locale, catalog, fallback }
}

function catalogsAtHand(locale: LanguageCode): LoadedCatalogs | null {
  const catalog = loadedCatalog(locale)
  return catalog ? { locale, catalog, fallback: {} } : null
}

/** Names each missing key in the console, where the runtime config asks for that. */
function warnMissingKeys() {
  if (!getRuntimeConfig().debugI18n) return undefined
  return (key: string, code: string): undefined => {
    console.warn(`[i18n] missing "${key}" for ${code}`)
  }
}

const sameDates = (a: DatePreferences, b: DatePreferences): boolean =>
  a.format === b.format && a.calendar === b.calendar && a.timeZone === b.timeZone && a.weekStartsOn === b.weekStartsOn

const dateLabels = (t: Translator['t']): DateSettings['labels'] => ({
  openCalendar: t('common.dateInput.openCalendar'),
  previousMonth: t('common.dateInput.previousMonth'),
  nextMonth: t('common.dateInput.nextMonth'),
  today: t('common.dateInput.today'),
  clear: t('common.dateInput.clear'),
  time: t('common.dateInput.time'),
  dayPlaceholder: t('common.dateInput.day'),
  monthPlaceholder: t('common.dateInput.month'),
  yearPlaceholder: t('common.dateInput.year'),
  shortYearPlaceholder: t('common.dateInput.shortYear'),
  invalid: t('common.dateInput.invalid'),
  enterDate: t('validation.invalidDate'),
  enterTime: t('validation.invalidTime'),
})

export function I18nProvider({ children }: { children: ReactNode }) {
  const [locale, showLocale] = useState(readStoredLocale)
  const [boot] = useState(() => bootTranslator(locale))
  const [loaded, setLoaded] = useState(() => catalogsAtHand(locale))
  const [dates, setDates] = useState(DEFAULT_DATE_PREFERENCES)
  const adoptedUser = useRef<string | null>(null)
  const { direction } = getLanguage(locale)
  const ready = loaded?.locale === locale

  useEffect(() => {
    let current = true
    const load = async () => {
      const catalog = await loadCatalog(locale)
      if (!current) return
      setLoaded(held => (held?.locale === locale ? held : { locale, catalog, fallback: {} }))
      await untilIdle(CARRIED_AFTER_MS)
      const whole = current && (await loadWholeCatalogs(locale))
      if (whole && current) setLoaded(whole)
    }
    // If loading fails, the current texts stay until another language is chosen.
    load().catch(ignoreFailure('loading the texts'))
    return () => {
      current = false
    }
  }, [locale])

  useLayoutEffect(() => {
    document.documentElement.lang = locale
    document.documentElement.dir = direction
  }, [locale, direction])

  const deviceZone = useDeviceZone()
  const { format, calendar, timeZone = deviceZone, weekStartsOn } = dates
  const translator = useMemo(
    () =>
      loaded
        ? createTranslator({
            locale: loaded.locale,
            catalog: loaded.catalog,
            fallbackCatalog: loaded.fallback,
            onMissingKey: warnMissingKeys(),
            dateFormat: format,
            calendar,
            timeZone,
          })
        : boot,
    [loaded, boot, format, calendar, timeZone],
  )

  const setLocale = useCallback((code: LanguageCode) => {
    storeLocale(code)
    showLocale(code)
  }, [])

  const adoptAccountLocale = useCallback(
    (userId: string | null, accountLocale?: string | null) => {
      if (userId === adoptedUser.current) return
      adoptedUser.current = userId
      if (userId !== null && isSupportedLocale(accountLocale)) setLocale(accountLocale)
    },
    [setLocale],
  )

  const setDatePreferences = useCallback(
    (next: DatePreferences) => setDates(held => (sameDates(held, next) ? held : next)),
    [],
  )

  const value = useMemo<I18nContext>(() => {
    const { t, has, number, money, percent, date, dateTime, time, relative, list, dateSettings } = translator
    return {
      t: (key, params) => humanisePermissionCodes(t(key, params), translator, locale),
      has,
      locale,
      direction,
      isRtl: direction === 'rtl',
      setLocale,
      adoptAccountLocale,
      format: { number, money, percent, date, dateTime, time, relative, list },
      dates: { ...dates, timeZone },
      intlLocale: dateSettings().intlLocale,
      setDatePreferences,
      ready,
    }
  }, [translator, locale, direction, dates, timeZone, ready, setLocale, adoptAccountLocale, setDatePreferences])

  const dateSettings = useMemo<DateSettings>(
    () => ({
      format,
      calendar,
      locale: translator.dateSettings().intlLocale,
      isRtl: direction === 'rtl',
      weekStartsOn: weekStartsOn ?? defaultWeekStart(locale),
      labels: dateLabels(translator.t),
    }),
    [translator, locale, direction, format, calendar, weekStartsOn],
  )

  return (
    <Context value={value}>
      <DateSettingsProvider value={dateSettings}>{children}</DateSettingsProvider>
    </Context>
  )
}
