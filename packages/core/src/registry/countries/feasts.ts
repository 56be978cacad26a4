import type { HolidayObservance } from '../country-pack'

/** Feasts with the same date and name everywhere. Each country's pack says which are holidays. */

export const NEW_YEAR: HolidayObservance = {
  key: 'new_year',
  names: { en: "New Year's Day", ar: 'رأس السنة الميلادية' },
  rule: 'fixed',
  month: 1,
  day: 1,
}

export const CHRISTMAS_DAY: HolidayObservance = {
  key: 'christmas_day',
  names: { en: 'Christmas Day', ar: 'عيد الميلاد المجيد' },
  rule: 'fixed',
  month: 12,
  day: 25,
}

export const EID_AL_FITR: HolidayObservance = {
  key: 'eid_al_fitr',
  names: { en: 'Eid al-Fitr', ar: 'عيد الفطر' },
  rule: 'moves',
  movesWith: 'hijri',
}

export const EID_AL_ADHA: HolidayObservance = {
  key: 'eid_al_adha',
  names: { en: 'Eid al-Adha', ar: 'عيد الأضحى' },
  rule: 'moves',
  movesWith: 'hijri',
}

export const HIJRI_NEW_YEAR: HolidayObservance = {
  key: 'hijri_new_year',
  names: { en: 'Islamic New Year', ar: 'رأس السنة الهجرية' },
  rule: 'moves',
  movesWith: 'hijri',
}

export const PROPHETS_BIRTHDAY: HolidayObservance = {
  key: 'prophets_birthday',
  names: { en: "The Prophet's Birthday", ar: 'المولد النبوي الشريف' },
  rule: 'moves',
  movesWith: 'hijri',
}

export const ISRA_AND_MIRAJ: HolidayObservance = {
  key: 'isra_and_miraj',
  names: { en: "Isra' and Mi'raj", ar: 'الإسراء والمعراج' },
  rule: 'moves',
  movesWith: 'hijri',
}
