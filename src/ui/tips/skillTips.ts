import { configHub, managerHub } from '#hubs'
import { CELL_SIZE } from '../cells/baseGrid'
import type { SkillGrid } from '../cells/skillGrid'
import type { TUIImage } from '../kit/tuiImage'
import type { TUILabel } from '../kit/tuiLabel'
import type { TUINode } from '../kit/tuiNode'
import { BasePanel } from '../panels/basePanel'

type View = typeof import('./skillTips.view').default

type Params = [showType: number, skillGroupId: number, actType: number, isAction: boolean, bgSkinType: number]

const ACTIVE = 1
/** Design pixels. Longer descriptions make the tip grow. */
const DESCRIPTION = 166
const HEIGHT = 560
const TOP = 373

/** One skill: what it does, and what unlocks it. */
export class SkillTips extends BasePanel<View, Params> {
  private _showType = 1
  private skillGroupId = 0
  private actType = ACTIVE
  private isAction = false
  private bgSkinType = 0
  private _infoLayer!: TUINode
  private _panelBg!: TUIImage
  private _nameLabel!: TUILabel
  private _descLabel!: TUILabel
  private _actDescLabel!: TUILabel
  private _skillGrid: SkillGrid | null = null

  override initUI(): void {
    this.setMouseThrough(true)
    this._infoLayer = this.getChildByName('infoLayer')
    this._panelBg = this.getChildByName('infoLayer/panelBg', 'Image')
    this._nameLabel = this.getChildByName('infoLayer/nameLabel', 'Label')
    this._descLabel = this.getChildByName('infoLayer/descLabel', 'Label')
    this._descLabel.setAlign('left', 'top')
    this._descLabel.setWordWrap(true)
    this._descLabel.setRich(true)
    this._actDescLabel = this.getChildByName('infoLayer/actDescLabel', 'Label')
    this._actDescLabel.setRich(true)
    this.getChildByName('infoLayer/label2').hide()
    const place = this.getChildByName('infoLayer/skillPos')
    const scale = place.getSize().x / CELL_SIZE
    this._skillGrid = managerHub.tCreator.createSkillGrid()
    this._skillGrid.setScale(scale, scale)
    place.addNode(this._skillGrid)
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
    this._nameLabel.setString(skill?.getSkillName() ?? '')
    this._descLabel.setString(skill?.description ?? '')
    this._actDescLabel.setString(this.isAction ? this.kindText() : this.unlockText())
    this.fit()
  }

  updateInfoVeiw2(): void {
    this.updateInfoVeiw1()
  }

  private kindText(): string {
    return configHub.uiConst.getColorString('类型 ', '#8b6242') + (this.actType === ACTIVE ? '主动技能' : '被动技能')
  }

  private unlockText(): string {
    const { needStage = 0, needStar = 0 } = configHub.skillTemplateList.getSkill(this.skillGroupId)?.getSkillLevelInfo(1) ?? {}
    if (needStage <= 0 && needStar <= 0) return '未激活'
    return `英雄${needStage > 0 ? `${needStage}阶` : ''}${needStar > 0 ? `${needStar}星` : ''}激活`
  }

  private fit(): void {
    const extra = Math.max(this._descLabel.getTextHeight() - DESCRIPTION, 0)
    const top = TOP + extra / 2
    this._panelBg.setSize(null, HEIGHT + extra)
    this._infoLayer.setPosition(null, top)
    // The panel lies in the middle of the screen, and so the tip that has grown in the middle of the panel.
    this.setSize(null, 2 * top + HEIGHT + extra)
  }

  override dispose(): void {
    this._skillGrid?.dispose()
    this._skillGrid = null
    super.dispose()
  }
}
