import { discardKept } from './store'

let owner: string | null = null
/** Set from the moment the owner has gone until somebody enters. */
let absence: Promise<void> | undefined
let endAbsence: (() => void) | undefined

/** Hands what is kept to the account that has entered. What another account left is discarded. */
export function claimKept(account: string): void {
  if (account !== owner) discardKept()
  owner = account
  endAbsence?.()
  absence = undefined
}

/** The account that entered last. */
export const keptOwner = (): string | null => owner

/** The account has gone. Whose session comes next is not known before `claimKept`. */
export function disownKept(): void {
  absence ??= new Promise(resolve => (endAbsence = resolve))
}

/** Work that sends by itself waits for this, then looks whether it has been discarded. */
export const untilClaimed = async (): Promise<void> => absence
