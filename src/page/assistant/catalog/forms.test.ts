/*
 * Checks that the forms agree with the intents they answer, that the names inside a form point to
 * its own fields, and that each save sends the request its route describes. The per-form tests are
 * generated from INTENT_FORMS, so a form added there is covered without a new case.
 */
import { describe, expect, it } from 'vitest'
import { hasMethod, requestOf } from '../testing/recorded-client'
import { findIntent } from './catalog'
import { INTENT_FORMS } from './forms'

describe('the forms', () => {
  it('are 36, one an intent, with 166 fields and 34 line columns', () => {
    const fields = INTENT_FORMS.flatMap(form => form.fields)
    expect(INTENT_FORMS).toHaveLength(36)
    expect(new Set(INTENT_FORMS.map(({ intentId }) => intentId)).size).toBe(36)
    expect(fields).toHaveLength(166)
    expect(fields.flatMap(({ lines }) => lines?.columns ?? [])).toHaveLength(34)
  })

  it('take their screen and their rows by rule', () => {
    // Indexes 0 and 35 are the first and last ids of ORDER. They show both row rules: 50 rows
    // where many is true, 1 where it is false.
    expect(INTENT_FORMS[0]).toMatchObject({
      intentId: 'crm.parties.create',
      screenKey: 'nav.crm.contacts',
      many: true,
      maxRows: 50,
    })
    expect(INTENT_FORMS[35]).toMatchObject({
      intentId: 'follow.followups.create',
      screenKey: 'nav.follow.my-follow-ups',
      many: false,
      maxRows: 1,
    })
  })
})

describe.each(INTENT_FORMS)('the form $intentId', form => {
  const { intentId, app, permission, navKey, fields, args = [], effect } = form
  const names = fields.map(({ name }) => name)

  it('answers a sensitive action', () => {
    expect(findIntent(intentId)).toMatchObject({ kind: 'action', risk: 'sensitive', app, permission, navKey })
  })

  it('names only its own fields, and in a field only earlier ones', () => {
    // Names carried along with a field's options may appear in args without being fields of the
    // form, so they are exempt below.
    const carried = new Set(fields.flatMap(({ optionsFrom }) => optionsFrom?.carrySent ?? []))
    const named = [
      form.nameField,
      form.lookup?.field,
      form.currencyWhen,
      effect?.ifTicked?.field,
      ...Object.values(effect?.params ?? {}),
      ...args.filter(arg => !arg.startsWith('@') && !carried.has(arg)),
    ]
    expect(new Set(names).size).toBe(names.length)
    expect(names).toEqual(expect.arrayContaining(named.filter(Boolean)))
    // Fields may depend only on those before them. For the first field the slice is empty, so it
    // can have neither a when nor a dependsOn.
    for (const [place, { when, optionsFrom }] of fields.entries()) {
      const needed = [when, optionsFrom?.dependsOn?.field].filter(Boolean)
      expect(names.slice(0, place)).toEqual(expect.arrayContaining(needed))
    }
  })
})

describe('the saves', () => {
  const served = INTENT_FORMS.filter(({ call }) => hasMethod(call))

  it('lack a method only where the client has no such endpoint', () => {
    // Compared as an exact list in form order, so a newly absent method and one that has since
    // been added both fail.
    expect(INTENT_FORMS.filter(form => !served.includes(form)).map(({ call }) => call)).toEqual([
      'invoiceDrafts.create',
      'hrFinish.benefits.endEnrolment',
      'hrFinish.shifts.endAssignment',
      'rental.bookings.reassign',
      'rental.folios.void',
    ])
  })

  it.each(served)('$call sends $route.method $route.path', ({ call, route, args = ['@rest'] }) => {
    const values = args.map(arg => (arg === '@rest' ? {} : arg === '@today' ? '2026-03-10' : `the-${arg}`))
    const ids = values.values()
    // Placeholders are filled from the arguments by position, not by name, so the path's ids must
    // come first in args and in path order.
    const path = route.path.replace(/\{\w+\}/g, () => ids.next().value as string)
    // The query string is cut off, so only the method and the path are compared.
    expect(requestOf(call, values).to.split('?')[0]).toBe(`${route.method} ${path}`)
  })
})
