import { UIConst } from '#config/panels/uiConst'
import { configHub, managerHub } from '#hubs'
import type { SkillGrid } from '../cells/skillGrid'
import type { TUINode } from '../kit/tuiNode'
import { BasePanel } from '../panels/basePanel'
import type { PanelParams } from '../panels/panelClasses'

type View = typeof import('./skillTips.view').default
type Params = PanelParams['skillTips']

const ACTIVE = 1
/** The ground of the description is higher than its text. */
const RIM = 20
/** The line below some descriptions. */
const NOTE_HEIGHT = 32
/** What lies below the skill's picture. */
const BELOW = ['nameLabel', 'actDescLabel', 'descTitleLabel', 'leftLine', 'rightLine', 'descBg', 'descLabel'] as const

/** A skill cell with its name, its kind and a description that may be long. */
export abstract class SkillTipBase<TipParams> extends BasePanel<View, TipParams> {
  protected _skillGrid: SkillGrid | null = null
  /** The view as it was made, for a description that fills its field. */
  private made!: ReturnType<SkillTipBase<TipParams>['measure']>

  override initUI(): void {
    this.made = this.measure()
    this.setMouseThrough(true)
    this.ui['infoLayer/descLabel'].setAlign('left', 'top')
    this.ui['infoLayer/descLabel'].setWordWrap(true)
    this.ui['infoLayer/descLabel'].setRich(true)
    this.ui['infoLayer/actDescLabel'].setRich(true)
    this.ui['infoLayer/label2'].hide()
    this._skillGrid = managerHub.tCreator.createSkillGrid()
    this._skillGrid.setParentContent(this.ui['infoLayer/skillPos'])
  }

  protected kindText(actType: number): string {
    return UIConst.getColorString('类型 ', '#8b6242') + (actType === ACTIVE ? '主动技能' : '被动技能')
  }

  private measure() {
    const { ui: layer } = this.ui.infoLayer
    const topOf = (node: TUINode) => node.getPosition().y
    return {
      top: topOf(this.ui.infoLayer),
      height: layer.panelBg.getSize().y,
      picture: layer.light.getSize().y,
      field: layer.descBg.getSize().y - RIM,
      cell: topOf(layer.skillPos),
      note: topOf(layer.label2),
      below: BELOW.map(name => topOf(layer[name])),
    }
  }

  /** Longer descriptions make the tip grow, shorter ones leave more room to the picture. */
  protected fit(): void {
    const { made } = this
    const { ui: layer } = this.ui.infoLayer
    const field = layer.descLabel.getTextHeight() + (layer.label2.getIsShow() ? NOTE_HEIGHT : 0)
    const extra = Math.max(field - made.field, 0)
    const spare = Math.max(made.field - field, 0)
    layer.label2.setPosition(null, made.note + extra)
    layer.light.setSize(null, made.picture + spare)
    layer.skillPos.setPosition(null, made.cell + spare / 2)
    for (const [i, name] of BELOW.entries()) layer[name].setPosition(null, made.below[i] + spare)
    layer.descBg.setSize(null, field + RIM)
    const top = made.top + extra / 2
    const height = made.height + extra
    layer.panelBg.setSize(null, height)
    this.ui.infoLayer.setPosition(null, top)
    // The panel lies in the middle of the screen, and so the tip that has grown in the middle of the panel.
    this.setSize(null, 2 * top + height)
  }
}

/** One skill: what it does, and what unlocks it. */
export class SkillTips extends SkillTipBase<Params> {
  private _showType = 1
  private skillGroupId = 0
  private actType = ACTIVE
  private isAction = false
  private bgSkinType = 0

  override initUI(): void {
    super.initUI()
    if (this.skillGroupId > 0) this.updateInfoVeiw()
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    if (!params) return
    ;[this._showType, this.skillGroupId, this.actType, this.isAction, this.bgSkinType] = params
    this.updateInfoVeiw()
  }

  updateInfoVeiw(): void {
    this.updateInfoVeiw1()
  }

  updateInfoVeiw1(): void {
    if (!this.component) return
    const grid = this._skillGrid!
    grid.setSkillData(this.skillGroupId, this.actType)
    grid.setSkillIsAction(this.isAction)
    grid.setBgSkin(this.bgSkinType)
    const skill = configHub.skillTemplateList.getSkill(this.skillGroupId)
    this.ui['infoLayer/nameLabel'].setString(skill?.getSkillName() ?? '')
    this.ui['infoLayer/descLabel'].setString(skill?.description ?? '')
    this.ui['infoLayer/actDescLabel'].setString(this.isAction ? this.kindText(this.actType) : this.unlockText())
    this.fit()
  }

  updateInfoVeiw2(): void {
    this.updateInfoVeiw1()
  }

  private unlockText(): string {
    const { needStage = 0, needStar = 0 } = configHub.skillTemplateList.getSkill(this.skillGroupId)?.getSkillLevelInfo(1) ?? {}
    if (needStage <= 0 && needStar <= 0) return '未激活'
    return `英雄${needStage > 0 ? `${needStage}阶` : ''}${needStar > 0 ? `${needStar}星` : ''}激活`
  }
}
