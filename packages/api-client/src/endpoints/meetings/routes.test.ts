import { expect, test } from 'vitest'
import { meetingsEndpoints } from '.'
import type { RequestSpec, Transport } from '../../request'

/** Answers a request with its own method and path. */
const echo = { kind: 'http', request: ({ method, path }: RequestSpec) => `${method} ${path}` } as unknown as Transport

const routesOf = (group: object, prefix = ''): string[] =>
  Object.entries(group).flatMap(([name, member]) =>
    typeof member === 'function'
      ? `${prefix}${name}  ${member('1st', '2nd', '3rd')}\n`
      : routesOf(member, `${prefix}${name}.`),
  )

// `routes.txt` is what the server expects: it changes when the server does, never to make this test pass.
test('every method has the server’s verb and path', async () => {
  await expect(routesOf(meetingsEndpoints(echo)).join('')).toMatchFileSnapshot('routes.txt')
})
