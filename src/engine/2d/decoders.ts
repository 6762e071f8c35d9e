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

/** Makes loaded files pictures, sheets and prefabs. Images find them by address from then on. */
export function createDecoders(readBitmap: BitmapReader): Decoders {
  const readFile = async (url: string, answer: Response) => {
    const { width, height, pixels } = await readBitmap(answer, url)
    return new PictureFile(url, width, height, pixels)
  }
  /** A texture that is downloaded when something first shows it. */
  const remoteFile = (url: string, size: readonly [number, number], name: string, loader: ResourceLoader) => {
    let pixels: Pixels | null = null
    return new PictureFile(url, ...size, {
      bitmap: null,
      get isRemote() {
        return pixels === null
      },
      async read() {
        if (pixels) return pixels.read!()
        return loader.part(name, async file => {
          const read = (await readBitmap(file, url, size)).pixels!
          const bitmap = await read.read!()
          pixels = read
          return bitmap
        })
      },
    })
  }
  return {
    picture: {
      async decode(answer, url): Promise<Picture> {
        const picture = wholePicture(await readFile(url, answer))
        addPicture(url, picture)
        return picture
      },
      users: (picture: Picture) => picture.file.users.size,
      destroy: (picture: Picture) => removePicture(picture.file.url, picture),
    },
    sheet: {
      async decode(answer, url, loader): Promise<Sheet> {
        const { scale, sheets, pages, frames }: SheetFile = await answer.json()
        const folder = url.replace(/\.[^./]+$/, '')
        const names = Array.from({ length: sheets }, (_, index) => `${folder}${index || ''}.webp`)
        const files = pages
          ? names.map((name, index) => remoteFile(url, pages[index], name, loader))
          : await Promise.all(names.map(name => loader.part(name, file => readFile(url, file))))
        if (!pages) for (const file of files) file.mates = files
        const pictures = new Map<string, Picture>()
        for (const [name, { sheet, x, y, w, h, whole, slice }] of Object.entries(frames)) {
          const [left, top, width, height] = whole ?? [0, 0, w, h]
          const filled = whole && { x: left / scale, y: top / scale, width: w / scale, height: h / scale }
          pictures.set(name, { file: files[sheet], x, y, w, h, width: width / scale, height: height / scale, slice, filled })
        }
        const loaded = new Sheet(url, pictures, files)
        addSheet(loaded)
        return loaded
      },
      users: (sheet: Sheet) => sheet.users,
      destroy: (sheet: Sheet) => removeSheet(sheet),
    },
    prefab: {
      decode: async (answer, url) => new Prefab(url, (await answer.json()) as PrefabNode),
      destroy: (prefab: Prefab) => prefab.destroy(),
    },
  }
}
