import { EventType } from '#config/eventType.table'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
import type { Receive } from '#net/messageSender'
import * as M from '#net/messages'

export function receiveNotices(receive: Receive): void {
  receive(M.FloatTipsMessage, tip => {
    managerHub.tipsManager.showFloatTip(tip.text ?? text(tip.textId!))
    managerHub.gameDispatcher.event(EventType.Server_Notice)
  })
  receive(M.NewsTickerMessage, news => {
    const line = news.text ?? (news.textId === undefined ? undefined : text(news.textId))
    if (line !== undefined) dataHub.settingInfo.addNewsTickerMsg(line)
  })
  receive(M.AllRedDotMessage, message =>
    managerHub.redDotManager.serverRedDotUpdate(message.pairs.map(({ type, value }) => [type, value])),
  )
}
