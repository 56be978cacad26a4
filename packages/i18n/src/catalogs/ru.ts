export const files = import.meta.glob<object>('./ru/*.json', { eager: true, import: 'default' })
