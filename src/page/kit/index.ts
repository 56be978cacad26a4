export * from './button'
export * from './choice'
export {
  joinClasses,
  mergeRefs,
  APP_ACCENT_CLASSES,
  RECORD_LAYOUT,
  hasClassLike,
  splitLayoutClasses,
  type ControlSize,
} from './cx'
export * from './date-settings'
export * from './field'
export { Input, PasswordInput, SearchInput, Textarea, type InputProps } from './input'
export { isDocumentRtl, isRtlElement } from './direction'
export { isComposing, layerHostOf } from './layers'
export * from './avatar'
export * from './badge'
export * from './card'
export * from './empty-state'
export { iconByName } from './icon-by-name'
export { initialsOf } from './initials'
export { NARROW_SCREEN_QUERY, PHONE_SCREEN_QUERY, useMediaQuery } from './media-query'
export * from './notice'
export * from './skeleton'
export * from './time-input'
export * from './document-page'
export * from './drawer'
export * from './modal'
export * from './figures-strip'
export * from './menu'
export { HeadClock } from './head-clock'
export * from './page-head'
export * from './pagination'
export * from './pill-tabs'
export * from './section-card'
export * from './toast'
export * from './tooltip'
