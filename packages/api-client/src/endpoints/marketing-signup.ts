/*
 * Handles the sign-up of a marketing piece from two sides. The outer calls manage a piece's
 * settings and the lists on offer, addressed by id. Those under public go out as anonymous
 * requests and carry a slug or a token in the path instead.
 */
import type { Transport } from '../request'
import { type Id, path } from './path'
import { verbs } from './verbs'

export function marketingSignupEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  return {
    settings: (pieceId: Id) => get(path`/marketing/pieces/${pieceId}/signup`),
    save: (pieceId: Id, body: object) => post(path`/marketing/pieces/${pieceId}/signup`, body),
    turnOff: (pieceId: Id) => post(path`/marketing/pieces/${pieceId}/signup/off`),
    offeredLists: () => get('/marketing/preferences/lists'),
    setOffered: (audienceId: Id, body: object) => post(path`/marketing/audiences/${audienceId}/preferences`, body),

    public: {
      signup: (slug: string, body: object) => post(path`/m/${slug}/signup`, body, { anonymous: true }),
      // Shares its path with confirm: this one is a get and that one a post, so looking at a
      // confirmation is kept apart from giving it.
      confirmView: (token: string) => get(path`/m/confirm/${token}`, undefined, { anonymous: true }),
      confirm: (token: string) => post(path`/m/confirm/${token}`, undefined, { anonymous: true }),
      preferences: (token: string) => get(path`/m/preferences/${token}`, undefined, { anonymous: true }),
      // The array is wrapped as { lists }, so even an empty choice is posted as an object.
      savePreferences: (token: string, lists: object[]) =>
        post(path`/m/preferences/${token}`, { lists }, { anonymous: true }),
    },
  }
}
