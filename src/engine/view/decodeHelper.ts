// Runs in a thread of its own, see pictureDecoding.ts.

type Answer = (message: readonly [id: number, bitmap: ImageBitmap | null], transfer?: Transferable[]) => void
const answer = globalThis.postMessage as unknown as Answer

globalThis.onmessage = async ({ data: [id, file] }: MessageEvent<[id: number, file: Blob]>) => {
  const bitmap = await createImageBitmap(file, { premultiplyAlpha: 'premultiply' }).catch(() => null)
  answer([id, bitmap], bitmap ? [bitmap] : [])
}
// A white point comes first. It can be asked from then on, if the page can draw that.
createImageBitmap(new ImageData(Uint8ClampedArray.of(255, 255, 255, 255), 1, 1)).then(sample => answer([0, sample], [sample]))
