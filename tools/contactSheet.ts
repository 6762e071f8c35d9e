import { createCanvas, loadImage } from '@napi-rs/canvas'
import sharp from 'sharp'

const WIDTH = 240
const GAP = 6
const CAPTION = 22
const MOST_ACROSS = 8

export interface Shot {
  path: string
  caption: string
  /** Shows the caption in red. */
  isFaulty?: boolean
}

/** Writes pictures of the same size side by side into one file, each above its caption. */
export async function writeContactSheet(shots: readonly Shot[], path: string): Promise<void> {
  const small = await Promise.all(shots.map(async shot => loadImage(await sharp(shot.path).resize(WIDTH).toBuffer())))
  const across = Math.min(shots.length, MOST_ACROSS)
  const rowHeight = small[0].height + CAPTION
  const canvas = createCanvas(across * (WIDTH + GAP), Math.ceil(shots.length / across) * rowHeight)
  const context = canvas.getContext('2d')
  context.fillStyle = '#2a1a12'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.font = '14px sans-serif'
  for (const [i, { caption, isFaulty }] of shots.entries()) {
    const x = (i % across) * (WIDTH + GAP)
    const y = Math.floor(i / across) * rowHeight
    context.drawImage(small[i], x, y)
    context.fillStyle = isFaulty ? '#ff6b5e' : '#fff6d8'
    context.fillText(caption, x + 2, y + rowHeight - 6, WIDTH - 4)
  }
  await sharp(canvas.toBuffer('image/png')).toFile(path)
}
