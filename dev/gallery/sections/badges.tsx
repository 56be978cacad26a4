import { Avatar, Badge, StatusBadge } from '../../../src/page/kit'
import { say } from '../say'

export const title = 'Badges and avatars'

const PICTURE =
  'data:image/svg+xml,%3Csvg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"%3E%3Cpath fill="teal" d="M0 0h8v8H0z"/%3E%3Ccircle fill="wheat" cx="4" cy="4" r="2"/%3E%3C/svg%3E'

export function Section() {
  return (
    <>
      <div className="flex flex-wrap gap-2">
        <Badge>{say('Neutral', 'محايد')}</Badge>
        <Badge variant="accent">{say('Accent', 'مميز')}</Badge>
        <Badge variant="accent">3</Badge>
      </div>
      <div className="flex flex-wrap gap-2">
        <StatusBadge status="info" label={say('Scheduled', 'مجدول')} />
        <StatusBadge status="success" label={say('Accepted', 'مقبول')} />
        <StatusBadge status="warning" label={say('No reply yet', 'لا رد بعد')} />
        <StatusBadge status="danger" label={say('Declined', 'مرفوض')} />
        <StatusBadge status="neutral" label={say('Cancelled', 'ملغى')} />
      </div>
      <div className="flex items-center gap-4">
        <Avatar size="sm" name="Ines Moreau" />
        <Avatar name={say('Leila Haddad', 'ليلى حداد')} />
        <Avatar size="lg" name="Oskar Lund" />
        <Avatar size="lg" name="Priya Nair" src={PICTURE} />
        <Avatar size="lg" name="Tomas Varga" src="data:image/png;base64,broken" />
      </div>
    </>
  )
}
