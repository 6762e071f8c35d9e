import type { Maker } from '../pack/step'
import { allTables } from '../tables'
import type { ItemRow } from '../tables/items/item'
import { filesOf } from '../tables/pictures'
import { unpaidItems } from '../tables/sources/ways'
import { references, sampleTables, tableFile } from '../tables/write'

export default (async (_, out) => {
  const tables = sampleTables()
  out.write('resources/tl501.txt', tableFile(tables))
  const { texts, missing } = references(tables)
  out.need('text', ...texts)
  out.need('file', ...filesOf(tables))
  for (const line of [...missing, ...unpaidItems(allTables.itemtemplateList!.rows as ItemRow[])]) out.warn(line)
}) satisfies Maker
