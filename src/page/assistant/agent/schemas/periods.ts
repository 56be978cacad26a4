import { day, LIMIT, object, searchWords } from '../schema'

const periodToolSchema = (defaultStart: string) =>
  object({
    from: day(`First day, YYYY-MM-DD; without it ${defaultStart}`),
    to: day('Last day, YYYY-MM-DD; without it today'),
    limit: LIMIT,
  })

const LIMIT_ONLY_SCHEMA = object({ limit: LIMIT })

export const CHARITY_TOOL_SCHEMAS = {
  'accounting.donations.received': periodToolSchema('the 1st of this month'),
  'accounting.donors.top': periodToolSchema('1 January this year'),
  'accounting.donors.lapsed': LIMIT_ONLY_SCHEMA,
  'accounting.funds.standing': LIMIT_ONLY_SCHEMA,
  'accounting.donations.receipts': periodToolSchema('the 1st of this month'),
  'projects.beneficiaries.list': object({ query: searchWords('A name or a place to search for'), limit: LIMIT }),
}

export const DUE_LIST_SCHEMA = object(
  {
    from: day('First day, YYYY-MM-DD (tomorrow, a week, a month)'),
    to: day('Last day, YYYY-MM-DD; without it the same day as from'),
    limit: LIMIT,
  },
  ['from'],
)
