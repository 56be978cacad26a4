/*
 * Creates customers and retries their set-up, turning a 502 into an ordinary result when the
 * customer can be read back. Both calls hand over a request already under way, plus a function
 * that runs only after such a failure. If that read itself fails, its error reaches the caller
 * instead.
 */
import { VeltoApiError } from '../../errors'
import type { ItemList } from '../../records/list'
import type { Transport } from '../../request'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

type Customer = { slug: string } & Record<string, unknown>

interface ProvisioningResult {
  customer: Customer
  provisioning: { state: string; error?: string; retryable: boolean }
  message: string
}

const slowSetUp = { timeoutMs: 120_000 }

/** A 502 may leave a customer whose set-up failed. If it can be read back, the operator gets it and can try again. */
async function orFailedSetUp(
  attempt: Promise<unknown>,
  readBack: () => Promise<Customer | undefined>,
): Promise<unknown> {
  try {
    // The await keeps a rejection inside this try; returning the bare promise would skip the
    // catch.
    return await attempt
  } catch (failure) {
    if (!(failure instanceof VeltoApiError) || failure.status !== 502) throw failure
    const customer = await readBack()
    if (!customer) throw failure
    const { message } = failure
    return {
      customer,
      provisioning: { state: 'failed', error: message, retryable: true },
      message,
    } satisfies ProvisioningResult
  }
}

export function provisioningCalls(transport: Transport) {
  const { get, post } = verbs(transport)
  const findBySlug = async (slug: string) => {
    // A search may return similar slugs, so an exact comparison picks the customer. No match gives
    // undefined, and the first failure is then rethrown.
    const { items } = await get<ItemList<Customer>>('/admin/customers', { search: slug, pageSize: 5 })
    return items.find(customer => customer.slug === slug)
  }

  return {
    create: (customer: Customer) =>
      orFailedSetUp(post('/admin/customers', customer, slowSetUp), () => findBySlug(customer.slug)),
    retryProvisioning: (id: Id, body: object) =>
      orFailedSetUp(post(path`/admin/customers/${id}/provisioning/retry`, body, slowSetUp), () =>
        get<Customer>(path`/admin/customers/${id}`),
      ),
  }
}
