import { lookUp } from '@velto/core'
import { readAt, readString } from '../../../model/readers'
import { containsAny, lowerCase, phrases } from '../../../words/phrases'

/** Each counts anywhere inside a word. */
const LEAVE_TYPE_WORDS = {
  annual: phrases(
    'annual, holiday, vacation, سنوي, annuel, congés payés, anual, vacaciones, jahres, urlaub, yıllık, ежегодн',
  ),
  sick: phrases('sick, مرض, maladie, enfermedad, krank, hastalık, больничн, болезн'),
  unpaid: phrases('unpaid, بدون راتب, sans solde, sin sueldo, unbezahlt, ücretsiz, без сохранения'),
  maternity: phrases('maternity, أمومة, maternité, maternidad, mutterschaft, doğum, декрет, материнств'),
}

/** "ill" names sick leave too, but only as a whole word: it also stands in "will" and "till". */
const ILL = /(?<!\p{L})ill(?!\p{L})/u

const keyOf = (type: unknown) => readString(type, 'key')

function namedTypes(types: readonly unknown[], sentence: string): unknown[] {
  const text = lowerCase(sentence)
  return types.filter(type => {
    const name = lowerCase(readString(type, 'name'))
    if (name.length >= 4 && text.includes(name)) return true
    return containsAny(text, lookUp(LEAVE_TYPE_WORDS)(keyOf(type)) ?? []) || (keyOf(type) === 'sick' && ILL.test(text))
  })
}

/** A sentence that names several types chooses none. */
function namedOr(fallback: unknown, types: readonly unknown[], sentence: string): unknown {
  const named = namedTypes(types, sentence)
  return named.length > 1 ? undefined : (named[0] ?? fallback)
}

export function leaveTypeForRequest(types: readonly unknown[], sentence = ''): unknown {
  const active = types.filter(type => readAt(type, 'isActive') !== false)
  const usual = active.length === 1 ? active[0] : active.find(type => keyOf(type) === 'annual')
  return namedOr(usual, active, sentence)
}

export function leaveTypeForPolicy(types: readonly unknown[], sentence = ''): unknown {
  const sick = types.find(type => keyOf(type) === 'sick')
  return namedOr(sick, types, sentence)
}
