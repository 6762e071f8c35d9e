import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { dataHub, managerHub } from '#hubs'
import type { Receive } from '#net/messageSender'
import * as M from '#net/messages'
import { LineUpScreen } from '../heroInfoList'
import { HeroInfoMessage } from '../messages'
import { LAST_SERVER_TYPE, UpBattleType } from '../upBattleType.table'

export function receiveHeroes(receive: Receive): void {
  receive(HeroInfoMessage, value => dataHub.heroInfoList.updateHeroInfo(value))
  receive(M.HeroBattleMessage, value => dataHub.heroInfoList.updateHeroBattle(value))
  receive(M.ReserveOpenMessage, value => dataHub.heroInfoList.updateReserveOpenList(value))
  receive(M.HeroLinkMessage, value => onHeroLinks(value))
  receive(M.GongMingMessage, ({ heroes }) => dataHub.gongMingInfo.updateGongMingInfo(heroes))
}

function onHeroLinks({ show, links }: Infer<typeof M.HeroLinkMessage>): void {
  const { heroInfoList } = dataHub
  for (const { heroId, partnerId } of links) {
    if (partnerId === 0) heroInfoList.linkDataList.delete(heroId)
    else heroInfoList.linkDataList.set(heroId, partnerId)
    if (!show) continue
    heroInfoList.getHeroItemInfo(heroId)?.disEvent()
    if (partnerId > 0) {
      partLinked(heroId, partnerId)
      managerHub.uiManager.showPanel(PanelId.heroLinkSuccessPanel, [heroId, partnerId])
    } else {
      managerHub.uiManager.closePanel(PanelId.heroLinkPanel)
      managerHub.tipsManager.showFloatTip('解除契约成功')
    }
  }
  heroInfoList.updateLinkInfo()
}

/**
 * Linked heroes can't stand in one line-up. The server's next message parts them in the line-ups that it keeps, after which
 * the stage must begin anew.
 */
function partLinked(heroId: number, partnerId: number): void {
  const { heroInfoList } = dataHub
  for (const [type, team] of heroInfoList.battleTeam) {
    const heroes = [...team.values()]
    if (!heroes.includes(heroId) || !heroes.includes(partnerId)) continue
    if (type === UpBattleType.MainLine) heroInfoList.openHeroBattleSelectPanelState = LineUpScreen.closed
    else if (type > LAST_SERVER_TYPE)
      managerHub.commonMessageSender.sendHeroBattle(
        type,
        new Map([...team].map(([place, id]) => [place, id === heroId ? 0 : id])),
      )
  }
}
