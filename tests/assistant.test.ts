import { readdir, readFile } from 'node:fs/promises'
import { basename, join } from 'node:path'
import { afterEach, expect, it } from 'vitest'
import { endAll, type SampleCompany, startCompany, startProgram } from './helpers/program'

let company: SampleCompany | undefined

afterEach(() => endAll(company))

it('builds the assistant’s registry once the page has started, from a script of its own', async () => {
  company = await startCompany()
  const { page } = await startProgram({ company })
  const asked = page.waitForResponse(/\/registry-[\w-]+\.js$/)
  await page.reload()
  const address = (await asked).url()

  await page.getByRole('button', { name: 'Sign in' }).waitFor()
  expect(await page.evaluate(`import('${address}').then(() => true)`)).toBe(true)
  const script = await readFile(join('out/renderer/assets', basename(address)), 'utf8')
  expect(script).toContain('hotel.arrivals.list')
  expect(script).toContain('Agent arguments rejected')
  expect(await readFile('out/renderer/index.html', 'utf8')).not.toContain('registry-')
})

it('holds no intent in the scripts that the page starts with', async () => {
  const html = await readFile('out/renderer/index.html', 'utf8')
  const names = html.match(/assets\/[\w.-]+\.js/g) ?? []
  const scripts = await Promise.all(names.map(name => readFile(join('out/renderer', name), 'utf8')))
  expect(names).not.toEqual([])
  expect(names.filter((_, place) => scripts[place]?.includes('hotel.arrivals.list'))).toEqual([])
})

it('loads the intents with a whole note, and never with the shell, the chat, a call or a meeting', async () => {
  const folder = 'out/renderer/assets'
  const names = (await readdir(folder)).filter(name => name.endsWith('.js'))
  const scripts = await Promise.all(names.map(name => readFile(join(folder, name), 'utf8')))
  const namesOf = (holds: (script: string) => boolean) => names.filter((_, place) => holds(scripts[place]!))

  const heavy = new Set(namesOf(script => script.includes('hotel.arrivals.list')))
  // A set's loop also visits what is added meanwhile, so this follows static imports to any depth.
  for (const name of heavy) {
    const imports = (script: string) => script.includes(`from"./${name}"`) || script.includes(`import"./${name}"`)
    for (const importer of namesOf(imports)) heavy.add(importer)
  }
  const among = (chunks: Iterable<string>, stems: string[]) =>
    stems.filter(stem => [...chunks].some(name => name.replace(/-[\w-]{8}\.js$/, '') === stem))
  const light = ['start', 'chat-screen', 'chat-drawer', 'call-window', 'call-notes-button', 'meeting-screen']
  expect(among(names, light)).toEqual(light)
  expect(among(heavy, [...light, 'note-dialog'])).toEqual(['note-dialog'])
})
