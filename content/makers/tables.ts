import type { Maker } from '../pack/step'
import { sampleTables, tableFile } from '../tables/write'

export default (async (_, out) => {
  out.write('resources/tl501.txt', tableFile(await sampleTables()))
}) satisfies Maker
