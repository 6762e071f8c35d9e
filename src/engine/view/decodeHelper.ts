// Runs in a thread of its own, see pictureDecoding.ts.

type Answer = (message: readonly [id: number, bitmap: ImageBitmap | null], transfer?: Transferable[]) => void
const answer = globalThis.postMessage as unknown as Answer

globalThis.onmessage = async ({ data: [id, file] }: MessageEvent<[id: number, file: Blob]>) => {
  const bitmap = await createImageBitmap(file, { premultiplyAlpha: 'premultiply' }).catch(() => null)
  answer([id, bitmap], bitmap ? [bitmap] : [])
}
// The first answer is a white pixel with the id 0: the worker is ready, and the page tests whether it can draw such bitmaps.
createImageBitmap(new ImageData(Uint8ClampedArray.of(255, 255, 255, 255), 1, 1)).then(sample => answer([0, sample], [sample]))
