import { LOCALES, type LanguageCode } from '@velto/i18n'
import { Select, type SelectProps } from '../kit'
import { useI18n } from './context'

interface LanguageSelectProps extends Omit<SelectProps, 'value' | 'onChange'> {
  onChoose: (code: LanguageCode) => void
}

/** Lists the languages under their native names, with the current one selected. */
export function LanguageSelect({ onChoose, ...rest }: LanguageSelectProps) {
  const { locale } = useI18n()
  return (
    <Select {...rest} value={locale} onChange={event => onChoose(event.target.value as LanguageCode)}>
      {LOCALES.map(({ code, nativeName }) => (
        <option key={code} value={code}>
          {nativeName}
        </option>
      ))}
    </Select>
  )
}
