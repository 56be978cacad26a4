import { useTranslate } from '../i18n'

/** The options of a select over a vocabulary. */
export function LabelOptions<T extends string>({
  values,
  labels,
}: {
  values: readonly T[]
  labels: Record<T, string>
}) {
  const t = useTranslate()
  return values.map(value => (
    <option key={value} value={value}>
      {t(labels[value])}
    </option>
  ))
}
