import { GuideStep } from '#config/guide/guideStep.table'
import { dataHub, managerHub } from '#hubs'
import type { PanelParams } from '#ui/panels/panelClasses'
import { DungeonsText } from '../dungeonsText.table'
import { type CopyDetail, CopyDetailPanel } from '../shared/copyDetailPanel'
import { floatText, oneTicketText } from '../shared/copyParts'
import { CopyWinPanel, type WinRules } from '../shared/copyWinPanel'
import { awardsIn, difficultiesOf } from './materialRules'

type Params = PanelParams['materialCopyInfoPanel']

const hasTicket = () => dataHub.materialCopyInfo.ticketCount > 0

/** The next difficulty of a material copy, before its fight. */
export class MaterialCopyInfoPanel extends CopyDetailPanel<Params> {
  protected override readonly guideStep = GuideStep.ShiluoMijing_Btn_Two
  protected override readonly hall = 'ruins'

  protected describe([row]: Params): CopyDetail {
    return {
      title: row.name,
      power: row.showFight,
      firstPassAwards: awardsIn(row.firstPassAwards),
      awards: awardsIn(row.passAwards),
      monsters: row.monsterList,
      canFight: true,
    }
  }

  protected override fight(): void {
    if (!hasTicket()) {
      floatText(DungeonsText.ticketsLacking)
      return
    }
    const [{ groupId }] = this.params
    this.closePanel()
    managerHub.copyMessageSender.sendMaterialCopyBattle(groupId)
  }
}

/** Offers the next difficulty of the same copy while tickets last. */
export class MaterialCopyWinPanel extends CopyWinPanel {
  protected readonly rules: WinRules = {
    next: {
      isOffered() {
        const copy = dataHub.materialCopyInfo
        const last = difficultiesOf(copy.currentGroupId).at(-1)?.gateIdx ?? 0
        return hasTicket() && copy.getGateIdxByGroupId(copy.currentGroupId) < last
      },
      take() {
        if (hasTicket()) managerHub.copyMessageSender.sendMaterialCopyBattle(dataHub.materialCopyInfo.currentGroupId)
        else floatText(DungeonsText.ticketsLacking)
      },
      cost: oneTicketText,
      icon: 'dixiachengmiyao2',
    },
    closed: () => dataHub.materialCopyInfo.onBattleBackEvt(),
  }
}
