import { ConfigHub } from '../src/boot/configHub'
import { GameConfig } from '../src/boot/gameConfig'
import type { TemplateList } from '../src/config/templateList'
import { type TemplateListName, templateListNames } from '../src/config/templateLists.table'
import { ByteBuffer } from '../src/core/byteBuffer'
import { CommonUtil } from '../src/core/commonUtil'
import { YuyanbaoManager } from '../src/core/yuyanbaoManager'
import { configHub, publishHubs } from '../src/hubs'

/**
 * Publishes the client's own configuration tables for a server that runs by itself, all read at once.
 * In a process with a client, that client's tables serve both.
 */
export function publishTables(file: Uint8Array): void {
  publishHubs({
    configHub: new ConfigHub({ gameConfig: new GameConfig() } as never),
    managerHub: {
      templateParser: { isAllParse: true },
      yuyanbaoManager: new YuyanbaoManager(),
      commonUtil: new CommonUtil(),
    } as never,
  })
  const lists = configHub as unknown as Partial<Record<TemplateListName, TemplateList>>
  const buffer = new ByteBuffer(file)
  buffer.readInt32()
  for (let left = buffer.readInt16(); left > 0; left--) {
    const id = buffer.readInt16()
    const length = buffer.readInt32()
    const end = buffer.pos + length
    const list = lists[templateListNames[id as keyof typeof templateListNames]]
    list?.setData(buffer)
    while (list && !list.parseComplete) list.parse()
    buffer.pos = end
  }
}
