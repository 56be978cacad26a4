import { lazy, type MouseEvent, type ReactNode, Suspense, useState } from 'react'
import { Link } from 'react-router'
import { joinClasses } from '../../kit'
import { notePath } from '../../routes/links'
import { useNotesAccess } from '../access'

const LazyNoteDialog = lazy(async () => ({ default: (await import('./note-dialog')).NoteDialog }))

interface NoteLinkProps {
  id: string
  className?: string
  onOpen?: () => void
  children: ReactNode
}

/** Leads to a note on the notes screen. Where that screen is out of reach, it opens the note in place. */
export function NoteLink({ id, className, onOpen, children }: NoteLinkProps) {
  const { door } = useNotesAccess()
  const [open, setOpen] = useState(false)

  function onClick(event: MouseEvent) {
    // A call covers the screens, so the note would open unseen beneath it.
    if (door !== 'meetings' || event.currentTarget.closest('[data-stage]')) {
      event.preventDefault()
      setOpen(true)
    }
    onOpen?.()
  }

  return (
    <>
      {door === 'meetings' ? (
        <Link to={notePath(id)} className={className} onClick={onClick}>
          {children}
        </Link>
      ) : (
        <button type="button" className={joinClasses('max-w-full text-start', className)} onClick={onClick}>
          {children}
        </button>
      )}
      {open && (
        <Suspense>
          <LazyNoteDialog id={id} onClose={() => setOpen(false)} />
        </Suspense>
      )}
    </>
  )
}
