/** Capital and small letters are one, and so are the four letters i of Turkish, whichever of them a keyboard has. */
const folded = (text: string): string => text.toLowerCase().replaceAll('\u0307', '').replaceAll('ı', 'i')

/** Whether a text holds what the person looks for. Every text does until they look for something. */
export function searchFor(query: string): (text: string) => boolean {
  const wanted = folded(query.trim())
  return text => folded(text).includes(wanted)
}
