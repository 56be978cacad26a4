// The catalog is large: only code that loads on demand may import this file.

export { availableIntents, type IntentAccess } from './catalog/available'
export { findIntent } from './catalog/catalog'
