import { strSplitToInt } from '#core/text/numberText'
import { text } from '#core/text/yuyanbaoManager'
import { escapeMarkup } from '#engine'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import type { TUINode } from '#ui/kit/tuiNode'
import { HeadItem } from '#ui/widgets/headItem'
import { ClubIconView } from '../../club/clubIconView'
import { ChannelType } from '../channelType'
import { type ChatMessageInfo, ShowType } from '../chatMessageInfo'
import { isRecent, timeRowText } from './chatRules'

const rows = rowsIn<typeof import('./chatPanel.view').default>('chatPanel')

const ROW = { width: 550, baseHeight: 122 }
const BUBBLE = { padX: 20, padY: 30, top: 60, left: 149, ownRight: 401, textRise: 5 }
const LEADING = 10
const X = { own: 93, other: 28, time: 78 }
/** Widths of the lines beside the label, which is centred in the list. */
const RULE = { span: 522, short: 130, long: 210 }

/** A player's message in a bubble, or a club's invitation. */
export class ChatMsgItem extends rows.otherChatItem<ChatMessageInfo> {
  override initUI(): void {
    const { ui, data: line } = this
    ui.nameLabel.setClippedString(line.getShowName(line.channelType))
    ui.chatLabel.setLeading(LEADING)
    ui.chatLabel.setFaceLabel(true)
    if (line.type === ChannelType.Guild_Spread_Msg) this.drawRecruitLine()
    else this.drawPlayerLine()
  }

  private drawPlayerLine(): void {
    const { senderHead, senderFrame, senderSex, chenghaoId, senderId, serverId, messageContent } = this.data
    const head = new HeadItem(this.ui.headPos)
    head.setHeadInfo(senderHead, senderFrame, senderSex, chenghaoId)
    head.addTouchCallBack(() => managerHub.commonMessageSender.sendLookPlayerInfo(senderId, serverId))
    this.ui.chatLabel.setString(escapeMarkup(messageContent))
  }

  /** Draws a club's invitation, the only kind of message with an active link. */
  private drawRecruitLine(): void {
    const { ui, data: line } = this
    const [textId, first, second] = strSplitToInt(line.messageContent, '|')
    const icon = new ClubIconView()
    icon.setIcon(ui['clubIcon/emblem'], ui['clubIcon/flag'])
    icon.setIconData(line.senderHead, line.senderFrame)
    ui.clubIcon.show()
    ui.chatLabel.setString(text(textId, first, second))
    ui.chatLabel.setRickLinkTouch(() => dataHub.chatInfo.checkChatLinkEvent(line.messageContent))
  }

  /** Fits bubble and row to the text. The list calls it during the layout, when the emojis have their positions. */
  fitToText(): void {
    if (!this.component) return
    const { chatLabel, chatBg } = this.ui
    const [width, height] = [chatLabel.getTextWidth(), chatLabel.getTextHeight()]
    const left = this.data.isSelf() ? BUBBLE.ownRight - width - BUBBLE.padX : BUBBLE.left
    chatBg.setSize(width + BUBBLE.padX, height + BUBBLE.padY)
    chatBg.setPosition(left, BUBBLE.top)
    chatLabel.setPosition(left + BUBBLE.padX / 2, BUBBLE.top + BUBBLE.padY / 2 - BUBBLE.textRise)
    this.setSize(ROW.width, ROW.baseHeight + height)
  }
}

class OwnChatMsgItem extends ChatMsgItem {
  static override readonly prefab = rows.selfChatItem.prefab
}

/** A time between two lines, or a notice. */
export class ChatTimeItem extends rows.timeItem<ChatMessageInfo> {
  override resetView(): void {
    const { img1, img2, label } = this.ui
    const { showType, sendTime, messageContent } = this.data
    const isTime = showType === ShowType.time
    const width = isRecent(sendTime) ? RULE.long : RULE.short
    for (const rule of [img1, img2]) {
      rule.setVisible(isTime)
      rule.setSize(width)
    }
    img2.setPosition(RULE.span - width)
    label.setClippedString(isTime ? timeRowText(sendTime) : messageContent)
  }
}

function systemLine({ messageContent }: ChatMessageInfo): TUINode {
  const label = managerHub.tCreator.createLabel()
  label.setColor('#bea582')
  label.setMaxWidth(ROW.width)
  label.setString(messageContent)
  return label
}

/** Creates the row for a message, at the correct distance from the list's left edge. */
export function createChatRow(line: ChatMessageInfo): TUINode {
  const placed = (row: TUINode, x: number) => {
    row.setPosition(x, 0)
    return row
  }
  if (line.isSysMsg()) return placed(systemLine(line), X.other)
  if (line.isSpecial()) return placed(new ChatTimeItem(line), X.time)
  return line.isSelf() ? placed(new OwnChatMsgItem(line), X.own) : placed(new ChatMsgItem(line), X.other)
}
