/*
 * Fills the shared detail panel with one floor's place, power, awards and guards, then arranges
 * the parts by two facts: whether the floor is the next to be fought and whether it ends its base.
 * Fighting needs a ticket, and without one the ticket shop opens instead. The recommended team is
 * shown in a panel of its own.
 */
import { GuideStep } from '#config/guide/guideStep.table'
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
import type { PanelParams } from '#ui/panels/panelClasses'
import { type CopyDetail, CopyDetailPanel } from '../../shared/copyDetailPanel'
import { FLOORS_A_BASE, guardGrowth, towerAwards, towerPlace, towerPower, towerRow } from '../towerRules'

type Params = PanelParams['advancePrisonInfoPanel']

const RECORD_Y = { besideFight: 968, alone: 860 }
/** The ground of the awards, and the left edge of their strip, with and without the button of the recommended team beside them. */
const AWARDS = { alone: { width: 552, strip: 86 }, besideRecord: { width: 456, strip: 38 } }

/**
 * With 34 floors passed only floor 35 counts, so floors already passed and those further up can be
 * looked at but not fought.
 */
const isNext = (floor: number) => floor === dataHub.advancePrisonInfo.towerId + 1

/** One floor of the tower. The last floor of a base has a recommended line-up. */
export class AdvancePrisonInfoPanel extends CopyDetailPanel<Params> {
  protected override readonly guideStep = GuideStep.DixiaMicheng_Gtn_Two
  protected override readonly hall = 'tower'

  override initUI(): void {
    super.initUI()
    this.ui.tongguantuijian.addTouchCallBack(this.showRecord, this)
  }

  protected describe([floor]: Params): CopyDetail {
    return {
      title: text(SharedText.chapterGate, ...towerPlace(floor)),
      power: towerPower(floor),
      awards: towerAwards(floor),
      monsters: towerRow(floor)?.monsterList ?? [],
      growth: slot => guardGrowth(floor, slot),
      canFight: isNext(floor),
    }
  }

  override updateView(): void {
    super.updateView()
    const [floor] = this.params
    // Floors count from 1 within a base, so floor 30 is the tenth of base 3 and has a team to
    // show.
    const hasRecord = towerPlace(floor)[1] === FLOORS_A_BASE
    // A floor that can be fought keeps the wide awards, since the button then moves down beside
    // the fight button.
    const { width, strip } = hasRecord && !isNext(floor) ? AWARDS.besideRecord : AWARDS.alone
    this.ui.tongguantuijian.setVisible(hasRecord)
    this.ui.tongguantuijian.setPosition(null, isNext(floor) ? RECORD_Y.besideFight : RECORD_Y.alone)
    this.ui['tongguanjiangli/ground'].setSize(width)
    this.ui['tongguanjiangli/awardPos'].setPosition(strip)
  }

  protected override fight(): void {
    if (!dataHub.advancePrisonInfo.hasTicket()) {
      this.showPanel(PanelId.advancePrisonBuyTicketPanel)
      return
    }
    this.closePanel()
    managerHub.copyMessageSender.sendAdvacnePrisonBattle()
  }

  private showRecord(): void {
    const [floor] = this.params
    const row = towerRow(floor)
    if (row) this.showPanel(PanelId.advancePrisonRecordPanel, [row, towerPower(floor)])
  }
}
