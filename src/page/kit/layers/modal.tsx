import { joinClasses } from '../base/classes'
import { Button } from '../controls/button'
import { LayerFrame, type LayerProps } from './layer-frame'

const WIDTH = { sm: 'max-w-96', md: 'max-w-lg', lg: 'max-w-3xl', xl: 'max-w-5xl' }

export interface ModalProps extends LayerProps {
  size?: keyof typeof WIDTH
  /** Puts a button before those of the footer that only closes the dialog. */
  cancelLabel?: string
}

/** A dialog in the middle of the content; on a phone a sheet from the bottom edge or over the whole height. */
export function Modal({ size = 'md', cancelLabel, ...props }: ModalProps) {
  return (
    <LayerFrame
      {...props}
      kind="modal"
      footer={
        cancelLabel ? (
          <>
            <Button variant="secondary" onClick={props.onClose}>
              {cancelLabel}
            </Button>
            {props.footer}
          </>
        ) : (
          props.footer
        )
      }
      layerClass="items-end justify-center sm:items-center"
      panelClass={joinClasses(
        'max-h-full bg-surface-float transition-[opacity,translate,scale] sm:m-4 sm:h-auto sm:max-h-[85vh] sm:rounded-2xl',
        'starting:translate-y-2 starting:scale-97 starting:opacity-0',
        'data-closing:translate-y-1 data-closing:scale-98 data-closing:opacity-0',
        size === 'sm' ? 'rounded-t-2xl' : 'h-full',
        WIDTH[size],
      )}
      headerClass="ps-5 pe-3"
      titleClass="text-lg tracking-(--tracking-tight)"
      bodyClass="px-5 pt-1 pb-5"
    />
  )
}
