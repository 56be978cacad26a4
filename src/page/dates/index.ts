export * from '@velto/i18n/date-display'
