import { Pin, Plus, Share2, Trash2 } from 'lucide-react'
import { ActionButton, Button, ButtonLink, IconButton, RECORD_LAYOUT } from '../../../src/page/kit'
import { say } from '../say'

export const title = 'Buttons'

export function Section() {
  return (
    <>
      {(['primary', 'secondary', 'ghost', 'danger'] as const).map(variant => (
        <div key={variant} className="flex flex-wrap items-center gap-2">
          <Button variant={variant}>{say('Save', 'حفظ')}</Button>
          <Button variant={variant} leadingIcon={<Share2 />}>
            {say('Share', 'مشاركة')}
          </Button>
          <Button variant={variant} loading trailingIcon={<Plus />}>
            {say('Busy', 'جارٍ الحفظ')}
          </Button>
          <Button variant={variant} disabled>
            {say('Save', 'حفظ')}
          </Button>
        </div>
      ))}
      <div className="flex flex-wrap items-center gap-2">
        <Button variant="secondary" size="sm">
          {say('Small', 'صغير')}
        </Button>
        <Button variant="secondary">{say('Middle', 'متوسط')}</Button>
        <Button variant="secondary" size="lg">
          {say('Large', 'كبير')}
        </Button>
        <Button variant="link">{say('Link', 'رابط')}</Button>
        <ButtonLink variant="secondary" href="#anchor">
          {say('Anchor', 'عنوان')}
        </ButtonLink>
      </div>
      <div className="flex flex-wrap items-center gap-2">
        <IconButton size="sm" label={say('Pin', 'تثبيت')} icon={<Pin />} />
        <IconButton size="sm" label={say('Unpin', 'إلغاء التثبيت')} icon={<Pin />} aria-pressed />
        <IconButton variant="secondary" label={say('Pin this', 'تثبيت هذا')} icon={<Pin />} />
        <IconButton variant="primary" label={say('Add', 'إضافة')} icon={<Plus />} />
        <IconButton variant="danger" label={say('Remove', 'إزالة')} icon={<Trash2 />} />
        <IconButton label={say('Not now', 'ليس الآن')} icon={<Pin />} disabled />
      </div>
      <div className={RECORD_LAYOUT.actionRow}>
        <ActionButton icon="💬" label={say('Open chat', 'فتح الدردشة')} />
        <ActionButton icon={<Pin />} label={say('Pin', 'تثبيت')} active />
        <ActionButton icon={<Share2 />} label={say('Share with everyone', 'مشاركة مع الجميع')} disabled />
      </div>
    </>
  )
}
