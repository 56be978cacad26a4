import { CalendarX2, Copy, Ellipsis, Printer, Share2 } from 'lucide-react'
import { useState } from 'react'
import { Button, IconButton, Menu, type MenuItem, Tooltip } from '../../../src/page/kit'
import { say } from '../say'

export const title = 'Menu and tooltip'

export function Section() {
  const [chosen, setChosen] = useState('')
  const item = (key: string, label: string, rest: Partial<MenuItem>): MenuItem => ({
    key,
    label,
    onSelect: () => setChosen(key),
    ...rest,
  })
  const items = [
    item('share', say('Share', 'مشاركة'), { icon: <Share2 /> }),
    item('copy', say('Copy', 'نسخ'), { icon: <Copy /> }),
    item('print', say('Print', 'طباعة'), { icon: <Printer />, disabled: true }),
    item('cancel', say('Cancel meeting', 'إلغاء الاجتماع'), { icon: <CalendarX2 />, danger: true }),
  ]
  const sides = ['top', 'bottom', 'start', 'end'] as const
  return (
    <>
      <div className="flex items-center gap-2">
        <Menu
          menuLabel="Meeting"
          trigger={<Button variant="secondary">{say('Actions', 'إجراءات')}</Button>}
          items={items}
        />
        <Menu
          menuLabel="More"
          align="end"
          trigger={<IconButton label={say('More', 'المزيد')} icon={<Ellipsis />} />}
          items={items}
        />
        <Menu
          menuLabel="Nothing to do"
          trigger={<Button variant="ghost">{say('All off', 'معطل')}</Button>}
          items={items.map(entry => Object.assign({}, entry, { disabled: true }))}
        />
        <output className="text-sm text-muted">{chosen}</output>
      </div>
      <div className="flex flex-wrap gap-2">
        {sides.map(side => (
          <Tooltip key={side} side={side} content={say('Raise hand', 'ارفع يدك')}>
            <Button variant="secondary" size="sm">
              {side}
            </Button>
          </Tooltip>
        ))}
      </div>
    </>
  )
}
