import { useContext } from 'react'
import { useTranslate } from '../i18n'
import { ToastContext } from '../kit'

/** Returns a function that tells somebody which right the thing that they have pressed needs. */
export function useMissingRight(): (permission: string) => void {
  const t = useTranslate()
  const toasts = useContext(ToastContext)
  return permission => {
    const permissionLabel = t(`company.permissions.label.${permission}`)
    toasts?.show({ variant: 'info', title: t('common.error.noPermission', { permissionLabel }) })
  }
}
