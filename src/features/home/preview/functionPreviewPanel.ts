import { EventType } from '#config/eventType.table'
import { GuideStep } from '#config/guide/guideStep.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { configHub, dataHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import type { FunctionPreviewTemplateInfo } from './functionPreviewTemplateList'
import { FunctionPreviewListItem } from './previewItem'

type View = typeof import('./functionPreviewPanel.view').default

const BOTTOM_MARGIN = 10
/** Milliseconds until the list stands still for the guide. */
const GUIDE_DELAY = 200

/** The systems that open later in the game, with what waits behind each. */
export class FunctionPreviewPanel extends BasePanel<View> {
  /** Whether the guide may point at a row; null until it has asked. */
  private canGuide: boolean | null = null

  override initUI(): void {
    managerHub.sdkApi.writeKVByUseId('funcPreview', '1')
    managerHub.redDotManager.show(RedDot.funcPreview, dataHub.activityInfo.getFuncPreviewRed())
    this.initFrame('youjianbeibu', 'DTSKDtips01dagban')
    this.ui.itemList.setPadding(0, 0, BOTTOM_MARGIN)
  }

  override initEvent(): void {
    this.listen(dataHub.activityInfo, EventType.FuncPreview_Info, this.updateView)
  }

  override resetView(): void {
    this.updateView()
  }

  updateView(): void {
    const rows = configHub.functionPreviewTemplateList.getTotleList().toSorted((a, b) => order(a) - order(b))
    this.ui.itemList.setRows(rows, FunctionPreviewListItem)
  }

  override getGuideNode(): TUINode | null {
    const step = managerHub.newlyGuideManager.getGuideTemp()?.id
    if (step === GuideStep.Dian_Go && !this.canGuide) {
      if (this.canGuide === null) this.startTimer(GUIDE_DELAY, this.allowGuide)
      this.canGuide = false
      return null
    }
    return this.ui.itemList.getItemByIndex(0)?.getGuideNode() ?? null
  }

  private allowGuide(): void {
    this.canGuide = true
  }
}

const GATES = 1e6

/** Sort key of a row: open systems first, then locked ones in the order in which the player reaches them, claimed ones last. */
function order({ index, openTempId }: FunctionPreviewTemplateInfo): number {
  const system = configHub.systemOpenTemplateList.getItem(openTempId)
  const isClaimed = dataHub.activityInfo.funcPreviewInfo[index - 1] === 1
  const isOpen = system !== null && managerHub.systemOpenTester.isCanShow(system.panelId)
  return (isClaimed ? 2 * GATES : 0) + (isOpen ? 0 : GATES) + (system?.open_gate ?? 0)
}
