import type { Answer } from '../../../model/builders'
import { readArray, readCount } from '../../../model/readers'
import { topNames } from '../../../model/rows'

export const summaryAnswer: Answer = result => ({
  published: readCount(result, 'forms.published'),
  lastSevenDays: readCount(result, 'responses.lastSevenDays'),
  total: readCount(result, 'responses.total'),
  top: topNames(readArray(result, 'topForms')),
})
