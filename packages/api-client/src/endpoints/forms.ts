/*
 * Covers a form from both sides: building, publishing and reading responses for its owner, and
 * filling it in for the public. The owner's calls use the transport's default options, apart from
 * the downloads, which ask for binary data. The calls under `public` all go to `/public/forms`
 * with `anonymous` set. A paid form goes through two of them, `pay` and then `confirmPayment`,
 * both naming the same payment.
 */
import type { Transport } from '../request'
import { toQuery } from '../to-query'
import { type FileBytes, fileNameHeader, UPLOAD_TIMEOUT_MS } from './files'
import { type Id, path } from './path'
import { verbs } from './verbs'

/**
 * The same two option objects are handed to several calls, so changing one in place would affect
 * all of those calls.
 */
const binary = { binary: true }
const anonymous = { anonymous: true }

export function formsEndpoints(transport: Transport) {
  const { get, post, patch, del } = verbs(transport)
  return {
    summary: () => get('/forms/summary'),
    list: (request: object = {}) => get('/forms', toQuery(request)),
    get: (id: Id) => get(path`/forms/${id}`),
    create: (form: object) => post('/forms', form),
    update: (id: Id, changes: object) => patch(path`/forms/${id}`, changes),
    remove: (id: Id) => del(path`/forms/${id}`),
    publish: (id: Id) => post(path`/forms/${id}/publish`),
    close: (id: Id) => post(path`/forms/${id}/close`),
    qr: (id: Id) => get<Blob>(path`/forms/${id}/qr.svg`, undefined, binary),
    poster: (id: Id, request: object = {}) => get<Blob>(path`/forms/${id}/poster.pdf`, toQuery(request), binary),

    templates: {
      // The `locale` key is present even when no locale is given; its value is then undefined.
      list: (locale?: string) => get('/forms/templates', { locale }),
      save: (template: object) => post('/forms/templates', template),
      remove: (id: Id) => del(path`/forms/templates/${id}`),
      // Posts beside the templates route, not under it, so the template has to be named in the
      // body.
      use: (body: object) => post('/forms/from-template', body),
    },
    questions: {
      list: (formId: Id) => get(path`/forms/${formId}/questions`),
      create: (formId: Id, question: object) => post(path`/forms/${formId}/questions`, question),
      update: (formId: Id, questionId: Id, changes: object) =>
        patch(path`/forms/${formId}/questions/${questionId}`, changes),
      remove: (formId: Id, questionId: Id) => del(path`/forms/${formId}/questions/${questionId}`),
      // The direction is passed on as given; the new position isn't worked out here.
      move: (formId: Id, questionId: Id, direction: string) =>
        post(path`/forms/${formId}/questions/${questionId}/move`, { direction }),
    },
    responses: {
      list: (formId: Id, request: object = {}) => get(path`/forms/${formId}/responses`, toQuery(request)),
      addToContacts: (formId: Id, responseId: Id, body: object) =>
        post(path`/forms/${formId}/responses/${responseId}/contact`, body),
      summary: (formId: Id) => get(path`/forms/${formId}/responses/summary`),
      export: (formId: Id) => get(path`/forms/${formId}/responses/export`),
      file: (formId: Id, responseId: Id, fileId: Id) =>
        get<Blob>(path`/forms/${formId}/responses/${responseId}/files/${fileId}`, undefined, binary),
      // The path names no response, so this addresses all the responses of the form at once.
      clear: (formId: Id) => del(path`/forms/${formId}/responses`),
    },
    /** The published form, as whoever has its link fills it in. */
    public: {
      page: (id: Id) => get(path`/public/forms/${id}`, undefined, anonymous),
      submit: (id: Id, answers: object) => post(path`/public/forms/${id}/responses`, answers, anonymous),
      // The body is the raw file, which leaves the question to travel in the query and the name in
      // a header. The name comes from the caller and not from the file, so bytes without a name
      // can be sent too. The time limit is 120 seconds.
      upload: (id: Id, question: string, file: FileBytes, fileName: string) =>
        post(path`/public/forms/${id}/uploads`, file, {
          query: { question },
          headers: fileNameHeader(fileName),
          anonymous: true,
          timeoutMs: UPLOAD_TIMEOUT_MS,
        }),
      // The `undefined` holds the body's place. Without it the options would be posted as the body
      // and the call would not be anonymous.
      pay: (id: Id, paymentId: Id) => post(path`/public/forms/${id}/payments/${paymentId}/pay`, undefined, anonymous),
      confirmPayment: (id: Id, paymentId: Id, checkout: string) =>
        post(path`/public/forms/${id}/payments/${paymentId}/confirm`, { checkout }, anonymous),
    },
  }
}
