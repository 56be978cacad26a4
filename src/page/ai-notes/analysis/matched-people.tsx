import { useQuery } from '@tanstack/react-query'
import { Link } from 'react-router'
import { contactPath } from '../../routes/links'
import { useCan } from '../../session'
import { TEXT_LINK } from '../note/parts'
import { peopleMatchQuery } from '../queries'

/** Each name costs a request. */
const MOST_NAMES = 12

export function MatchedPeople({ names }: { names: string[] }) {
  return (
    <ul className="flex flex-wrap gap-x-5 gap-y-1">
      {[...new Set(names)].slice(0, MOST_NAMES).map(name => (
        <li key={name} dir="auto" className="wrap-anywhere">
          <MatchedName name={name} />
        </li>
      ))}
    </ul>
  )
}

function MatchedName({ name }: { name: string }) {
  const { data } = useQuery({ ...peopleMatchQuery(name), enabled: useCan('contacts.book.read') })
  const [contact, another] = data?.items ?? []
  if (!contact || another) return <span data-note-person="text">{name}</span>
  return (
    <Link data-note-person="matched" to={contactPath(contact.id)} className={TEXT_LINK}>
      {name}
    </Link>
  )
}
