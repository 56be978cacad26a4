import { ChevronDown, Ellipsis } from 'lucide-react'
import { useTranslate } from '../../i18n'
import { Button, Menu } from '../../kit'
import { type DrawerActions, partitionActions } from './partition-actions'

export function MoreActionsMenu({ primary, secondary, destructive }: DrawerActions) {
  const t = useTranslate()
  const { menu } = partitionActions(primary, secondary, destructive)
  if (menu.length === 0) return null
  return (
    <Menu
      align="end"
      menuLabel={t('common.moreActions')}
      items={menu.map(({ loading, ...item }) => Object.assign(item, { disabled: Boolean(item.disabled || loading) }))}
      trigger={
        <Button
          variant="secondary"
          size="sm"
          data-drawer-actions="more"
          leadingIcon={<Ellipsis aria-hidden="true" />}
          trailingIcon={<ChevronDown aria-hidden="true" />}
        >
          {t('common.moreActions')}
        </Button>
      }
    />
  )
}
