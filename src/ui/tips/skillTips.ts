import { configHub, managerHub } from '#hubs'
import type { SkillGrid } from '../cells/skillGrid'
import { BasePanel } from '../panels/basePanel'
import type { PanelParams } from '../panels/panelClasses'

type View = typeof import('./skillTips.view').default
type Params = PanelParams['skillTips']

const ACTIVE = 1
/** Height of the description in the view, in design pixels. Longer ones make the tip grow. */
const DESCRIPTION = 166
const RIM = 20
const PICTURE = 222
/** Where the cell stands in the view, and what lies below it. */
const CELL = 36
const BELOW = [
  ['nameLabel', 190],
  ['actDescLabel', 256],
  ['descTitleLabel', 296],
  ['leftLine', 302],
  ['rightLine', 302],
  ['descBg', 336],
  ['descLabel', 346],
] as const
/** The line below some descriptions. */
const NOTE = { y: 490, height: 32 }
const HEIGHT = 560
const TOP = 373

/** A skill cell with its name, its kind and a description that may be long. */
export abstract class SkillTipBase<TipParams> extends BasePanel<View, TipParams> {
  protected _skillGrid: SkillGrid | null = null

  override initUI(): void {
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
    return configHub.uiConst.getColorString('类型 ', '#8b6242') + (actType === ACTIVE ? '主动技能' : '被动技能')
  }

  protected fit(): void {
    const { ui } = this
    const note = ui['infoLayer/label2']
    const field = ui['infoLayer/descLabel'].getTextHeight() + (note.getIsShow() ? NOTE.height : 0)
    const extra = Math.max(field - DESCRIPTION, 0)
    const spare = Math.max(DESCRIPTION - field, 0)
    note.setPosition(null, NOTE.y + extra)
    ui['infoLayer/light'].setSize(null, PICTURE + spare)
    ui['infoLayer/skillPos'].setPosition(null, CELL + spare / 2)
    for (const [name, y] of BELOW) ui[`infoLayer/${name}`].setPosition(null, y + spare)
    ui['infoLayer/descBg'].setSize(null, field + RIM)
    const top = TOP + extra / 2
    ui['infoLayer/panelBg'].setSize(null, HEIGHT + extra)
    ui.infoLayer.setPosition(null, top)
    // The panel lies in the middle of the screen, and so the tip that has grown in the middle of the panel.
    this.setSize(null, 2 * top + HEIGHT + extra)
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
