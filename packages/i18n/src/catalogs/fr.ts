export const files = import.meta.glob<object>('./fr/*.json', { eager: true, import: 'default' })
