import { createContext, type ReactNode, useContext, useLayoutEffect, useReducer } from 'react'

const RowsContext = createContext(0)
const AddRowsContext = createContext<(more: number) => void>(() => {})

/** Around lists that stand below each other. Only whoever asks for the number renders again when it changes. */
export function CountRows({ children }: { children: ReactNode }) {
  const [rows, addRows] = useReducer((sum: number, more: number) => sum + more, 0)
  return (
    <AddRowsContext value={addRows}>
      <RowsContext value={rows}>{children}</RowsContext>
    </AddRowsContext>
  )
}

/** How many rows the lists show together. */
export const useRowCount = (): number => useContext(RowsContext)

/** Each list says how many rows it shows. */
export function useShowsRows(rows: number): void {
  const addRows = useContext(AddRowsContext)
  useLayoutEffect(() => {
    addRows(rows)
    return () => addRows(-rows)
  }, [rows, addRows])
}
