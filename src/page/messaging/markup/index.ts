export { inlineText, type InlineNode, type MarkupBlock } from './nodes'
export { parseInline } from './parse-inline'
export { markupToPlainText, oneLine, parseBlocks, plainPreview } from './parse-blocks'
export { markupShortcutOf, toggleMarkup, type MarkupAction } from './toggle-markup'
