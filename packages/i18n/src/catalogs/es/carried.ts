export const files = import.meta.glob<object>('./carried/*.json', { eager: true, import: 'default' })
