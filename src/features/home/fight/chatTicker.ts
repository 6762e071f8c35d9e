/*
 * Keeps the two newest player messages visible on the fight screen and leads from there to the
 * chat. An update event of the chat data rebuilds the lines from scratch through `updateMessage`.
 * Until the player reaches the gate at which the world channel opens, a placeholder takes their
 * place and a tap explains the condition.
 */
import { EventType } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { ChannelType as C } from '#features/social/chat/channelType'
import type { ChatMessageInfo } from '#features/social/chat/chatMessageInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { ChatLineKind, FightMenuChatItem } from '#ui/widgets/fightMenuChatItem'
import { HudPart, type HudView } from './hudPart'

/**
 * Limits the messages and also sets the height in which fewer lines are centred.
 */
const LINES = 2
const LINE_HEIGHT = 35

const chatGate = () => configHub.conditionTemplateList.getChatNeedLevel(C.World)
const isChatOpen = () => dataHub.selfPlayerInfo.currentGateId >= chatGate()

/** The newest messages of players in the world and club channels, the oldest first. */
function getShowChatList(): ChatMessageInfo[] {
  // Both channels are merged before the cut, so the two lines may come from the same channel.
  // `flatMap` and `filter` build new arrays, so sorting leaves the stored message lists in their
  // order.
  return [C.World, C.Club]
    .flatMap(channel => dataHub.chatInfo.getMessagelist(channel) ?? [])
    .filter(({ type }) => type === C.Common_msg || type === C.Guild_Spread_Msg)
    .sort((a, b) => a.sendTime - b.sendTime)
    .slice(-LINES)
}

/** The last two chat messages. A tap opens the channel with new messages. */
export class ChatTicker extends HudPart {
  private lines: FightMenuChatItem[] = []

  constructor(hud: TUINode<HudView>) {
    super(hud)
    this.ui['down/chatList'].setTouchEnable(false)
    this.ui['down/chatBg2'].addTouchCallBack(this.showChatPanel, this)
    this.listen(dataHub.chatInfo, EventType.Chat_Fight_Update, this.updateMessage)
  }

  updateMessage(): void {
    for (const line of this.lines) line.dispose()
    const messages = isChatOpen() ? getShowChatList() : []
    this.lines = messages.map(message => {
      const line = new FightMenuChatItem(ChatLineKind.withChannel)
      line.setData(message)
      return line
    })
    // Covers both a closed chat and an open one without messages.
    if (messages.length === 0) this.lines.push(new FightMenuChatItem(ChatLineKind.placeholder))
    // A single line starts at (2 - 1) * 35 / 2 = 17.5, and two lines start at 0.
    const top = ((LINES - this.lines.length) * LINE_HEIGHT) / 2
    for (const [i, line] of this.lines.entries()) {
      line.setPosition(0, top + i * LINE_HEIGHT)
      this.ui['down/chatList'].getItemNode().addNode(line)
    }
  }

  private showChatPanel(): void {
    const { redDotManager, tipsManager, uiManager } = managerHub
    if (!isChatOpen()) {
      tipsManager.showFloatDesc(SharedText.channelOpensAtGate, chatGate(), C.getChannelNameByType(C.World))
      return
    }
    // The world channel wins if both have news, and it is also the fallback if neither has.
    const withNews = [P.chatWorldPanel, P.chatGuildPanel].find(panelId => redDotManager.getPopCountByPanelId(panelId) > 0)
    uiManager.showPanel(withNews ?? P.chatWorldPanel)
  }
}
