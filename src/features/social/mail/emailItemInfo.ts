import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { setFields } from '#core/record'
import { text } from '#core/text/yuyanbaoManager'
import { ItemInfo } from '#state/itemInfo'
import { type EmailAttachment, type EmailRecord, EmailType } from './messages'

/** Indexes in `state`. */
export const [READ, TAKEN] = [0, 1]

/** One mail. Times are server seconds. */
export class EmailItemInfo extends EventDispatcherBase {
  id = 0
  type = 0
  title = ''
  /** May be rich text. */
  content = ''
  sendTime = 0
  /** The eight bits of the state byte, the lowest first. */
  state: number[] = []
  overdueTime = 0
  /** Attachments, by template id. */
  itemInfoList: ItemInfo[] = []

  get isRead(): boolean {
    return this.state[READ] === 1
  }

  /** Also true for a mail without attachments. */
  get isTaken(): boolean {
    return this.state[TAKEN] === 1
  }

  setData({ id, type, title, content, sendTime, state, overdueTime, items }: EmailRecord): void {
    const isPlain = type === EmailType.plain
    this.id = id
    this.type = type
    this.title = isPlain ? title : text(title)
    this.content = isPlain ? content : text(content)
    this.sendTime = sendTime
    this.state = Array.from({ length: 8 }, (_, bit) => (state >> bit) & 1)
    this.overdueTime = overdueTime
    this.itemInfoList = items.map(item => this.readItemInfo(new ItemInfo(), item)).sort((a, b) => a.tempId - b.tempId)
    if (items.length === 0) this.state[TAKEN] = 1
  }

  readItemInfo(item: ItemInfo, { tempId, ...details }: EmailAttachment): ItemInfo {
    item.setTempId(tempId)
    return setFields(item, details)
  }

  dispose(): void {
    this.id = this.type = this.sendTime = this.overdueTime = 0
    this.title = this.content = ''
    this.state = []
    this.itemInfoList = []
  }
}
