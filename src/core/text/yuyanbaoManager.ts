import { managerHub } from '#hubs'
import type { ByteBuffer } from '../binary/byteBuffer'
import { formatStr } from './textFormat'
import { textPack } from './textPack'

/** The text of an id, or a wording in its place, filled with the arguments. */
export const text = (id: number | string, ...args: unknown[]): string => managerHub.yuyanbaoManager.getDescript(id, ...args)

/** The texts of the packs, by id. */
export class YuyanbaoManager {
  private readonly _list = new Map<string, string>()

  /** Adds a pack; its texts replace earlier ones of the same id. */
  init(buffer: ByteBuffer): void {
    for (const { id, text } of textPack.read(buffer)) this._list.set(id, text)
  }

  /** The text filled with the arguments. A wording stands for itself, and an unknown id is shown as it is. */
  getDescript(id: number | string, ...args: unknown[]): string {
    return formatStr(this._list.get(String(id))?.replaceAll('\\n', '\n') ?? String(id), args)
  }
}
