import type { ReactNode } from 'react'
import { joinClasses } from '../base/classes'
import { DocumentPage } from './document-page'
import { LayerFrame, type LayerProps } from './layer-frame'

const WIDTH = { sm: 'max-w-md', md: 'max-w-2xl', lg: 'max-w-4xl', doc: 'max-w-6xl', xl: 'max-w-7xl' }

export interface DrawerProps extends LayerProps {
  size?: keyof typeof WIDTH
  /** Controls before the close button. */
  headerActions?: ReactNode
  /** Uses the title only as the accessible name, for content that has its own heading. */
  titleHidden?: boolean
}

/** A panel over the full height of the end edge. */
export function Drawer({ size = 'md', ...props }: DrawerProps) {
  return (
    <LayerFrame
      {...props}
      kind="drawer"
      layerClass="justify-end"
      panelClass={joinClasses(
        'h-full rounded-s-2xl bg-surface-raised transition-[translate]',
        'starting:translate-x-(--drawer-offscreen) data-closing:translate-x-(--drawer-offscreen)',
        WIDTH[size],
      )}
      headerClass="border-b ps-6 pe-3.5"
      titleClass="text-sm font-medium text-muted"
      bodyClass="p-6"
    />
  )
}

export interface AdaptiveDrawerProps extends DrawerProps {
  title: string
  presentation?: 'page' | 'panel'
}

/** The same content as a side panel or, for a record that is read like a document, as a page. */
export function AdaptiveDrawer({ presentation, ...props }: AdaptiveDrawerProps) {
  if ((presentation ?? (props.size === 'doc' ? 'page' : 'panel')) === 'panel') return <Drawer {...props} />
  const { size: _, ...page } = props
  return <DocumentPage {...page} />
}
