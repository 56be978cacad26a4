import { editBetween, type TextEdit } from './mentions'

/** Changes the text as typing does, so that the person can take it back with undo. */
export function typeInto(box: HTMLTextAreaElement, { from, removed, inserted }: TextEdit): void {
  box.focus()
  box.setSelectionRange(from, from + removed)
  if (inserted) document.execCommand('insertText', false, inserted)
  else if (removed) document.execCommand('delete')
}

export function typeOver(box: HTMLTextAreaElement, text: string, start = text.length, end = start): void {
  typeInto(box, editBetween(box.value, text, end))
  box.setSelectionRange(start, end)
}
