import {
  BedDouble,
  BellRing,
  BookUser,
  Boxes,
  Briefcase,
  BriefcaseBusiness,
  CalendarCheck,
  CarFront,
  ChartColumn,
  CheckSquare,
  Circle,
  ClipboardList,
  Factory,
  FolderKanban,
  Handshake,
  Landmark,
  LayoutGrid,
  Mail,
  Megaphone,
  Plane,
  Presentation,
  ReceiptText,
  ScanBarcode,
  Truck,
  Users,
  type LucideIcon,
} from 'lucide-react'

/** The icons that go by name: those of the platform's apps. The whole set would outweigh the page's own code. */
const NAMED: Record<string, LucideIcon> = {
  BedDouble,
  BellRing,
  BookUser,
  Boxes,
  Briefcase,
  BriefcaseBusiness,
  CalendarCheck,
  CarFront,
  ChartColumn,
  CheckSquare,
  Circle,
  ClipboardList,
  Factory,
  FolderKanban,
  Handshake,
  Landmark,
  LayoutGrid,
  Mail,
  Megaphone,
  Plane,
  Presentation,
  ReceiptText,
  ScanBarcode,
  Truck,
  Users,
}

export function iconByName(name: string, fallback: LucideIcon = LayoutGrid): LucideIcon {
  const key = name
    .split('-')
    .map(part => part.charAt(0).toUpperCase() + part.slice(1))
    .join('')
  return Object.hasOwn(NAMED, key) ? (NAMED[key] ?? fallback) : fallback
}
