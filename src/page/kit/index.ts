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
