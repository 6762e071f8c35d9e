/** The first letters of a WebP file; after them stands the length of the rest. */
const RIFF = 0x52494646

/** Decodes pictures. Null until it is ready, and where the browser allows none. */
let helper: Worker | null = null
let isStarted = false
const waiting = new Map<number, (bitmap: ImageBitmap | null) => void>()
let count = 0
let isDrawable: (sample: ImageBitmap) => boolean = () => true

/** The screen tells whether it can draw what another thread has decoded: in WebKit such pictures stay black. */
export function usePictureTest(test: typeof isDrawable): void {
  isDrawable = test
}

/**
 * Browsers decode beside the page's own thread, but then take some milliseconds of it for each large picture. In a thread of our own
 * they don't. Our pictures have no colour profile; Chromium would copy each once more if it were told to ignore profiles.
 */
export async function decodePicture(file: Blob): Promise<ImageBitmap> {
  if (!isStarted) startHelper()
  // What the helper could not decode fails here again, with its reason.
  return (await askHelper(file)) ?? decodeHere(file)
}

/** WebKit takes a file that was cut short, and leaves in it black what is missing. */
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
      // Otherwise it rests. Ending it makes the page of WebKit crash.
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
