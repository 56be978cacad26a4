import type { ZoneTuple } from './zone-tuple'

export const ANTARCTICA: readonly ZoneTuple[] = [
  ['Antarctica/Casey', 'AQ', 'Casey', 'كاساي'],
  ['Antarctica/Davis', 'AQ', 'Davis', 'دافيز'],
  ['Antarctica/DumontDUrville', 'AQ', "Dumont d'Urville", 'دومون دورفيل'],
  ['Antarctica/Macquarie', 'AU', 'Macquarie Island', 'جزيرة ماكواري'],
  ['Antarctica/Mawson', 'AQ', 'Mawson', 'ماوسون'],
  ['Antarctica/McMurdo', 'AQ', 'McMurdo', 'ماك موردو'],
  ['Antarctica/Palmer', 'AQ', 'Palmer', 'بالمير'],
  ['Antarctica/Rothera', 'AQ', 'Rothera', 'روثيرا'],
  ['Antarctica/Syowa', 'AQ', 'Syowa', 'سايووا'],
  ['Antarctica/Troll', 'AQ', 'Troll', 'ترول'],
  ['Antarctica/Vostok', 'AQ', 'Vostok', 'فوستوك'],
  ['Indian/Kerguelen', 'TF', 'Kerguelen', 'كيرغويلين'],
]
