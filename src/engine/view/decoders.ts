import { createDecoders } from '../2d/decoders'
import { type Decoders, fontFamily } from '../resourceLoader'

/** Decodes off the main thread. The file stays, packed: a lost graphics context asks for its pixels again. */
async function readBitmap(answer: Response) {
  const file = await answer.blob()
  const read = () => createImageBitmap(file, { premultiplyAlpha: 'premultiply', colorSpaceConversion: 'none' })
  const bitmap = await read()
  return { width: bitmap.width, height: bitmap.height, pixels: { bitmap, read } }
}

export const screenDecoders = (fontArrived: () => void): Decoders => ({
  ...createDecoders(readBitmap),
  font: {
    async decode(answer, url): Promise<FontFace> {
      // One file serves all weights: the browser must not thicken it.
      const face = new FontFace(fontFamily(url), await answer.arrayBuffer(), { weight: '100 900' })
      document.fonts.add(await face.load())
      fontArrived()
      return face
    },
    // Any text may show it.
    users: () => 1,
    destroy: (face: FontFace) => void document.fonts.delete(face),
  },
})
