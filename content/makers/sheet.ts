import { basename } from 'node:path'
import { pathToFileURL } from 'node:url'
import type { Maker } from '../pack/step'
import { writeSheet } from '../paint/sheet'
import type { SharedSheet } from '../sheets/sheet'

export default (async (file, out) => {
  const sheet: SharedSheet = (await import(pathToFileURL(file).href)).default
  const name = basename(file, '.sheet.ts')
  const address = sheet.address ?? `resources/ui/atlas/${name}/${name}`
  await writeSheet(out, address, await sheet.pictures(), { inPages: address.includes('/atlas/') && !sheet.isFilm })
}) satisfies Maker<string>
