/*
 * Shapes the upcoming-meetings result into a total, a subject and a start time.
 */
import type { AnswerParams } from '../../../model/handler'
import { dateTimeAt, filledOrNull, isTrue, readItems, readNumber } from '../../../model/readers'

export function nextMeetingAnswer(result: unknown): AnswerParams {
  // With no rows, meeting is undefined and the readers below receive that.
  const [meeting] = readItems(result)
  // total comes from the result, not from the rows: the handler asks for one row, so 4 upcoming
  // meetings still arrive as a single item. A busy meeting gives { busy: true } in place of its
  // subject.
  return {
    total: readNumber(result, 'total'),
    subject: isTrue(meeting, 'busy') ? { busy: true } : filledOrNull(meeting, 'subject'),
    when: dateTimeAt(meeting, 'startsAt'),
  }
}
