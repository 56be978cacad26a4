import { LoaderCircle } from 'lucide-react'

export function FullPageSpinner({ label }: { label: string }) {
  return (
    <div role="status" className="flex h-full min-h-40 flex-1 items-center justify-center text-subtle">
      <LoaderCircle aria-hidden="true" className="size-6 animate-spin motion-reduce:animate-none" />
      <span className="sr-only">{label}</span>
    </div>
  )
}
