import { Avatar, Badge, StatusBadge } from '../../../src/page/kit'

export const title = 'Badges and avatars'

const PICTURE =
  'data:image/svg+xml,%3Csvg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"%3E%3Cpath fill="teal" d="M0 0h8v8H0z"/%3E%3Ccircle fill="wheat" cx="4" cy="4" r="2"/%3E%3C/svg%3E'

export function Section() {
  return (
    <>
      <div className="flex flex-wrap gap-2">
        <Badge>Neutral</Badge>
        <Badge variant="accent">Accent</Badge>
        <Badge variant="accent">3</Badge>
      </div>
      <div className="flex flex-wrap gap-2">
        <StatusBadge status="info" label="Scheduled" />
        <StatusBadge status="success" label="Accepted" />
        <StatusBadge status="warning" label="No reply yet" />
        <StatusBadge status="danger" label="Declined" />
        <StatusBadge status="neutral" label="Cancelled" />
      </div>
      <div className="flex items-center gap-4">
        <Avatar size="sm" name="Ines Moreau" />
        <Avatar name="Leila Haddad" />
        <Avatar size="lg" name="Oskar Lund" />
        <Avatar size="lg" name="Priya Nair" src={PICTURE} />
        <Avatar size="lg" name="Tomas Varga" src="data:image/png;base64,broken" />
      </div>
    </>
  )
}
