/*
 * Turns one gate's template row into the title, power, awards and monsters that the shared detail
 * panel draws.
 */
import { GuideStep } from '#config/guide/guideStep.table'
import { configHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import type { PanelParams } from '#ui/panels/panelClasses'
import { type CopyDetail, CopyDetailPanel } from '../shared/copyDetailPanel'
import { gateTitle } from './leaderCopyRules'

type Params = PanelParams['leaderCopyInfoPanel']

/** The monsters and awards of a gate. The fight itself is started from the run screen. */
export class LeaderCopyInfoPanel extends CopyDetailPanel<Params> {
  protected override readonly guideStep = GuideStep.ShiluoMijing_Btn_Two
  protected override readonly hall = 'ring'

  protected describe([{ id, showFight, fixAwardId, showId, monsterList }]: Params): CopyDetail {
    const awards = configHub.awardTemplateList.getPropsByIds([fixAwardId])
    // A showId of 0 or less adds nothing. With a showId of 500, say, one piece of item 500 follows
    // the fixed award in the list.
    if (showId > 0) awards.push(ItemInfo.of(showId, 1))
    return { title: gateTitle(id), power: showFight, awards, monsters: monsterList, canFight: false }
  }
}
