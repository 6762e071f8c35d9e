import { EventType } from '#config/eventType.table'
import { clamp } from '#core/math/geometry'
import { SharedText } from '#core/text/sharedText.table'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { rowsIn } from '#ui/kit/listRow'
import { drawRowCard } from '#ui/kit/rowCard'
import type { TUIList } from '#ui/kit/tuiList'
import { BasePanel } from '#ui/panels/basePanel'
import { HeroesText } from '../heroesText.table'
import { trackOf } from './bookRules'
import type { HandBookTemplateInfo } from './handBookTemplateList'

type View = typeof import('./heroHandBookScorePanel.view').default

const BUBBLE = { left: -16, way: 300, right: 240 }
const MOST_CENTRED = 3

function showAwards(list: TUIList, awards: readonly ItemInfo[]): void {
  list.setItems(awards, { align: awards.length <= MOST_CENTRED ? 'center' : 'left' })
}

class HeroHandBookScoreListItem extends rowsIn<View>('heroHandBookScorePanel').listItem<HandBookTemplateInfo> {
  override resetView(): void {
    const { ui, data: mark } = this
    const { score, claimed } = trackOf(mark.type)
    ui.scoreLabel.setString(mark.point)
    showAwards(ui.itemList, mark.awardList)
    const isClaimed = mark.index <= claimed
    const isReached = score >= mark.point
    const isOffered = !isClaimed && isReached
    ui.haveGet.setVisible(isClaimed)
    ui.canGet.setVisible(isOffered)
    ui.notYet.setVisible(!isClaimed && !isReached)
    drawRowCard(ui, isOffered, isClaimed)
  }
}

/** The marks of a book's score track, without the last, which only ends it. The parameter is the book type. */
export class HeroHandBookScorePanel extends BasePanel<View, number> {
  override initUI(): void {
    this.initFrame('panelBg', 'closeBtn')
    this.ui.getBtn.addTouchCallBack(this.claim, this)
  }

  override initEvent(): void {
    this.listen(dataHub.handBookInfo, EventType.HandBookAwardGet_Update, () => this.updateView('same'))
  }

  override setParams(type?: number | null): void {
    super.setParams(type)
    const current = configHub.handBookTemplateList.getListIndexByCurrentScore(this.params, trackOf(this.params).aim)
    this.updateView(Math.max(current - 1, 0))
  }

  private updateView(scrollTo: number | 'same'): void {
    const { ui, params: type } = this
    const { handBookTemplateList: marks } = configHub
    const { score, aim, lastAim, isReady } = trackOf(type)
    const isDone = dataHub.handBookInfo.isGetMaxReward(type)
    const way = aim === lastAim ? 0 : clamp((score - lastAim) / (aim - lastAim), 0, 1)
    const share = isDone ? 1 : way
    ui.aimLabel.setString(aim)
    ui.awardsLabel.setStringById(isDone ? HeroesText.allBoxesClaimed : HeroesText.nextAwards)
    ui['progress/barLabel'].setString(score)
    ui['progress/bar'].setPercent(share)
    ui['progress/bubble/label'].setString(score)
    ui['progress/bubble'].setPosition(Math.min(BUBBLE.left + BUBBLE.way * share, BUBBLE.right))
    ui['progress/bubble'].setVisible(score !== 0)
    ui.getBtn.setCommonSkin(isReady ? 'btn_green_l' : 'btn_grey_l')
    showAwards(ui.awardList, marks.getShowAwardListByCurrentScore(type, lastAim))
    ui.itemList.setRows((marks.getList(type) ?? []).slice(0, -1), HeroHandBookScoreListItem, { scrollTo })
  }

  private claim(): void {
    if (trackOf(this.params).isReady) managerHub.handBookMessageSender.sendGetAward(this.params, true)
    else managerHub.tipsManager.showFloatDesc(SharedText.nothingToClaim)
  }
}
