import { day, figure, object, oneOf, searchWords, type StringSchema, text, whole } from '../schema'

export const SUPPLIER_KINDS = [
  'airline',
  'hotel',
  'dmc',
  'consolidator',
  'guide',
  'visa',
  'transfer',
  'cruise',
  'insurance',
  'other',
  'restaurant',
  'site',
  'shop',
  'activity',
]

const QUOTE_LINE_KINDS = [
  'flight',
  'hotel',
  'tour',
  'package',
  'visa',
  'transfer',
  'car',
  'cruise',
  'insurance',
  'attraction',
  'other',
  'guide',
  'meal',
]

const TRAVEL_ID: StringSchema = { ...text(64), minLength: 1, pattern: '^[A-Za-z0-9_-]+$' }

const id = (description: string) => ({ ...TRAVEL_ID, description })

const CLIENT_ID = id('The client id from a client search in this task')

const QUOTE_LINE = object(
  {
    kind: oneOf(...QUOTE_LINE_KINDS),
    description: text(200),
    quantity: whole(1, 999),
    unitPrice: figure('What the client pays per unit, only a figure the person said'),
  },
  ['kind'],
)

export const TRAVEL_TOOL_SCHEMAS = {
  'travel.clients.search': object({ query: searchWords('Part of the client name, code or e-mail') }, ['query']),
  'travel.clients.get': object({ id: CLIENT_ID }, ['id']),
  'travel.suppliers.search': object({
    query: searchWords('Part of the supplier name, code or e-mail'),
    kind: { ...oneOf(...SUPPLIER_KINDS), description: 'Only suppliers of this kind' },
  }),
  'travel.services.catalogue': object({
    supplierId: id('One supplier: its menus and sites (id from a supplier search in this task)'),
    kind: { ...oneOf('menu', 'site'), description: 'Without a supplier: restaurant menus or site entry fees' },
    query: searchWords('Without a supplier: part of the menu or site name'),
  }),
  'travel.quotes.search': object({
    clientId: id('Only this client (id from a client search in this task)'),
    query: searchWords('Part of the quotation number or programme title'),
    status: oneOf('draft', 'sent', 'accepted', 'declined', 'superseded', 'expired'),
  }),
  'travel.quotes.get': object({ id: id('The quotation id from a quotation search in this task') }, ['id']),
  'travel.quotes.create': object({
    clientId: CLIENT_ID,
    client: { ...text(160), description: 'The client name the person gave, when no client was found' },
    title: { ...text(160), description: 'The programme, such as "Lisbon, 5 nights"' },
    destination: text(120),
    startDate: day('YYYY-MM-DD, only when the person gave a date'),
    adults: whole(1, 999),
    children: whole(0, 999),
    currency: { type: 'string', pattern: '^[A-Z]{3}$', description: 'ISO code, only when the person named one' },
    lines: { type: 'array', maxItems: 20, items: QUOTE_LINE },
  }),
  'travel.subAgents.statement': object(
    {
      query: searchWords('Part of the sub-agency name, code or e-mail'),
      from: day('First travel date, YYYY-MM-DD; none = this month'),
      to: day('Last travel date, YYYY-MM-DD'),
    },
    ['query'],
  ),
  'travel.insurance.policies': object({
    query: searchWords('Part of a traveller name, policy number, insurer, client or file number'),
    endsWithin: { ...whole(0, 366), description: 'Only policies whose cover ends within this many days from today' },
  }),
  'travel.reports.summary': object({
    from: day('First day the files were BOOKED, YYYY-MM-DD; without it twelve months back'),
    to: day('Last day the files were booked, YYYY-MM-DD; without it today'),
  }),
}
