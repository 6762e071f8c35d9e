import type { Maker } from '../pack/step'
import { filesOf } from '../tables/pictures'
import { references, sampleTables, tableFile } from '../tables/write'

export default (async (_, out) => {
  const tables = sampleTables()
  out.write('resources/tl501.txt', tableFile(tables))
  const { texts, missing } = references(tables)
  out.need('text', ...texts)
  out.need('file', ...filesOf(tables))
  for (const line of missing) out.warn(line)
}) satisfies Maker
