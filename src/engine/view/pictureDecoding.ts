/** "RIFF", the first bytes of a WebP file. The length of the rest follows. */
const RIFF = 0x52494646

/** The worker that decodes pictures. Null until it is ready, and where it has failed or cannot be used. */
let helper: Worker | null = null
let isStarted = false
const waiting = new Map<number, (bitmap: ImageBitmap | null) => void>()
let count = 0
let isDrawable: (sample: ImageBitmap) => boolean = () => true

/** Sets the test whether the screen can draw bitmaps from a worker: in WebKit they stay black. */
export function usePictureTest(test: typeof isDrawable): void {
  isDrawable = test
}

/**
 * Decodes a picture, if possible in a worker: on the page, browsers also decode in the background, but then block the page for some
 * milliseconds for each large picture. Colour profiles are not turned off, though no picture has one: Chromium would copy each again.
 */
export async function decodePicture(file: Blob): Promise<ImageBitmap> {
  if (!isStarted) startHelper()
  // What the helper could not decode fails here again, with its reason.
  return (await askHelper(file)) ?? decodeHere(file)
}

/** Decodes a picture on the page. Refuses a truncated file, since WebKit would show the missing part in black. */
async function decodeHere(file: Blob): Promise<ImageBitmap> {
  const head = new DataView(await file.slice(0, 8).arrayBuffer())
  const isWebP = head.byteLength === 8 && head.getUint32(0) === RIFF
  if (isWebP && file.size < head.getUint32(4, true) + 8) throw new Error('the picture was cut short')
  return createImageBitmap(file, { premultiplyAlpha: 'premultiply' })
}

function startHelper(): void {
  isStarted = true
  try {
    const worker = new Worker(new URL('./decodeHelper.ts', import.meta.url), { type: 'module' })
    worker.onmessage = ({ data: [id, bitmap] }: MessageEvent<[id: number, bitmap: ImageBitmap | null]>) => {
      // Otherwise the worker stays unused. Terminating it would crash the page in WebKit.
      if (id === 0 && isDrawable(bitmap!)) helper = worker
      waiting.get(id)?.(bitmap)
      waiting.delete(id)
    }
    worker.onerror = () => {
      helper = null
      for (const done of waiting.values()) done(null)
      waiting.clear()
    }
  } catch (error) {
    console.info('pictures are decoded without a helper:', error)
  }
}

function askHelper(file: Blob): Promise<ImageBitmap | null> | null {
  if (!helper) return null
  const id = ++count
  helper.postMessage([id, file])
  return new Promise(done => waiting.set(id, done))
}
