/*
 * Picks the summary's published, weekly and total numbers and the top form names out of the nested
 * result.
 */
import type { Answer } from '../../../model/builders'
import { readArray, readNumber } from '../../../model/readers'
import { topNames } from '../../../model/rows'

export const summaryAnswer: Answer = result => ({
  published: readNumber(result, 'forms.published'),
  lastSevenDays: readNumber(result, 'responses.lastSevenDays'),
  total: readNumber(result, 'responses.total'),
  top: topNames(readArray(result, 'topForms')),
})
