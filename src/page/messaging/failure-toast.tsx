import { type RefCallback, useCallback, useContext } from 'react'
import { Link } from 'react-router'
import { useTranslate } from '../i18n'
import { buttonClasses, ToastContext } from '../kit'

/** What a toast needs to point at a conversation, of whatever kind. */
export interface NamedConversation {
  name: string
  /** The address that opens it. */
  route: string
}

/** The mounted composers and their draft keys. One conversation can have several: in the drawer and beside a call. */
const composers = new Map<HTMLElement, string>()
/** By draft key, closes the toast that is shown for it. */
const closers = new Map<string, () => void>()

const isInSight = (draftKey: string): boolean =>
  [...composers].some(([element, key]) => key === draftKey && element.checkVisibility() && !element.closest('[inert]'))

function closeToast(draftKey: string): void {
  closers.get(draftKey)?.()
  closers.delete(draftKey)
}

/** A ref for the composer's frame. While it is in sight, failures show in place and need no toast. */
export function useComposerInSight(draftKey: string): RefCallback<HTMLElement> {
  return useCallback(
    element => {
      if (!element) return
      composers.set(element, draftKey)
      closeToast(draftKey)
      return () => void composers.delete(element)
    },
    [draftKey],
  )
}

function Failure({ textKey, route, onOpen }: { textKey: string; route: string; onOpen: () => void }) {
  const t = useTranslate()
  return (
    <>
      <p className="mb-1">{t(textKey)}</p>
      <Link to={route} onClick={onOpen} className={buttonClasses({ variant: 'link' })}>
        {t('meetings.chat.notSent.open')}
      </Link>
    </>
  )
}

/**
 * Returns a function that passes a request through. If it fails after the user has left the conversation or thread, a
 * toast says so until it is dismissed or they return.
 */
export function useFailureToast(draftKey: string, { name, route }: NamedConversation) {
  const toasts = useContext(ToastContext)
  return useCallback(
    <T,>(request: Promise<T>, failureKey: string): Promise<T> =>
      request.catch((error: unknown) => {
        if (toasts && !isInSight(draftKey)) {
          closeToast(draftKey)
          const id = toasts.show({
            variant: 'danger',
            title: <bdi>{name}</bdi>,
            description: <Failure textKey={failureKey} route={route} onOpen={() => closeToast(draftKey)} />,
            duration: 0,
          })
          closers.set(draftKey, () => toasts.dismiss(id))
        }
        throw error
      }),
    [draftKey, name, route, toasts],
  )
}
