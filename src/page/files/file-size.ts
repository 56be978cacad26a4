import { useI18n } from '../i18n'

const KIB = 1024
const MIB = KIB * KIB
const GIB = MIB * KIB

const tenths = (value: number) => Math.round(value * 10) / 10

/** The message key of the size's unit, and the size in that unit. */
export function fileSizeParts(bytes: number): [key: string, value: number] {
  if (bytes >= GIB) return ['subscription.unit.gb', tenths(bytes / GIB)]
  if (bytes >= MIB) return ['subscription.unit.mb', tenths(bytes / MIB)]
  return ['subscription.unit.kb', Math.max(1, Math.round(bytes / KIB))]
}

export function useFileSizeText(): (bytes: number) => string {
  const { t } = useI18n()
  return bytes => {
    const [key, value] = fileSizeParts(bytes)
    return t(key, { value })
  }
}
