/*
 * Lists the preview templates as rows sorted by claim, opening and gate. initUI fetches the rows
 * and wires the list to them; updateView sorts and rebuilds, on resetView and again when
 * activityInfo raises FuncPreview_Info. The guide gets its node from the top row, after a short
 * wait on the step Dian_Go.
 */
import { EventType } from '#config/eventType.table'
import { GuideStep } from '#config/guide/guideStep.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { platform } from '#core/platform'
import type { FunctionPreviewTemplateInfo } from '#features/home/preview/functionPreviewTemplateList'
import { configHub, dataHub, managerHub } from '#hubs'
import type { NodePath } from '#view'
import type { TUIList } from '../kit/tuiList'
import type { TUINode } from '../kit/tuiNode'
import { BasePanel } from '../panels/basePanel'
import { FunctionPreviewListItem } from './previewItem'

const ROW = { width: 575, height: 157, gap: 10 }
/** Milliseconds until the list stands still for the guide. */
const GUIDE_DELAY = 200

/** The systems that open later in the game, with what waits behind each. */
export class FunctionPreviewPanel extends BasePanel<NodePath<typeof import('./functionPreviewPanel.view').default>> {
  private rows: FunctionPreviewTemplateInfo[] = []
  private list!: TUIList<FunctionPreviewListItem, FunctionPreviewTemplateInfo>
  /** Asked for the way there; null until then. */
  private canGuide: boolean | null = null

  override initUI(): void {
    managerHub.sdkApi.writeKVByUseId('funcPreview', '1')
    managerHub.redDotManager.show(RedDot.funcPreview, dataHub.activityInfo.getFuncPreviewRed())
    this.initFrame('youjianbeibu', 'DTSKDtips01dagban')
    this.rows = configHub.functionPreviewTemplateList.getTotleList()
    this.list = this.getChildByName('itemList', 'List')
    // The callbacks read `this.rows` at call time, so an in-place sort reaches the list without
    // wiring it again.
    this.list.setCallBacks(
      index => new FunctionPreviewListItem(this.rows[index]),
      index => this.rows[index],
      () => this.rows.length,
      this,
    )
    this.list.setGap(0, ROW.gap)
    this.list.setPadding(0, 0, ROW.gap)
  }

  override resetView(): void {
    this.updateView()
  }

  updateView(): void {
    this.rows.sort((a, b) => order(a) - order(b))
    // A row reads its open and claimed state once, when it is built, so a change shows only if the
    // rows are made anew.
    this.list.removeAllItems()
    this.list.setFormat(ROW.width, ROW.height, 'vertical', 1)
    this.list.refreshNow()
  }

  override initEvent(): void {
    dataHub.activityInfo.on(EventType.FuncPreview_Info, this, this.updateView)
  }

  override removeEvent(): void {
    dataHub.activityInfo.off(EventType.FuncPreview_Info, this, this.updateView)
  }

  override getGuideNode(): TUINode | null {
    const step = managerHub.newlyGuideManager.getGuideTemp()?.id
    // The first ask starts the timer and turns null into false, so later asks neither restart it
    // nor get a node until allowGuide has run.
    if (step === GuideStep.Dian_Go && !this.canGuide) {
      if (this.canGuide === null) platform.timer.once(GUIDE_DELAY, this, this.allowGuide)
      this.canGuide = false
      return null
    }
    return this.list.getItemByIndex(0)?.getGuideNode() ?? null
  }

  private allowGuide(): void {
    this.canGuide = true
  }

  override dispose(): void {
    // Stops a pending allowGuide from running on a disposed panel.
    platform.timer.clearAll(this)
    super.dispose()
  }
}

/**
 * Size of one sort band; `open_gate` must stay below it or the groups mix.
 */
const GATES = 1e6

/** Claimed ones sink to the end, open ones rise to the top, the others come as the player will reach them. */
function order({ index, openTempId }: FunctionPreviewTemplateInfo): number {
  const system = configHub.systemOpenTemplateList.getItem(openTempId)
  const isClaimed = dataHub.activityInfo.funcPreviewInfo[index - 1] === 1
  const isOpen = system !== null && managerHub.systemOpenTester.isCanShow(system.panelId)
  // At gate 30 an open unclaimed row scores 30, a closed one 1000030, an open claimed one 2000030.
  // Without a system template an unclaimed row scores 1000000.
  return (isClaimed ? 2 * GATES : 0) + (isOpen ? 0 : GATES) + (system?.open_gate ?? 0)
}
