export type ControlSize = 'sm' | 'md' | 'lg'

export const CONTROL_HEIGHT: Record<ControlSize, string> = {
  sm: 'h-(--control-height-sm)',
  md: 'h-(--control-height-md)',
  lg: 'h-(--control-height-lg)',
}

/** Classes for a control's selected, hover and focus states. */
export const APP_ACCENT_CLASSES = {
  chip: 'bg-emphasis text-on-emphasis',
  hover: 'not-disabled:hover:border-accent not-disabled:hover:bg-accent-tint not-disabled:hover:text-accent-strong',
  // Important, as a chosen control has a shadow of its own.
  focus: 'outline-hidden focus-visible:shadow-focus!',
  open: 'border-accent bg-accent-tint text-accent-strong',
}

export const CARD_SURFACE =
  'rounded-(--card-radius) [border:var(--card-border)] bg-(--card-background) [box-shadow:var(--card-shadow)] [backdrop-filter:var(--card-blur)]'

export const RECORD_LAYOUT = {
  gap: 'gap-(--record-gap)',
  chip: 'h-(--record-chip-height)',
  actionRow: 'grid auto-rows-fr grid-cols-[repeat(auto-fill,minmax(var(--record-action-width),1fr))] gap-2',
  actionTile: 'size-full min-h-(--record-action-height)',
  actionIcon: 'size-(--record-action-icon)',
  menuIcon: 'size-(--record-menu-icon)',
}
