import { join } from 'node:path'
import sharp from 'sharp'
import { ROLE_HEADS } from '../figures/paths'
import type { Maker } from '../pack/step'
import { type SheetPictures, writeSheet } from '../paint/sheet'
import { PORTRAIT_SHEETS, portraitFile } from '../portraits/portraits'

/** Head 0 stands for nobody. */
const NOBODY = { w: 2, h: 2, data: new Uint8Array(16) }

export default (async (sheet, out) => {
  const pictures: SheetPictures = sheet === ROLE_HEADS ? { 0: NOBODY } : {}
  for (const [name, figure, shot] of PORTRAIT_SHEETS[sheet]) {
    const { data, info } = await sharp(join(out.root, portraitFile(figure, shot)))
      .raw()
      .toBuffer({ resolveWithObject: true })
    pictures[name] = { w: info.width, h: info.height, data }
  }
  await writeSheet(out, `resources/ui/atlas/${sheet}`, pictures, { inPages: true })
}) satisfies Maker<string>
