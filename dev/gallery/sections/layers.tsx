export const title = 'Layers'
export function Section() {
  return <p>…</p>
}
