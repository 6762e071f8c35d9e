import type { PrefabNode, SheetFile } from '../formats'
import type { Decoders, ResourceLoader } from '../resourceLoader'
import { type Picture, PictureFile, type Pixels, wholePicture } from './picture'
import { addPicture, addSheet, removePicture, removeSheet, Sheet } from './pictures'
import { Prefab } from './prefab'

/** The pixels of a file, or only their number where nothing is drawn. */
interface Bitmap {
  width: number
  height: number
  pixels: Pixels | null
}

/** `size` is that of the picture where it is known. */
type BitmapReader = (answer: Response, url: string, size?: readonly [number, number]) => Promise<Bitmap>

/** Turns loaded files into pictures, sheets and prefabs. From then on images find the pictures by their addresses. */
export function createDecoders(readBitmap: BitmapReader): Decoders {
  const readFile = async (url: string, answer: Response, loader: ResourceLoader) => {
    const { width, height, pixels } = await readBitmap(answer, url)
    const isPacked = pixels !== null && !pixels.bitmap
    return new PictureFile(url, width, height, isPacked ? readLater(url, [width, height], loader, pixels) : pixels)
  }
  /** Pixels that are decoded when something first shows them. If `packed` is missing or damaged, the file is downloaded then. */
  const readLater = (url: string, size: readonly [number, number], loader: ResourceLoader, packed: Pixels | null): Pixels => {
    let pixels = packed
    const read = async (file: Response) => {
      const decoded = (await readBitmap(file, url, size)).pixels!
      const bitmap = await decoded.read!()
      pixels = decoded
      return bitmap
    }
    return {
      bitmap: null,
      get isRemote() {
        return pixels === null
      },
      async read() {
        try {
          if (pixels) return await pixels.read!()
        } catch {
          pixels = null
        }
        return loader.bring(url, read, { canWait: true })
      },
    }
  }
  return {
    picture: {
      async decode(answer, url, loader): Promise<Picture> {
        return wholePicture(await readFile(url, answer, loader))
      },
      publish: (picture: Picture) => addPicture(picture.file.url, picture),
      users: (picture: Picture) => picture.file.users.size,
      destroy: (picture: Picture) => removePicture(picture.file.url, picture),
    },
    sheet: {
      async decode(answer, url, loader): Promise<Sheet> {
        const { scale, sheets, pages, frames }: SheetFile = await answer.json()
        const folder = url.replace(/\.[^./]+$/, '')
        const names = Array.from({ length: sheets }, (_, index) => `${folder}${index || ''}.webp`)
        const files = pages
          ? names.map((name, index) => new PictureFile(name, ...pages[index], readLater(name, pages[index], loader, null)))
          : await Promise.all(names.map(name => loader.bring(name, file => readFile(name, file, loader))))
        if (!pages) for (const file of files) file.mates = files
        const pictures = new Map<string, Picture>()
        for (const [name, { sheet, x, y, w, h, whole, slice }] of Object.entries(frames)) {
          const [left, top, width, height] = whole ?? [0, 0, w, h]
          const filled = whole && { x: left / scale, y: top / scale, width: w / scale, height: h / scale }
          pictures.set(name, { file: files[sheet], x, y, w, h, width: width / scale, height: height / scale, slice, filled })
        }
        return new Sheet(url, pictures, files)
      },
      publish: (sheet: Sheet) => addSheet(sheet),
      users: (sheet: Sheet) => sheet.users,
      destroy: (sheet: Sheet) => removeSheet(sheet),
    },
    prefab: {
      decode: async (answer, url) => new Prefab(url, (await answer.json()) as PrefabNode),
      destroy: (prefab: Prefab) => prefab.destroy(),
    },
  }
}
