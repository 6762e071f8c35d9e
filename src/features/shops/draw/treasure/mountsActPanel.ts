import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { StarPatternActivityPanel } from '#features/activities/themed/starPatternActivityPanel'
import { ActivityTypeId as A } from '#features/activities/week/activityTypeId.table'
import { WING_POSE } from '#features/leader/main/lookFigure'
import { managerHub } from '#hubs'
import { type FigurePose, FigureSlot } from '#scene/models/figureSlot'
import { ownFigure } from '../../deals/ownFigures'

interface Theme {
  actType: number
  drawPanel: number
  drawRedDot: number
  figureId(): number
  pose: FigurePose
  /** Position and scale that fit the figure to the poster. */
  place: readonly [x: number, y: number, zoom: number]
}

/** The promotion page with the button to the mount's treasure hunt. */
export class MountsActPanel extends StarPatternActivityPanel {
  private readonly figure = new FigureSlot()
  protected readonly theme: Theme = {
    actType: A.Type_MountsGift1,
    drawPanel: P.mountsActLotteryPanel,
    drawRedDot: RedDot.mountTreasureLottery,
    figureId: ownFigure.mount,
    pose: { scale: 1, offset: [310, 260] },
    place: [122, 236, 0.72],
  }

  override getActType(): number {
    return this.theme.actType
  }

  override getNewBagRedDotId(): number {
    return 0
  }

  override onChouJiangClick(): void {
    this.showPanel(this.theme.drawPanel)
  }

  override updateLayoutView(): void {
    const { ui, theme } = this
    this.layOut(`activity/bg${this.getPanelId()}.jpg`)
    const [x, y, zoom] = theme.place
    ui.rolePos.setPosition(x, y)
    ui.rolePos.setScale(zoom, zoom)
    ui.chouJiangBtn.setSkin(this.getUrlFromPanelAltas('qianwangchoujiang'))
    ui.chouJiangBtn.registerRedDotIds([theme.drawRedDot], true, 93, 29)
    const icons = [ui['tabBtn1/btn'], ui['tabBtn2/btn'], ui['tabBtn4/btn']]
    for (const [i, icon] of icons.entries()) icon.loadSheetPic(...managerHub.pathManager.getTabIconPath(this.tabPanelIds[i]))
  }

  override updateModel(): void {
    this.figure.show(this.ui.rolePos, this.theme.figureId(), this.theme.pose)
  }
}

export class WingActPanel extends MountsActPanel {
  protected override readonly theme: Theme = {
    actType: A.Type_WingGift1,
    drawPanel: P.wingActLotteryPanel,
    drawRedDot: RedDot.wingtTreasureLottery,
    figureId: ownFigure.wing,
    pose: { ...WING_POSE, scale: 1, offset: [360, 260] },
    place: [124, 130, 0.6],
  }
}

export class ElfActPanel extends MountsActPanel {
  protected override readonly theme: Theme = {
    actType: A.Type_ElfGift1,
    drawPanel: P.elfActLotteryPanel,
    drawRedDot: RedDot.elfTreasureLottery,
    figureId: ownFigure.elf,
    pose: { scale: 1.5, offset: [350, 400] },
    place: [146, 336, 0.56],
  }
}
