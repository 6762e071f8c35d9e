import { managerHub } from '#hubs'
import type { ByteBuffer } from '../binary/byteBuffer'
import { formatStr } from './textFormat'
import { textPack } from './textPack'

/** The text of an id, filled with the arguments. */
export const text = (id: number | string, ...args: unknown[]): string => managerHub.yuyanbaoManager.getDescript(id, ...args)

/** Every text that players read, by id. */
export class YuyanbaoManager {
  private readonly _list = new Map<string, string>()

  /** Adds a pack; its texts replace earlier ones of the same id. */
  init(buffer: ByteBuffer): void {
    for (const { id, text } of textPack.read(buffer)) this._list.set(id, text)
  }

  /** The text filled with the arguments; an unknown id comes back as it is. */
  getDescript(id: number | string, ...args: unknown[]): string {
    const text = this._list.get(String(id))
    return text === undefined ? String(id) : formatStr(text.replaceAll('\\n', '\n'), args)
  }
}
