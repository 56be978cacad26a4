/*
 * Turns the result of a correspondents search into answer parameters, with one line of text for
 * each person.
 */
import type { AnswerParams } from '../../../model/handler'
import { namedRows, NO_LIST, resultList } from '../../../model/lists'
import { readString, readTrimmed } from '../../../model/readers'

/**
 * An empty address is returned as it is, even when there is a name, so a name never stands alone.
 */
function mailboxText(person: unknown): string {
  const name = readTrimmed(person, 'name')
  const address = readString(person, 'address')
  return name && address ? `${name} <${address}>` : address
}

/**
 * An empty array is truthy, so it still goes to namedRows; NO_LIST is for a result in which
 * resultList finds no list.
 */
export function correspondentsAnswer(result: unknown): AnswerParams {
  const people = resultList(result)
  return people ? namedRows(people, mailboxText) : NO_LIST
}
