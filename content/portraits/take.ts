import sharp from 'sharp'
import type { Output } from '../pack/step'
import { portraitFile, type Sitting } from './portraits'
import { PosedFigure } from './posedFigure'
import { shoot } from './shoot'
import { SHOTS } from './shots.table'

/** Takes all pictures of a sitting from a figure's file. */
export async function take({ figure, shots, ...sitter }: Sitting, file: Uint8Array, out: Output): Promise<void> {
  for (const shot of shots) {
    const { width, height, pixels } = shoot(await PosedFigure.read(file), SHOTS[shot], out.scale, sitter)
    const image = sharp(pixels, { raw: { width, height, channels: 4 } })
    out.write(portraitFile(figure, shot), await image.png({ compressionLevel: 3 }).toBuffer())
  }
}
