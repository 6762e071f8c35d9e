/*
 * Describes one secret realm floor to the shared fight window, which does the drawing. The floor
 * number comes in as the first panel parameter, and table lookups turn it into title, power,
 * awards and monsters. The fight button leads back here, to `fight`.
 */
import { GuideStep } from '#config/guide/guideStep.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import type { PanelParams } from '#ui/panels/panelClasses'
import { type CopyDetail, CopyDetailPanel } from '../../shared/copyDetailPanel'
import { realmAwards, realmPower, realmRow, realmStage } from '../realmRules'

type Params = PanelParams['shiKongMiJingInfoPanel']

/** One floor of the secret realm. */
export class ShiKongMiJingInfoPanel extends CopyDetailPanel<Params> {
  protected override readonly guideStep = GuideStep.ShikongHuanyu_Btn_Two
  protected override readonly hall = 'rift'

  /**
   * A floor without a row of its own takes its title from `realmStage` and its monsters from
   * `realmRow`, or shows none. Monster levels follow the floor number: floor 10 gives 1000 + 20 =
   * 1020.
   */
  protected describe([floor]: Params): CopyDetail {
    const row = configHub.shiKongMingJingTemplateList.getInfo(floor)
    return {
      title: row ? text(SharedText.floorAndGate, row.base, row.floor) : text(SharedText.chapterGate, ...realmStage(floor)),
      power: realmPower(floor),
      awards: realmAwards(floor),
      monsters: (row ?? realmRow(floor))?.monsterList ?? [],
      growth: () => ({ level: 1000 + floor * 2 }),
      canFight: floor === dataHub.shiKongMiJingInfo.getNextFloorId(),
    }
  }

  /**
   * The request names no floor. `canFight` therefore offers the button on the next floor only, so
   * that the floor shown is the one fought.
   */
  protected override fight(): void {
    this.closePanel()
    managerHub.shiKongMiJingMessageSender.sendFight()
  }
}
