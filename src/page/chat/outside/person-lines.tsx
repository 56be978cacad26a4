import type { ExternalPerson } from '@velto/api-client'
import { nameOf } from './records'

/** A name above its address. Anybody can choose any name, so the address is never cut short. */
export const PersonLines = ({ person, strong = false }: { person: ExternalPerson; strong?: boolean }) => (
  <span className="flex min-w-0 flex-col items-start wrap-anywhere">
    <bdi className={strong ? 'font-semibold' : undefined}>{nameOf(person)}</bdi>
    <bdi className="text-xs font-normal text-muted">{person.email}</bdi>
  </span>
)
