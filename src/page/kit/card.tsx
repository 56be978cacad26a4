import type { ComponentProps, ReactNode } from 'react'
import { joinClasses } from './cx'

export interface CardProps extends Omit<ComponentProps<'div'>, 'title'> {
  padded?: boolean
  title?: ReactNode
}

export function Card({ padded = true, title, className, children, ...rest }: CardProps) {
  return (
    <div
      {...rest}
      className={joinClasses(
        'min-w-0 rounded-(--card-radius) [border:var(--card-border)] bg-(--card-background) [box-shadow:var(--card-shadow)] [backdrop-filter:var(--card-blur)]',
        padded && 'p-(--card-padding)',
        className,
      )}
    >
      {title != null && title !== '' && (
        <h3 className={padded ? 'mb-3' : 'px-(--card-padding) pt-(--card-padding) pb-3'}>{title}</h3>
      )}
      {children}
    </div>
  )
}
