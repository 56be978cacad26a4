import type { PerLanguage } from '../model/languages'
import { phrases } from './phrases'

/** January first. Russian has the nominative only. */
export const MONTH_NAMES: PerLanguage<readonly string[]> = {
  en: 'january february march april may june july august september october november december'.split(' '),
  ar: 'يناير فبراير مارس أبريل مايو يونيو يوليو أغسطس سبتمبر أكتوبر نوفمبر ديسمبر'.split(' '),
  fr: 'janvier février mars avril mai juin juillet août septembre octobre novembre décembre'.split(' '),
  es: 'enero febrero marzo abril mayo junio julio agosto septiembre octubre noviembre diciembre'.split(' '),
  de: 'januar februar märz april mai juni juli august september oktober november dezember'.split(' '),
  tr: 'ocak şubat mart nisan mayıs haziran temmuz ağustos eylül ekim kasım aralık'.split(' '),
  ru: 'январь февраль март апрель май июнь июль август сентябрь октябрь ноябрь декабрь'.split(' '),
}

/** The period key of each `relativeKey` that a date range may carry. */
export const RELATIVE_PERIOD_KEYS = {
  today: 'today',
  yesterday: 'yesterday',
  tomorrow: 'tomorrow',
  this_week: 'thisWeek',
  last_week: 'lastWeek',
  next_week: 'nextWeek',
  this_month: 'thisMonth',
  last_month: 'lastMonth',
  next_month: 'nextMonth',
  this_year: 'thisYear',
  last_year: 'lastYear',
}

/** Keys and phrases are tried in this order. Tomorrow and next week come from slots only. */
export const RELATIVE_PERIOD_PHRASES: Readonly<Record<string, readonly string[]>> = {
  today: phrases("today, اليوم, aujourd'hui, aujourd’hui, hoy, heute, bugün, сегодня"),
  yesterday: phrases('yesterday, أمس, امس, hier, ayer, gestern, dün, вчера'),
  thisWeek: phrases(
    'this week, هذا الأسبوع, هذا الاسبوع, cette semaine, esta semana, diese woche, bu hafta, на этой неделе',
    'эта неделя',
  ),
  lastWeek: phrases(
    'last week, الأسبوع الماضي, الاسبوع الماضي, la semaine dernière, semaine dernière, la semana pasada',
    'semana pasada, letzte woche, geçen hafta, на прошлой неделе, прошлая неделя',
  ),
  thisMonth: phrases(
    'this month, هذا الشهر, ce mois-ci, ce mois, este mes, diesen monat, diesem monat, bu ay, в этом месяце',
    'этот месяц',
  ),
  lastMonth: phrases(
    'last month, الشهر الماضي, الشهر الفائت, le mois dernier, mois dernier, el mes pasado, mes pasado',
    'letzten monat, letzter monat, geçen ay, в прошлом месяце, прошлый месяц, прошлым месяцем',
  ),
  nextMonth: phrases(
    'next month, الشهر القادم, الشهر المقبل, le mois prochain, mois prochain, el próximo mes, próximo mes',
    'nächsten monat, nächster monat, gelecek ay, в следующем месяце, следующий месяц',
  ),
  thisYear: phrases(
    'this year, هذا العام, هذه السنة, cette année, este año, dieses jahr, bu yıl, bu sene, в этом году',
    'этот год',
  ),
  lastYear: phrases(
    'last year, العام الماضي, السنة الماضية, l’année dernière, année dernière, el año pasado, año pasado',
    'letztes jahr, geçen yıl, geçen sene, в прошлом году, прошлый год',
  ),
}
