import { useTranslate } from '../i18n'

/** Tells a developer that every server is replaced by one of their own. */
export function DevServerBanner({ origin }: { origin: string }) {
  const t = useTranslate()
  return (
    <p
      role="status"
      className="pointer-events-none fixed inset-x-0 bottom-0 z-(--z-tooltip) mx-auto w-fit rounded-t-md bg-surface px-3 text-2xs text-subtle"
    >
      {t('appMode.windows.devServer', { origin })}
    </p>
  )
}
