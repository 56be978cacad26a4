import { Ban, Droplets, ImagePlus, X } from 'lucide-react'
import { type ComponentProps, useEffect, useRef, useState } from 'react'
import { useTranslate } from '../../i18n'
import { joinClasses, Notice, Spinner, WaitLine } from '../../kit'
import {
  BUILT_IN_PICTURES,
  type BuiltInPictureId,
  type EffectChoice,
  NO_EFFECT,
  parseEffect,
  sameEffect,
} from '../../media'
import { pictureUrl } from './backgrounds'
import {
  addOwnPicture,
  BackgroundRefusal,
  hasPictureDatabase,
  listOwnPictures,
  type OwnThumb,
  removeOwnPicture,
} from './own-pictures'

const PICTURE_LABEL_KEYS: Record<BuiltInPictureId, string> = {
  parlo: 'meetings.call.effects.pictures.parlo',
  office: 'meetings.call.effects.pictures.office',
  manager: 'meetings.call.effects.pictures.manager',
  reception: 'meetings.call.effects.pictures.reception',
  bright: 'meetings.call.effects.pictures.bright',
  brand: 'meetings.call.effects.pictures.brand',
}

const ADD_REFUSAL_KEYS: Record<BackgroundRefusal['reason'], string> = {
  unavailable: 'meetings.call.effects.addRefused.unavailable',
  notImage: 'meetings.call.effects.addRefused.notImage',
  tooLarge: 'meetings.call.effects.addRefused.tooLarge',
  full: 'meetings.call.effects.addRefused.full',
}

interface EffectsPickerProps {
  /** As `effectText` writes it. */
  effect: string
  /** Whose own pictures are shown. */
  owner: string
  onChange: (effect: EffectChoice) => void
  busy?: boolean
  problem?: string | null
}

export function EffectsPicker({ effect, owner, onChange, busy = false, problem = null }: EffectsPickerProps) {
  const t = useTranslate()
  const [pictures, setPictures] = useState<OwnThumb[]>([])
  const [adding, setAdding] = useState(false)
  const [refusalKey, setRefusalKey] = useState<string | null>(null)
  const fileInput = useRef<HTMLInputElement>(null)
  const canKeep = hasPictureDatabase()
  const isChosen = (choice: EffectChoice) => sameEffect(choice, parseEffect(effect))
  const picks = (choice: EffectChoice) => ({ 'aria-pressed': isChosen(choice), onClick: () => onChange(choice) })

  useEffect(() => {
    let current = true
    void listOwnPictures(owner).then(listed => current && setPictures(listed))
    return () => {
      current = false
    }
  }, [owner])

  async function add(input: HTMLInputElement) {
    const file = input.files?.[0]
    if (!file) return
    setAdding(true)
    setRefusalKey(null)
    try {
      const id = await addOwnPicture(owner, file)
      setPictures(await listOwnPictures(owner))
      onChange({ kind: 'own', id })
    } catch (error) {
      setRefusalKey(ADD_REFUSAL_KEYS[error instanceof BackgroundRefusal ? error.reason : 'unavailable'])
    }
    setAdding(false)
    input.value = ''
  }

  async function remove(id: string) {
    await removeOwnPicture(owner, id)
    setPictures(await listOwnPictures(owner))
    if (isChosen({ kind: 'own', id })) onChange(NO_EFFECT)
  }

  return (
    <section aria-label={t('meetings.call.effects.title')} className="@container flex flex-col gap-3">
      {problem && <Notice variant="warning">{problem}</Notice>}
      {/* Seen below the pictures, so that they don't move away from under the pointer. */}
      {busy && <WaitLine className="order-last">{t('meetings.call.effects.preparing')}</WaitLine>}
      <div className="grid grid-cols-3 gap-2 @md:grid-cols-5 @3xl:grid-cols-9 @6xl:grid-cols-12">
        <Tile {...picks(NO_EFFECT)}>
          <Ban aria-hidden="true" />
          {t('meetings.call.effects.none')}
        </Tile>
        <Tile {...picks({ kind: 'blur' })}>
          <Droplets aria-hidden="true" />
          {t('meetings.call.effects.blur')}
        </Tile>
        {BUILT_IN_PICTURES.map(({ id }) => (
          <PictureTile
            key={id}
            label={t(PICTURE_LABEL_KEYS[id])}
            src={pictureUrl(id)}
            {...picks({ kind: 'picture', id })}
          />
        ))}
        {pictures.map(({ id, thumb }, at) => {
          const name = t('meetings.call.effects.ownPicture', { number: at + 1 })
          const removeLabel = t('meetings.call.effects.remove', { name })
          return (
            <div key={id} className="relative">
              <PictureTile label={name} src={thumb} {...picks({ kind: 'own', id })} />
              <button
                type="button"
                aria-label={removeLabel}
                title={removeLabel}
                onClick={() => void remove(id)}
                className="absolute end-1 top-1 flex size-6 items-center justify-center rounded-sm bg-stage-label hover:bg-stage-leave"
              >
                <X aria-hidden="true" className="size-3.5" />
              </button>
            </div>
          )
        })}
        {canKeep && (
          <Tile disabled={adding} onClick={() => fileInput.current?.click()}>
            {adding ? <Spinner /> : <ImagePlus aria-hidden="true" />}
            {t('meetings.call.effects.add')}
          </Tile>
        )}
      </div>
      <input ref={fileInput} type="file" accept="image/*" hidden onChange={event => void add(event.target)} />
      {refusalKey && <Notice variant="danger">{t(refusalKey)}</Notice>}
      <div className="flex flex-wrap gap-1 text-xs text-muted">
        <p>{t(canKeep ? 'meetings.call.effects.ownNote' : ADD_REFUSAL_KEYS.unavailable)}</p>
        <p>{t('meetings.call.effects.privacy')}</p>
      </div>
    </section>
  )
}

const Tile = ({ className, ...rest }: ComponentProps<'button'>) => (
  <button
    {...rest}
    type="button"
    className={joinClasses(
      'relative flex aspect-video w-full flex-col items-center justify-center gap-0.5 overflow-hidden rounded-md bg-stage-control text-2xs font-medium hover:bg-stage-control-hover [&>svg]:size-4',
      'after:absolute after:inset-0 after:rounded-md aria-pressed:after:inset-ring-3 aria-pressed:after:inset-ring-accent',
      className,
    )}
  />
)

const PictureTile = ({ label, src, ...rest }: ComponentProps<'button'> & { label: string; src: string }) => (
  <Tile {...rest} aria-label={label} title={label} className="hover:brightness-110">
    <img src={src} alt="" draggable={false} className="size-full object-cover" />
  </Tile>
)
