import { Pin, Plus, Share2, Trash2 } from 'lucide-react'
import { ActionButton, Button, ButtonLink, IconButton, RECORD_LAYOUT } from '../../../src/page/kit'

export const title = 'Buttons'

export function Section() {
  return (
    <>
      {(['primary', 'secondary', 'ghost', 'danger'] as const).map(variant => (
        <div key={variant} className="flex flex-wrap items-center gap-2">
          <Button variant={variant}>Save</Button>
          <Button variant={variant} leadingIcon={<Share2 />}>
            Share
          </Button>
          <Button variant={variant} loading trailingIcon={<Plus />}>
            Busy
          </Button>
          <Button variant={variant} disabled>
            Save
          </Button>
        </div>
      ))}
      <div className="flex flex-wrap items-center gap-2">
        <Button variant="secondary" size="sm">
          Small
        </Button>
        <Button variant="secondary">Middle</Button>
        <Button variant="secondary" size="lg">
          Large
        </Button>
        <Button variant="link">Link</Button>
        <ButtonLink variant="secondary" href="#anchor">
          Anchor
        </ButtonLink>
      </div>
      <div className="flex flex-wrap items-center gap-2">
        <IconButton size="sm" label="Pin" icon={<Pin />} />
        <IconButton size="sm" label="Unpin" icon={<Pin />} aria-pressed />
        <IconButton variant="secondary" label="Pin this" icon={<Pin />} />
        <IconButton variant="primary" label="Add" icon={<Plus />} />
        <IconButton variant="danger" label="Remove" icon={<Trash2 />} />
        <IconButton label="Not now" icon={<Pin />} disabled />
      </div>
      <div className={RECORD_LAYOUT.actionRow}>
        <ActionButton icon="💬" label="Open chat" />
        <ActionButton icon={<Pin />} label="Pin" active />
        <ActionButton icon={<Share2 />} label="Share with everyone" disabled />
      </div>
    </>
  )
}
