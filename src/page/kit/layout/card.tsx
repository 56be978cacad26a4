import type { ComponentProps, ReactNode } from 'react'
import { joinClasses } from '../base/classes'
import { CARD_SURFACE } from '../base/styles'

export interface CardProps extends Omit<ComponentProps<'div'>, 'title'> {
  padded?: boolean
  title?: ReactNode
}

export function Card({ padded = true, title, className, children, ...rest }: CardProps) {
  return (
    <div {...rest} className={joinClasses('min-w-0', CARD_SURFACE, padded && 'p-(--card-padding)', className)}>
      {title != null && title !== '' && (
        <h3 className={padded ? 'mb-3' : 'px-(--card-padding) pt-(--card-padding) pb-3'}>{title}</h3>
      )}
      {children}
    </div>
  )
}
