import { Copy, Printer, Trash2 } from 'lucide-react'
import { useContext, useEffect, useRef, useState } from 'react'
import { createPortal } from 'react-dom'
import {
  AdaptiveDrawer,
  Button,
  DocumentPaperContext,
  Drawer,
  IconButton,
  Input,
  Menu,
  Modal,
} from '../../../src/page/kit'
import { say } from '../say'

export const title = 'Dialogs, side panels and document pages'

type Layer = 'small' | 'large' | 'long' | 'panel' | 'inner' | 'page' | 'next'

function Aside() {
  const paper = useContext(DocumentPaperContext)
  const register = paper?.register
  useEffect(() => register?.(), [register])
  return paper?.element && createPortal(<p className="text-muted">Two people can read this.</p>, paper.element)
}

export function Section() {
  const [open, setOpen] = useState<Layer[]>([])
  const field = useRef<HTMLInputElement>(null)
  const show = (layer: Layer) => () => setOpen(list => [...list, layer])
  const layer = (name: Layer) => ({
    open: open.includes(name),
    onClose: () => setOpen(list => list.filter(other => other !== name)),
    closeLabel: say('Close', 'إغلاق'),
  })
  const names: [Layer, string][] = [
    ['small', 'Small dialog'],
    ['large', 'Large dialog'],
    ['long', 'Long text'],
    ['panel', 'Side panel'],
    ['page', 'Document page'],
  ]
  return (
    <div className="flex flex-wrap gap-2">
      {names.map(([name, label]) => (
        <Button key={name} variant="secondary" onClick={show(name)}>
          {label}
        </Button>
      ))}

      <Modal
        {...layer('small')}
        size="sm"
        title={say('Cancel the meeting?', 'إلغاء الاجتماع؟')}
        description={say('Everyone invited gets a message.', 'يصل إشعار إلى كل المدعوين.')}
        cancelLabel={say('Keep it', 'إبقاء')}
        footer={
          <Button variant="danger" onClick={() => setOpen(['next'])}>
            {say('Cancel meeting', 'إلغاء الاجتماع')}
          </Button>
        }
      >
        {say('Autumn launch review, 14:30', 'مراجعة إطلاق الخريف، 14:30')}
      </Modal>

      <Modal {...layer('next')} size="sm" title="The meeting is cancelled" initialFocusRef={field}>
        <Input ref={field} aria-label="Tell them why" placeholder="Tell them why" />
      </Modal>

      <Modal {...layer('large')} size="lg" title="Members">
        <Input aria-label="Name" />
      </Modal>

      <Modal {...layer('long')} title="Terms">
        {Array.from({ length: 40 }, (_, at) => (
          <p key={at}>Line {at + 1} of a text that is longer than the window is high.</p>
        ))}
      </Modal>

      <Drawer
        {...layer('panel')}
        size="sm"
        title={say('Launch plan, second round', 'خطة الإطلاق، الجولة الثانية')}
        headerActions={<IconButton size="sm" label="Print" icon={<Printer />} />}
        footer={<Button onClick={show('inner')}>{say('Share', 'مشاركة')}</Button>}
      >
        <p className="mb-3">{say('The range goes live on 2 November.', 'تنطلق المجموعة في 2 نوفمبر.')}</p>
        <Menu
          menuLabel="Note actions"
          trigger={<Button variant="secondary">Actions</Button>}
          items={[
            { key: 'copy', label: 'Copy', icon: <Copy />, onSelect: () => {} },
            { key: 'delete', label: 'Delete', icon: <Trash2 />, danger: true, onSelect: show('inner') },
          ]}
        />
      </Drawer>

      <Modal {...layer('inner')} title="Share the note">
        <Input aria-label="With whom" />
      </Modal>

      <AdaptiveDrawer
        {...layer('page')}
        size="doc"
        title="Glaze review"
        description="6 October 2026"
        headerActions={<Button size="sm">Share</Button>}
        footer={<Button variant="secondary">Print</Button>}
      >
        <Aside />
        The blue needs the slow ramp. Sage stays as it is.
      </AdaptiveDrawer>
    </div>
  )
}
