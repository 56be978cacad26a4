import { useState } from 'react'
import { joinClasses } from '../base/classes'
import { initialsOf } from './initials'

const SIZE = {
  sm: 'size-7 text-2xs',
  md: 'size-9 text-sm',
  lg: 'size-12 text-lg',
}

export interface AvatarProps {
  name: string
  src?: string | null
  size?: keyof typeof SIZE
  className?: string
}

export function Avatar({ name, src, size = 'md', className }: AvatarProps) {
  const [failed, setFailed] = useState(false)
  return (
    <span
      role="img"
      aria-label={name}
      className={joinClasses(
        'inline-flex shrink-0 items-center justify-center overflow-hidden rounded-full bg-emphasis bg-(image:--avatar-gradient) leading-none font-semibold text-on-emphasis select-none',
        SIZE[size],
        className,
      )}
    >
      {src && !failed ? (
        <img src={src} alt="" className="size-full object-cover" onError={() => setFailed(true)} />
      ) : (
        <span aria-hidden="true">{initialsOf(name)}</span>
      )}
    </span>
  )
}
