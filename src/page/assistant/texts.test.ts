// A question's and a lookup's answer is held against its text by the executor, on every run.

import { expect, it } from 'vitest'
import { TOOL_SCHEMAS } from './agent/schemas'
import { toolLabelKey } from './agent/tools'
import { INTENT_FORMS } from './catalog/forms'
import { ToolHandlers } from './registry'
import { expectAnswer, expectText } from './testing/texts'

it('words the end of a write, a card and a hand-over with the values at hand', () => {
  // Every assertion below sits inside a loop, so an empty registry would otherwise pass unnoticed.
  expect.hasAssertions()
  for (const [id, handler] of Object.entries(ToolHandlers)) {
    // The text is held against the parameter names returned for an empty argument, so these must
    // be present even without data.
    if (handler.kind === 'call') expectAnswer(id, handler.answerParams({}))
    else if (handler.kind !== 'lookup') expectAnswer(id)
  }
})

it('words a tool’s line with the arguments that it always has', () => {
  expect.hasAssertions()
  // Only required arguments count: a label that takes an optional one fails here.
  for (const [id, { required }] of Object.entries(TOOL_SCHEMAS)) expectText(toolLabelKey(id), required)
})

it('words a form’s effect with the fields that it names', () => {
  expect.hasAssertions()
  for (const { key, params, ifTicked } of INTENT_FORMS.flatMap(({ effect }) => effect ?? [])) {
    expectText(key, Object.keys(params))
    // The ticked text may take the same parameters as the plain one.
    if (ifTicked) expectText(ifTicked.key, Object.keys(params))
  }
})
