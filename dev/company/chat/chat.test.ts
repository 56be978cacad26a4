import type { ChatMessage } from '@velto/api-client'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { clientFor } from '../client-for'
import { startCompany, type SampleCompany } from '../server'

let company: SampleCompany
beforeAll(async () => {
  company = await startCompany()
  company.chat.answerAfterMs = 20
})
afterAll(() => company.close())

const bodies = (messages: ChatMessage[]) => messages.map(({ body }) => body)

test('a held request brings what a colleague writes, and only the news', async () => {
  const ines = clientFor(company, 'ines').meetings.chat
  const tomas = clientFor(company, 'tomas').meetings.chat
  const start = await ines.stream(0, { full: true })
  expect(start.messages).toEqual([])
  expect(start.channels).toHaveLength(11)
  expect(start.presence).toContainEqual(expect.objectContaining({ userId: '502' }))
  await tomas.stream(0)
  const settled = await ines.stream(start.cursor)

  let answered = false
  const held = ines.stream(settled.cursor).finally(() => (answered = true))
  await new Promise(resolve => setTimeout(resolve, 60))
  expect(answered).toBe(false)
  await tomas.post('autumn-collection', { body: 'Kiln 1 is open', mentions: [{ userId: '501', offset: 0, length: 4 }] })
  const news = await held
  expect(bodies(news.messages)).toEqual(['Kiln 1 is open'])
  expect(news.channels?.find(({ id }) => id === 'autumn-collection')).toMatchObject({ unread: 1 })
  expect(bodies((await ines.mentions()).items)).toContain('Kiln 1 is open')
})

test('a colleague whom nobody plays answers', async () => {
  const ines = clientFor(company, 'ines').meetings.chat
  const { id } = await ines.direct('505')
  const { cursor } = await ines.stream(0)
  await ines.post(id, { body: 'Are you there?' })
  const heard: (string | null)[] = []
  for (let next = cursor; heard.length < 2;) {
    const batch = await ines.stream(next)
    heard.push(...batch.messages.map(({ authorUserId }) => authorUserId))
    next = batch.cursor
  }
  expect(heard).toEqual(['501', '505'])
})

test('files come back as they went, to members only', async () => {
  const ines = clientFor(company, 'ines').meetings.chat
  const bytes = new Blob(['glaze'], { type: 'text/plain' })
  await ines.uploadAttachment('wages', bytes, 'Grün & blau.txt')
  const [newest] = (await ines.attachments('wages')).items
  expect(newest).toMatchObject({ name: 'Grün & blau.txt', contentType: 'text/plain', sizeBytes: 5 })
  expect(await (await ines.downloadAttachment(newest!.id)).text()).toBe('glaze')
  const tomas = clientFor(company, 'tomas').meetings.chat
  await expect(tomas.downloadAttachment(newest!.id)).rejects.toMatchObject({ status: 404 })
})

test('who may only read cannot write', async () => {
  const oskar = clientFor(company, 'oskar').meetings.chat
  await expect(oskar.post('wages', { body: 'Hello' })).rejects.toMatchObject({ status: 403 })
})
