export const files = import.meta.glob<object>('./de/*.json', { eager: true, import: 'default' })
