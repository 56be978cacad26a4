import { usePeopleDirectory } from '../../company'
import { Select, type SelectProps } from '../../kit'
import { NO_VALUE } from './pieces'

/** One of the company's people, or nobody: the empty value. */
export function PersonSelect({ nobodyLabel, ...select }: SelectProps & { value: string; nobodyLabel: string }) {
  const directory = usePeopleDirectory()
  return (
    <Select {...select}>
      <option value="">{nobodyLabel}</option>
      {/* Without an option of their own, somebody the directory doesn't know would be shown as nobody. */}
      {select.value && directory.name(select.value) === undefined && <option value={select.value}>{NO_VALUE}</option>}
      {directory.people.map(({ id, name }) => (
        <option key={id} value={id}>
          {name}
        </option>
      ))}
    </Select>
  )
}
