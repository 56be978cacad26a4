import { LayoutGrid, type LucideIcon } from 'lucide-react'
import * as appIcons from './app-icons'

const NAMED: Record<string, LucideIcon> = appIcons

export function iconByName(name: string, fallback: LucideIcon = LayoutGrid): LucideIcon {
  const key = name
    .split('-')
    .map(part => part.charAt(0).toUpperCase() + part.slice(1))
    .join('')
  return Object.hasOwn(NAMED, key) ? (NAMED[key] ?? fallback) : fallback
}
