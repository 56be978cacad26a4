import { kept } from '../kept/store'

/** The notes that this page is recording or writing now. A change of account empties it, which ends their uploads. */
export const takenHere = kept(false)
