import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import sharp from 'sharp'
import { figurePath } from '../figures/paths'
import type { Maker } from '../pack/step'
import { portraitFile, type Sitting } from '../portraits/portraits'
import { PosedFigure } from '../portraits/posedFigure'
import { shoot } from '../portraits/shoot'
import { SHOTS } from '../portraits/shots.table'

export default (async ({ figure, shots, ...sitter }, out) => {
  const file = readFileSync(join(out.root, figurePath(figure)))
  for (const shot of shots) {
    const { width, height, pixels } = shoot(await PosedFigure.read(file), SHOTS[shot], out.scale, sitter)
    const image = sharp(pixels, { raw: { width, height, channels: 4 } })
    out.write(portraitFile(figure, shot), await image.png({ compressionLevel: 3 }).toBuffer())
  }
}) satisfies Maker<Sitting>
