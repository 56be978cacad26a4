/** The built-in backgrounds, in the picker's order. */
export const BUILT_IN_PICTURES = [
  { id: 'parlo', file: 'backgrounds/parlo.jpg' },
  { id: 'office', file: 'backgrounds/office.jpg' },
  { id: 'manager', file: 'backgrounds/manager.jpg' },
  { id: 'reception', file: 'backgrounds/reception.jpg' },
  { id: 'bright', file: 'backgrounds/bright.jpg' },
  { id: 'brand', file: 'backgrounds/brand.svg' },
] as const

export type BuiltInPictureId = (typeof BUILT_IN_PICTURES)[number]['id']

export type EffectChoice =
  | { kind: 'none' }
  | { kind: 'blur' }
  | { kind: 'picture'; id: BuiltInPictureId }
  | { kind: 'own'; id: string }

export const NO_EFFECT: EffectChoice = { kind: 'none' }

const OWN_PICTURE_ID = /^[\w-]{1,64}$/

const isBuiltInPicture = (id: string): id is BuiltInPictureId => BUILT_IN_PICTURES.some(picture => picture.id === id)

/** The form in which the device choice stores an effect. */
export const effectText = (effect: EffectChoice): string =>
  'id' in effect ? `${effect.kind}:${effect.id}` : effect.kind

export const sameEffect = (a: EffectChoice, b: EffectChoice): boolean => effectText(a) === effectText(b)

/** A person sees themself mirrored, unless a picture behind them would be mirrored too. */
export const replacesBackground = ({ kind }: EffectChoice): boolean => kind === 'picture' || kind === 'own'

/** Whatever names no effect is none. */
export function parseEffect(text: unknown): EffectChoice {
  if (text === 'blur') return { kind: 'blur' }
  if (typeof text !== 'string') return NO_EFFECT
  const [kind, id = ''] = text.split(':')
  if (kind === 'picture' && isBuiltInPicture(id)) return { kind, id }
  if (kind === 'own' && OWN_PICTURE_ID.test(id)) return { kind, id }
  return NO_EFFECT
}
