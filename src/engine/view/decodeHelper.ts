// Runs in a thread of its own, see pictureDecoding.ts.

type Answer = (message: readonly [id: number, bitmap: ImageBitmap | null], transfer?: Transferable[]) => void
const answer = globalThis.postMessage as unknown as Answer

globalThis.onmessage = async ({ data: [id, file] }: MessageEvent<[id: number, file: Blob]>) => {
  const bitmap = await createImageBitmap(file, { premultiplyAlpha: 'premultiply' }).catch(() => null)
  answer([id, bitmap], bitmap ? [bitmap] : [])
}
// It can be asked from now on.
answer([0, null])
