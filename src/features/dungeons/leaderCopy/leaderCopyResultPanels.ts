import { EventType } from '#config/eventType.table'
import { FailStateReplayPanel } from '#features/home/result/failStateReplayPanel'
import { dataHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { CopyWinPanel, type WinRules } from '../shared/copyWinPanel'
import { BUFF_POTIONS } from './leaderCopyRules'
import { addCaption, heldPotion, offerPotion, PotionColor } from './potions'

const CELL_SCALE = 0.8
/** Centres the cells, which are narrower than the shortcuts for which their layer was made. */
const CENTRING = 16

/** When it closes, the run screen shows the gains. */
export class LeaderCopyWinPanel extends CopyWinPanel {
  protected readonly rules: WinRules = {
    closed: () => {
      managerHub.gameDispatcher.event(EventType.Leader_Win_Panel_close)
      managerHub.gameDispatcher.event(EventType.Leader_Show_Get_Float, [this.awardList ?? []])
    },
  }
}

/** Offers the buff potions in place of the ways to grow stronger. */
export class LeaderCopyFailPanel extends FailStateReplayPanel {
  override initUI(): void {
    super.initUI()
    this.ui.btnLayer.doMove(CENTRING, 0)
  }

  override initEvent(): void {
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.updateView)
    this.listen(dataHub.leaderCopyInfo, EventType.Leader_Copy_Item_Update, this.updateView)
  }

  /** The potions are lost at the end of the day. */
  override renew(): void {
    this.updateView()
  }

  override updateView(): void {
    this.setShortcuts(BUFF_POTIONS.map(createPotion))
  }
}

function createPotion(itemId: number): TUINode {
  const place = managerHub.tCreator.createNode()
  const cell = managerHub.tCreator.createItemGrid()
  const potion = heldPotion(itemId)
  cell.setItemInfo(potion)
  cell.setCountLabel(potion.getCount())
  cell.setScale(CELL_SCALE, CELL_SCALE)
  place.setName(`potion${itemId}`)
  place.setSize(117, 150)
  // The caption takes taps too, since a tap beside the place closes the screen.
  place.addTouchCallBack(() => offerPotion(itemId))
  place.addNode(cell)
  addCaption(place, '去使用', { color: PotionColor.inUse, fontSize: 24, width: 100, x: 7, y: 120 })
  return place
}
