import { ConfigHub } from '#boot/hubs/configHub'
import { GameConfig } from '#boot/start/gameConfig'
import type { TemplateList } from '#config/templates/templateList'
import { type TemplateListName, templateListNames } from '#config/templates/templateLists.table'
import { ByteBuffer } from '#core/binary/byteBuffer'
import { CommonUtil } from '#core/commonUtil'
import { YuyanbaoManager } from '#core/text/yuyanbaoManager'
import { configHub, publishHubs } from '#hubs'

/**
 * Publishes the client's configuration tables for a server in a process of its own, and reads all of them at once.
 * In a process with a client, the server uses that client's tables.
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
