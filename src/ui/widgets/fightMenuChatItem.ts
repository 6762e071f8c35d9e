import { UIConst } from '#config/panels/uiConst'
import { strSplitToInt } from '#core/text/numberText'
import { SharedText } from '#core/text/sharedText.table'
import { formatStr } from '#core/text/textFormat'
import { text } from '#core/text/yuyanbaoManager'
import { escapeMarkup } from '#engine'
import type { HudView } from '#features/home/fight/hudPart'
import { ChannelType } from '#features/social/chat/channelType'
import type { ChatMessageInfo } from '#features/social/chat/chatMessageInfo'
import type { RowOf } from '#view'
import { TUINode } from '../kit/tuiNode'

export const ChatLineKind = { withChannel: 0, placeholder: 1, plain: 2 } as const

/** What another player wrote is shown as it is, never as markup. */
function richLine({ channelType, type, name, messageContent }: ChatMessageInfo, withChannel: boolean): string {
  const { getColorString: colored } = UIConst
  const channel = withChannel ? colored(formatStr('【{0}】', [ChannelType.getChannelNameByType(channelType)]), '#2677a1') : ''
  const [textId, first, second] = type === ChannelType.Guild_Spread_Msg ? strSplitToInt(messageContent, '|') : []
  const words = textId === undefined ? escapeMarkup(messageContent) : text(textId, first, second)
  return `${channel}${colored(escapeMarkup(name), '#8c3e27')}：${colored(words, '#876145')}`
}

/** One line of a chat preview. */
export class FightMenuChatItem extends TUINode<RowOf<HudView, 'chatItem'>> {
  private message: ChatMessageInfo | null = null

  /** `kind` is a `ChatLineKind`. */
  constructor(private readonly kind: number) {
    super()
    this.setHierarchy('resources/ui/fightMenu/fightMenu_chatItem.lh')
    this.loadSheet('resources/ui/chatFaceView/chatFaceView.atlas', () => {})
  }

  override initUI(): void {
    this.ui.label.setFaceLabel(true)
    this.ui.label.setOverflow('ellipsis')
    this.ui.label.setTouchEnable(false)
  }

  setData(message: ChatMessageInfo): void {
    this.message = message
    if (this.component) this.resetView()
  }

  override resetView(): void {
    const { kind, message } = this
    if (kind === ChatLineKind.placeholder) this.ui.label.setStringById(SharedText.noChatYet)
    else if (message) this.ui.label.setString(richLine(message, kind === ChatLineKind.withChannel))
  }
}
