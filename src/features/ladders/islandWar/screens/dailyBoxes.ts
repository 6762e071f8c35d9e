import { SharedText } from '#core/text/sharedText.table'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemGrid } from '#ui/cells/itemGrid'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import type { TUINode } from '#ui/kit/tuiNode'
import { LaddersText } from '../../laddersText.table'
import { IslandAwardType } from '../islandwarRules'
import { CLAIM_GLOW } from './islandwarWidgets'

type View = typeof import('./islandwarMainPanel.view').default

const BOXES = [0, 1, 2] as const
const CELL = { scale: 0.5, inset: 5.5 }
const BROWN = '#7b4921'

const isClaimed = (box: number) => box < dataHub.islandwarInfo.curDayHasGetTimes
const isClaimable = (box: number) => !isClaimed(box) && box < dataHub.islandwarInfo.curDayCanGetTimes

/** The awards for the first fights of a day. The box button of the main screen opens their layer. */
export class DailyBoxes {
  private readonly total: number
  private readonly claimableColour: string
  private readonly cells: ItemGrid[]
  private glows: (EffectObj2D | null)[] = []

  constructor(private readonly ui: TUINode<View>['ui']) {
    const row = configHub.islandWarAwardTemplateList.getListByType(IslandAwardType.day).at(0)
    const [award = null] = configHub.awardTemplateList.getPropsByStr(row?.awardListStr)
    this.total = row?.conditions[0] ?? 0
    this.claimableColour = ui['downLayer/boxLayer/label1'].getColor()!
    this.cells = BOXES.map(box => {
      const cell = managerHub.tCreator.createItemGrid()
      cell.setItemInfo(award)
      cell.setScale(CELL.scale, CELL.scale)
      cell.setPosition(CELL.inset, CELL.inset)
      cell.addTouchCallBack(() => (isClaimable(box) ? managerHub.islandwarMessageSender.sendGetDayAward() : cell.showTip()))
      ui[`downLayer/boxLayer/cellPos${box}`].addNode(cell)
      return cell
    })
  }

  draw(): void {
    const { ui } = this
    const { effect, centre } = CLAIM_GLOW
    ui['downLayer/boxLayer/countLabel'].setString(`${this.total - dataHub.islandwarInfo.curDayHasGetTimes}/${this.total}`)
    for (const box of BOXES) {
      const label = ui[`downLayer/boxLayer/label${box}`]
      this.cells[box].setSelect(isClaimed(box), true)
      if (isClaimed(box)) label.setStringById(SharedText.boxClaimed)
      else label.setStringById(LaddersText.fightsNeeded, box + 1)
      label.setColor(isClaimable(box) ? this.claimableColour : BROWN)
    }
    for (const glow of this.glows) glow?.dispose()
    this.glows = BOXES.filter(isClaimable).map(box => ui[`downLayer/boxLayer/cellPos${box}`].spawnEffect(effect, centre, centre))
    ui['downLayer/dayAwardBtn'].setReddot(BOXES.some(isClaimable))
  }
}
