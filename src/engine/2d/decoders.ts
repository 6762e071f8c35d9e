import type { PrefabNode, SheetFile } from '../formats'
import type { Decoders } from '../resourceLoader'
import { type Picture, PictureFile, type Pixels, wholePicture } from './picture'
import { addPicture, addSheet, removePicture, removeSheet, Sheet } from './pictures'
import { Prefab } from './prefab'

/** The pixels of a file, or only their number where nothing is drawn. */
export interface Bitmap {
  width: number
  height: number
  pixels: Pixels | null
}

export type BitmapReader = (answer: Response) => Promise<Bitmap>

/** Makes loaded files pictures, sheets and prefabs. Images find them by address from then on. */
export function createDecoders(readBitmap: BitmapReader): Decoders {
  const readFile = async (url: string, answer: Response) => {
    const { width, height, pixels } = await readBitmap(answer)
    return new PictureFile(url, width, height, pixels)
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
        const { scale, sheets, frames }: SheetFile = await answer.json()
        const folder = url.replace(/\.[^./]+$/, '')
        const names = Array.from({ length: sheets }, (_, index) => `${folder}${index || ''}.webp`)
        const files = await Promise.all(names.map(async name => readFile(url, await loader.part(name))))
        const pictures = new Map<string, Picture>()
        for (const [name, { sheet, x, y, w, h, slice }] of Object.entries(frames))
          pictures.set(name, { file: files[sheet], x, y, w, h, width: w / scale, height: h / scale, slice })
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
