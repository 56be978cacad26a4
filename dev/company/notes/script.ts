import type { NoteActionCard, NoteLanguage } from '@velto/api-client'

/** A sentence, and what a writer of notes would make of it. */
export interface Line {
  text: string
  decision?: string
  question?: string
  amount?: string
  person?: string
  company?: string
  card?: Pick<NoteActionCard, 'kind' | 'what' | 'who' | 'contact'> & { dueInDays?: number }
}

/** What every recording is heard to say: a line for each chunk, round and round. */
export const SCRIPT: Line[] = [
  { text: 'The second kiln is free on Thursday.', decision: 'Big plates go into kiln 2 from Thursday.' },
  {
    text: 'Tomas will order the blue glaze before Friday.',
    person: 'Tomas Varga',
    card: { kind: 'follow_up', what: 'Order the blue glaze', who: 'Tomas Varga', dueInDays: 3 },
  },
  { text: 'We agreed to move the launch to March.', decision: 'The launch moves to March.' },
  {
    text: 'Jonah should photograph the full set in daylight.',
    person: 'Jonah Whitfield',
    card: { kind: 'task', what: 'Photograph the full set in daylight', who: 'Jonah Whitfield', dueInDays: 4 },
  },
  {
    text: 'Hotel Marisol raised its order to 240 pieces, so they need a new price.',
    amount: '240 pieces',
    company: 'Hotel Marisol',
    card: { kind: 'quotation', what: 'New price for 240 pieces', who: 'Leila Haddad' },
  },
  { text: 'Does anybody know who receives the pallets in Nice?', question: 'Who receives the pallets in Nice?' },
]

/** A talk that holds a card of every kind that `SCRIPT` lacks. */
export const CUSTOMER_CALL: Line[] = [
  {
    text: 'This is Clara Bonnet of Hotel Marisol. Please take down my new number.',
    person: 'Clara Bonnet',
    company: 'Hotel Marisol',
    card: {
      kind: 'contact',
      what: 'Keep the details of Clara Bonnet',
      contact: { name: 'Clara Bonnet', company: 'Hotel Marisol', phone: '+33 4 65 71 20 10' },
    },
  },
  {
    text: 'We take the plates in two parts, 120 each.',
    decision: 'The plates go out in two parts.',
    amount: '120 plates',
    card: { kind: 'sales_order', what: 'Two deliveries of 120 plates' },
  },
  {
    text: 'Send the invoice for the deposit now.',
    card: { kind: 'invoice', what: 'Invoice the deposit', dueInDays: 2 },
  },
  { text: 'I would like to see the showroom.', card: { kind: 'appointment', what: 'Showroom visit of Clara Bonnet' } },
  { text: 'Then let us meet about the spring range.', card: { kind: 'meeting', what: 'Talk about the spring range' } },
  { text: 'I will need a room for that night.', card: { kind: 'reservation', what: 'A room for Clara Bonnet' } },
  {
    text: 'And do put a few spare lids in the box.',
    card: { kind: 'other', what: 'Add spare lids', who: 'Sefa Demir' },
  },
]

/** Whatever the note says, this is its summary in each language. */
export const SUMMARIES: Record<NoteLanguage, string> = {
  en: 'The team went through the firing plan and the open orders.',
  ar: 'راجع الفريق خطة الحرق والطلبات المفتوحة.',
  fr: 'L’équipe a passé en revue le plan de cuisson et les commandes en cours.',
  es: 'El equipo repasó el plan de cocción y los pedidos abiertos.',
  de: 'Das Team ging den Brennplan und die offenen Aufträge durch.',
  tr: 'Ekip, fırın planını ve açık siparişleri gözden geçirdi.',
  ru: 'Команда обсудила план обжига и открытые заказы.',
}

export const scriptedLine = (seq: number): string => SCRIPT[seq % SCRIPT.length]!.text
