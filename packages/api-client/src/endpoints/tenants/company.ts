/*
 * Maps everything about a company's own record to requests, from sign-up to adding further
 * companies. The calls made before an account exists are marked anonymous, and the rest address
 * the current tenant, so no tenant id is passed. Creating a company is followed by a status call,
 * keyed by a token at sign-up and by an id when a further company is added.
 */
import type { Transport } from '../../request'
import type { FileBytes } from '../files'
import { type Id, path } from '../path'
import { verbs } from '../verbs'

const anonymous = { anonymous: true }
const PICTURE_TIMEOUT_MS = 30_000
/**
 * Used both for sign-up and for adding a company, and four times the limit for pictures.
 */
const NEW_COMPANY_TIMEOUT_MS = 120_000

/** Sign-up, the company's record and logos, its domains, test entries and further companies. */
export function companyCalls(transport: Transport) {
  const { get, post, put, patch, del } = verbs(transport)
  return {
    resolvePublic: (slug: string) => get('/tenants/resolve', { slug }, anonymous),
    // Spells out both options because the shared anonymous constant carries no timeout.
    signup: (body: object) => post('/tenants/signup', body, { anonymous: true, timeoutMs: NEW_COMPANY_TIMEOUT_MS }),
    // A read sent as POST, which keeps the token in the body and out of the URL.
    signupStatus: (token: string) => post('/tenants/signup/status', { token }, anonymous),
    checkSlug: (slug: string) => get('/tenants/check-slug', { slug }, anonymous),

    current: () => get('/tenants/current'),
    update: (changes: object) => patch('/tenants/current', changes),
    // Sends the same PATCH as update; the separate name does not limit which fields may be passed.
    updateDatePreferences: (changes: object) => patch('/tenants/current', changes),
    setAiModelEnabled: (enabled: boolean) => put('/tenants/current/ai-model', { enabled }),
    setAiActionsEnabled: (enabled: boolean) => put('/tenants/current/ai-actions', { enabled }),

    uploadLogo: (picture: FileBytes) => post('/tenants/current/logo', picture, { timeoutMs: PICTURE_TIMEOUT_MS }),
    removeLogo: () => del('/tenants/current/logo'),
    documentLogos: () => get('/tenants/current/document-logo'),
    // Document logos are several and need an id, unlike the single company logo above.
    uploadDocumentLogo: (id: Id, picture: FileBytes) =>
      post(path`/tenants/current/document-logo/${id}`, picture, { timeoutMs: PICTURE_TIMEOUT_MS }),
    removeDocumentLogo: (id: Id) => del(path`/tenants/current/document-logo/${id}`),

    domains: () => get('/tenants/current/domains'),
    addDomain: (hostname: string) => post('/tenants/current/domains', { hostname }),
    // Without a method the body is an empty object, so the field is left out; an empty string
    // counts as none too.
    recheckDomain: (id: Id, method?: string) =>
      post(path`/tenants/current/domains/${id}/recheck`, method ? { method } : {}),
    setPrimaryDomain: (id: Id) => post(path`/tenants/current/domains/${id}/primary`),
    setDomainCustomerLinks: (id: Id, enabled: boolean) =>
      post(path`/tenants/current/domains/${id}/customer-links`, { enabled }),
    removeDomain: (id: Id) => del(path`/tenants/current/domains/${id}`),

    testEntries: () => get('/tenants/current/test-entries'),
    clearTestEntries: (body: object) => post('/tenants/current/test-entries/clear', body),
    // The id goes in the path and no body is sent, while clearing describes its target in the
    // body.
    restoreTestEntries: (id: Id) => post(path`/tenants/current/test-entries/${id}/restore`),

    addCompanyEligibility: () => get('/tenants/current/add-company'),
    addCompany: (body: object) => post('/tenants/current/add-company', body, { timeoutMs: NEW_COMPANY_TIMEOUT_MS }),
    addCompanyStatus: (id: Id) => get(path`/tenants/current/add-company/${id}`),
    // Reuses the id that addCompanyStatus reads, and posts an explicit empty object as its body.
    addCompanyRetry: (id: Id) => post(path`/tenants/current/add-company/${id}/retry`, {}),
  }
}
