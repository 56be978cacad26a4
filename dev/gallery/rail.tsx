import { CalendarDays, MessageCircle } from 'lucide-react'

/** A stand-in for the program's side rail, which stays in use beside every layer. */
export function GalleryRail() {
  return (
    <nav
      data-app-sidebar
      aria-label="Places"
      className="sticky top-0 flex h-screen w-21 shrink-0 flex-col gap-1 bg-surface p-1.5 text-2xs font-medium text-muted"
    >
      {[
        { name: 'Chat', Icon: MessageCircle },
        { name: 'Calendar', Icon: CalendarDays },
      ].map(({ name, Icon }) => (
        <button key={name} className="flex h-14 flex-col items-center justify-center gap-1 rounded-lg hover:bg-hover">
          <Icon aria-hidden size={22} strokeWidth={1.75} />
          {name}
        </button>
      ))}
    </nav>
  )
}
