/*
 * Covers marketing templates, pieces with their fields and responses, media, and the calls behind
 * public pages. A piece is created through collection, given fields and published, and its views
 * and responses are read by its id. The public calls go out as anonymous requests and use a code
 * or slug instead of that id.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function marketingPiecesEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection, chunkedMedia } = shapes(transport)
  return {
    templates: {
      ...collection('/marketing/templates', ['list', 'remove']),
      offered: (locale?: string) => get('/marketing/templates/offered', { locale }),
      save: (body: object) => post('/marketing/templates', body),
      // A missing or empty locale gives an empty body: use(5) posts {}, and use(5, 'et') posts {
      // locale: 'et' }. In offered, the locale goes into the query instead.
      use: (id: Id, locale?: string) => post(path`/marketing/templates/${id}/use`, locale ? { locale } : {}),
    },

    summary: () => get('/marketing/summary'),

    pieces: {
      ...collection('/marketing/pieces', ['list', 'get', 'create', 'update', 'remove']),
      publish: (id: Id) => post(path`/marketing/pieces/${id}/publish`),
      unpublish: (id: Id) => post(path`/marketing/pieces/${id}/unpublish`),
      views: (id: Id, request: object = {}) => get(path`/marketing/pieces/${id}/views`, toQuery(request)),
    },
    /** A piece's form fields. */
    fields: {
      addField: (pieceId: Id, body: object) => post(path`/marketing/pieces/${pieceId}/fields`, body),
      // The field is addressed within its piece, so both ids are needed.
      retireField: (pieceId: Id, fieldId: Id) => post(path`/marketing/pieces/${pieceId}/fields/${fieldId}/retire`),
    },
    responses: {
      list: (pieceId: Id, request: object = {}) => get(path`/marketing/pieces/${pieceId}/responses`, toQuery(request)),
      // Takes no filters, unlike list, so undefined stands in the place of the query.
      exportCsv: (pieceId: Id) =>
        get<Blob>(path`/marketing/pieces/${pieceId}/responses/export`, undefined, { binary: true }),
    },
    media: chunkedMedia('/marketing/media'),
    public: {
      watch: (code: string) => get(path`/m/v/${code}`, undefined, { anonymous: true }),
      // A post without a body; the code in the path is all the caller supplies.
      unsubscribe: (code: string) => post(path`/m/unsubscribe/${code}`, undefined, { anonymous: true }),
      page: (slug: string) => get(path`/m/${slug}`, undefined, { anonymous: true }),
      submit: (slug: string, body: object) => post(path`/m/${slug}/responses`, body, { anonymous: true }),
    },
  }
}
