import { createDecoders } from '../2d/decoders'
import { type Decoders, fontFamily } from '../resourceLoader'

/** Decodes off the main thread; the pixels stay, since a lost graphics context asks for them again. */
async function readBitmap(answer: Response) {
  const pixels = await createImageBitmap(await answer.blob(), { premultiplyAlpha: 'premultiply', colorSpaceConversion: 'none' })
  return { width: pixels.width, height: pixels.height, pixels }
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
    destroy: (face: FontFace) => void document.fonts.delete(face),
  },
})
