import { Ellipsis } from 'lucide-react'
import { ActionButton, Menu, type MenuItem } from '../../kit'

export interface MoreMenuProps {
  label: string
  menuLabel: string
  items: MenuItem[]
}

/** The last tile of an action row. The kit's menu floats above the page, so no scrolling ancestor clips it. */
export function MoreMenu({ label, menuLabel, items }: MoreMenuProps) {
  return (
    <Menu
      align="end"
      menuLabel={menuLabel}
      items={items.toSorted((a, b) => Number(!!a.danger) - Number(!!b.danger))}
      trigger={
        <ActionButton
          icon={<Ellipsis />}
          label={label}
          className="aria-expanded:border-accent aria-expanded:bg-accent-tint aria-expanded:text-accent-strong"
        />
      }
    />
  )
}
