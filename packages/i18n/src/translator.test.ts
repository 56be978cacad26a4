import { expect, it } from 'vitest'
import { loadCatalogFile } from './catalog-files'

it('loads one language as one flat catalog', async () => {
  expect((await loadCatalogFile('tr'))['states.loading']).toBe('Yükleniyor…')
})
