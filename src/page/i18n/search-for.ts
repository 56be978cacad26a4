/** Whether a text holds what the person looks for. Every text does until they look for something. */
export function searchFor(query: string, locale: string): (text: string) => boolean {
  const wanted = query.trim().toLocaleLowerCase(locale)
  return text => !wanted || text.toLocaleLowerCase(locale).includes(wanted)
}
