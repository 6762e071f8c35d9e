import type { GuideTemplateInfo } from '#config/guide/guideTemplateList'
import type { Resource } from '#engine/services'
import { configHub, managerHub } from '#hubs'
import type { TUIImage } from '../kit/tuiImage'
import { TUINode } from '../kit/tuiNode'
import { GuideOrder, holdTouches } from './guideLayers'

type View = typeof import('./newlyOpenView.view').default

const PATH = 'resources/ui/newlyOpenView/newlyOpenView'
const SHOWN_MS = 3000
/** The icon's middle, from the middle of the screen. */
const ICON = { x: 5, y: -95 }
const MENU_ICON = '1'

/** Sheet, frame and name. A menu icon is given by its id alone. */
function parseContent(content: string): string[] {
  const [kind, ...fields] = content.split(',')
  return kind === MENU_ICON ? [configHub.iconTemplateList.getInfo(Number(fields[0]))?.path ?? '', ...fields] : fields
}

/** Announces a function that has just opened, and hands its icon over for the flight. */
export class NewlyOpenView extends TUINode<View> {
  private step!: GuideTemplateInfo
  private onEnd!: () => void
  private onComplete!: () => void
  private target!: object
  private icon: TUIImage | null = null
  private shownMs = 0

  setTemp(step: GuideTemplateInfo, onEnd: () => void, target: object, onComplete: () => void): void {
    this.step = step
    this.onEnd = onEnd
    this.target = target
    this.onComplete = onComplete
    holdTouches(managerHub.uiManager.layer3, true)
    // Also while the files load: if they never come, the guide goes on without the announcement.
    this.startTick(this.closeTick)
    this.loadSheet(`${PATH}.atlas`, this.sheetComplete)
  }

  private sheetComplete(sheet: Resource | null): void {
    if (!sheet) return
    const [iconSheet] = parseContent(this.step.content)
    // The rays begin with the icon in them, or without it if its file never comes.
    this.loadSheet(managerHub.pathManager.getAtlasUrl(iconSheet), () => this.setHierarchy(`${PATH}.lh`))
  }

  override initUI(): void {
    const { width, height } = this.component!
    const [sheet, frame, name] = parseContent(this.step.content)
    this.icon = managerHub.tCreator.createImage()
    this.icon.setName('guideIcon')
    this.icon.setAnchor(0.5, 0.5, false)
    this.icon.setPosition(width / 2 + ICON.x, height / 2 + ICON.y)
    // `addNode` would make the view the owner of the icon, and dispose it during its flight.
    this.component!.addChild(this.icon.component!)
    this.icon.loadSheetPic(sheet, frame, null, undefined, true)
    this.ui.nameLabel.setString(name)
    this.ui.sureBtn.addTouchCallBack(this.closeHandler, this)
    this.loadPanelComplete()
  }

  private loadPanelComplete(): void {
    this.setName('newlyOpenView')
    this.setParent(managerHub.uiManager.layer3, GuideOrder.view)
    this.component!.setEdges({ centerX: 0, centerY: 0 })
    this.shownMs = 0
  }

  private closeTick(elapsed: number): void {
    if (!managerHub.uiManager.mainMenu) return
    this.shownMs += elapsed
    if (this.shownMs >= SHOWN_MS) this.closeHandler()
  }

  private closeHandler(): void {
    this.onComplete.call(this.target)
    this.onEnd.call(this.target)
  }

  /** The icon moves to `layer3`, where it outlives the view. Null before the view has loaded. */
  getIcon(): TUIImage | null {
    const { icon } = this
    if (!icon) return null
    const { layer3 } = managerHub.uiManager
    this.icon = null
    icon.setParent(layer3, GuideOrder.view)
    icon.setPosition(layer3.width / 2 + ICON.x, layer3.height / 2 + ICON.y)
    return icon
  }

  override dispose(): void {
    this.icon?.dispose()
    this.icon = null
    super.dispose()
  }
}
