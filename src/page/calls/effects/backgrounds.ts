import { ignoreFailure } from '../../log'
import { BUILT_IN_PICTURES, type BuiltInPictureId, type EffectChoice } from '../../media'
import { ownPicture } from './own-pictures'
import type { Size } from './rules'

export const CALL_EFFECTS_BASE = '/call-effects/'

const WATERMARK_FILE = 'velto-watermark.png'

export interface Picture extends Size {
  image: CanvasImageSource
}

export type ResolvedBackground = { kind: 'blur' } | ({ kind: 'image'; mark: Picture | null } & Picture)

export const pictureUrl = (id: BuiltInPictureId): string =>
  CALL_EFFECTS_BASE + BUILT_IN_PICTURES.find(picture => picture.id === id)!.file

/** An SVG may report no size of its own. */
async function loadPicture(src: string, otherwise: Size): Promise<Picture> {
  const image = Object.assign(new Image(), { src })
  await image.decode()
  return { image, w: image.naturalWidth || otherwise.w, h: image.naturalHeight || otherwise.h }
}

let watermark: Promise<Picture | null> | null = null

const loadWatermark = () =>
  (watermark ??= loadPicture(CALL_EFFECTS_BASE + WATERMARK_FILE, { w: 600, h: 226 }).catch((error: unknown) => {
    ignoreFailure('loading the watermark')(error)
    return (watermark = null)
  }))

export async function resolveBackground(effect: EffectChoice, owner: string): Promise<ResolvedBackground> {
  if (effect.kind === 'blur') return effect
  if (effect.kind === 'picture') {
    const [picture, mark] = await Promise.all([
      loadPicture(pictureUrl(effect.id), { w: 1920, h: 1080 }),
      loadWatermark(),
    ])
    return { kind: 'image', ...picture, mark }
  }
  const stored = effect.kind === 'own' && (await ownPicture(owner, effect.id))
  if (!stored) throw new Error('unavailable')
  const image = await createImageBitmap(stored)
  return { kind: 'image', image, w: image.width, h: image.height, mark: null }
}
