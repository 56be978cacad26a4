/*
 * Plans the confirmation of a supplier's service from one typed sentence. The sentence supplies
 * three things: the person who confirmed, the service meant, and optionally a confirmation number.
 * Services in two states are read from the board, narrowed by docket and supplier, and offered
 * through planOrChoices. Without a confirmer's name there is no plan.
 */
import { wholeCharacters } from '@velto/core/cut-text'
import { planOrChoices } from '../../../model/choices'
import type { PlanHandler, PlannedWrite } from '../../../model/handler'
import { previewRows } from '../../../model/preview'
import { readItems, readString } from '../../../model/readers'
import { dotted, MAX_CHOICES } from '../../../model/rows'
import { NONE_TO_PICK } from '../../../words/candidates'

const CONFIRMER_MARKERS = ['by', 'بواسطة', 'من قبل', 'par', 'por', 'von', 'onaylayan', 'подтвердил', 'подтвердила']

// Matched in the sentence as it was typed: lower-casing "İ" makes it longer, and would shift the cut.
const CONFIRMER_PATTERNS = CONFIRMER_MARKERS.map(marker => new RegExp(` ${marker} ([^,.;]*)`, 'iu'))

/**
 * The added spaces let a marker match at either end of the sentence. Markers are tried in list
 * order, not sentence order, and an empty capture passes to the next: in "D-2 von Jörg; stand by "
 * the marker "by" yields nothing, so "von" gives "Jörg".
 */
function confirmerName(sentence: string): string {
  const name = CONFIRMER_PATTERNS.map(pattern => pattern.exec(` ${sentence} `)?.[1]?.trim()).find(Boolean)
  return wholeCharacters(name ?? '', 120)
}

/**
 * A code has at least three characters, a digit, and otherwise just letters, digits, slashes or
 * hyphens. The docket number fits that shape too, so it is skipped whatever its case: "d-1
 * confirmed, nile ref HX/44" gives "HX/44" for docket D-1.
 */
function confirmationNumberIn(sentence: string, docketNumber: string): string {
  const codes = sentence.split(/[\s,;]+/).filter(word => /[0-9]/.test(word) && /^[\p{L}\p{N}/-]{3,}$/u.test(word))
  return codes.find(code => code.toLocaleLowerCase() !== docketNumber.toLocaleLowerCase()) ?? ''
}

/** The docket decides; the supplier narrows it down, or stands in when no docket is named. */
function servicesNamed(services: readonly unknown[], sentence: string): unknown[] {
  const named = (field: string) => (service: unknown) => {
    // An empty field must not match, because every string includes the empty string.
    const text = readString(service, field).toLocaleLowerCase()
    return text !== '' && sentence.toLocaleLowerCase().includes(text)
  }
  const onDocket = services.filter(named('docketNumber'))
  const ofSupplier = (onDocket.length > 0 ? onDocket : services).filter(named('supplierName'))
  // If the sentence names a docket but none of its suppliers, the services of that docket are all
  // returned. If it names neither, both lists are empty.
  return ofSupplier.length > 0 ? ofSupplier : onDocket
}

/**
 * An empty confirmation number is left out of the write and shown as null in the preview.
 */
function confirmationOf(service: unknown, sentence: string, personName: string): PlannedWrite {
  const docketNumber = readString(service, 'docketNumber')
  const confirmationNumber = confirmationNumberIn(sentence, docketNumber)
  return {
    args: [
      readString(service, 'docketId'),
      readString(service, 'lineId'),
      { action: 'confirm', personName, ...(confirmationNumber && { confirmationNumber }) },
    ],
    preview: previewRows({
      document: docketNumber,
      counterparty: readString(service, 'supplierName'),
      title: readString(service, 'description'),
      name: personName,
      recordValue: confirmationNumber || null,
    }),
  }
}

export const confirmService: PlanHandler = {
  kind: 'plan',
  call: 'travelServices.travelServiceBoard.record',
  reads: ['travelServices.travelServiceBoard.list'],
  nothingKey: NONE_TO_PICK,
  async plan(_, context) {
    const { sentence = '' } = context
    if (!sentence.trim()) return null
    const inState = async (state: string) =>
      readItems(await context.read('travelServices.travelServiceBoard.list', { state }))
    // Services awaiting a reply come first, and the later filters and cut keep that order, so they
    // are the last to be lost at MAX_CHOICES.
    const services = [...(await inState('awaitingReply')), ...(await inState('unrequested'))]
    const confirmer = confirmerName(sentence)
    if (!confirmer) return null
    return planOrChoices(
      servicesNamed(services, sentence).slice(0, MAX_CHOICES),
      dotted('docketNumber', 'supplierName', 'description'),
      service => confirmationOf(service, sentence, confirmer),
    )
  },
}
