import { GuideStep } from '#config/guide/guideStep.table'
import type { PropertyItem } from '#config/properties/propertyItem'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { GrowthText } from '../growthText.table'
import { type IdParam, idIn } from './idParam'
import { LookDisplay } from './lookDisplay'
import { isLeaderLook } from './lookRules'
import type { RoleShapeTemplateInfo } from './roleShapeTemplateList'
import { ShapeType } from './shapeType.table'
import { supremeProperties } from './supremeBoost'

type View = typeof import('./roleShapeLookPanel.view').default

const SCALE = 0.8

class RoleShapeLookPropItem extends rowsIn<View>('roleShapeLookPanel').propItem<PropertyItem> {
  override resetView(): void {
    this.ui.proNameLbl.setString(this.data.getName())
    this.ui.proValueLbl.setString(this.data.getValueStr())
  }
}

/** The tip of an outfit item: the look and its properties at the player's present star. */
export class RoleShapeLookPanel extends BasePanel<View, IdParam> {
  override __isZButtom = true
  private display!: LookDisplay

  /** The type whose supreme boost is applied to the values, whichever look is shown. */
  protected getType(): number {
    return ShapeType.shape
  }

  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
    this.display = new LookDisplay(this.ui.look)
    this.ui.propList.setArrow(null, this.ui.topArrow)
  }

  override setParams(params?: IdParam): void {
    super.setParams(params)
    const look = configHub.roleShapeTemplateList.getTemp(idIn(params))
    if (look) this.draw(look)
    else this.closePanel()
  }

  private draw(look: RoleShapeTemplateInfo): void {
    const { ui } = this
    const { id, type } = look
    const { wardrobeHxTemplateList: table } = configHub
    const star = Math.max(dataHub.roleShapeInfo.getStarNum(id), 1)
    const properties = [...table.getFixPorByTypeStar(id, star), ...table.getRatePropByTypeStar(id, star, false)]
    ui.nameLbl.setString(look.name)
    ui.titleLbl.setStringById(isLeaderLook(type) ? GrowthText.lookPreview : GrowthText.shapePreview)
    ui.shizhuangdi.setVisible(type !== ShapeType.bullet)
    ui.propList.setRows(supremeProperties(this.getType(), properties), RoleShapeLookPropItem)
    if (type === ShapeType.bullet) this.display.showBullet(look)
    else this.display.showFigure(type, look.getShowFigureId(), type === ShapeType.wing ? 1 : SCALE, false)
  }

  override getGuideNode(): TUINode | null {
    return managerHub.newlyGuideManager.getGuideTemp()?.id === GuideStep.Adventure_Role_Shape ? this.ui.closeBtn : null
  }
}
