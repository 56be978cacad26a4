export * from '@velto/i18n/date-display'
export * from './days'
export * from './typed'
export * from './zones'
