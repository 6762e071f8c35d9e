import type { SkillTemplateInfo } from '#config/battle/skillTemplateList'
import { SharedText } from '#core/text/sharedText.table'
import { configHub } from '#hubs'
import type { RowOf } from '#view'
import { BaseGrid } from './baseGrid'

type View = typeof import('./item.view').default

const ACTIVE = { text: SharedText.activeSkill, color: '#ffe8b9', outline: '#aa2323' }
const PASSIVE = { text: SharedText.passiveSkill, color: '#b9fff8', outline: '#1a278b' }
const PLUS = { picture: 'jiahao', x: 41, y: 39, width: 64, height: 67 }

/** The cell of one skill: locked until told otherwise. */
export class SkillGrid extends BaseGrid<RowOf<View, 'skillGrid'>> {
  override readonly __poolCount = 10
  private _skillGroupId: number | null = null
  private _actType: number | null = null
  private _skillData: SkillTemplateInfo | null = null
  private _isAction = false
  private _bgSkinType: number | null = null
  private _isTypeLabelVisible = true
  private _isJiahao = false

  override initPool(): void {
    this._sign = 'SkillGrid'
  }

  override initUI(): void {
    super.initUI()
    this.setSkillIsAction(this._isAction)
    this.setBgSkin(this._bgSkinType)
    if (this._skillGroupId !== null) this.setSkillData(this._skillGroupId, this._actType)
    else if (this._actType !== null) this.setActType(this._actType)
    this.setJiahao(this._isJiahao)
    this.setTypeLabelVisible(this._isTypeLabelVisible)
  }

  getSkillData(): SkillTemplateInfo | null {
    return this._skillData
  }

  setSkillData(skillGroupId: number, actType: number | null): void {
    this._skillGroupId = skillGroupId
    this._skillData = configHub.skillTemplateList.getSkill(skillGroupId)
    this.setIcon(this._skillData?.sheet_pic, this._skillData?.pic)
    this.setActType(actType)
  }

  setTypeLabelVisible(flag: boolean): void {
    this._isTypeLabelVisible = flag
    this.showPart('typeLabel', flag)
  }

  /** 1 = active, else passive. */
  setActType(type: number | null): void {
    this._actType = type
    if (!this.component) return
    const { text, color, outline } = type === 1 ? ACTIVE : PASSIVE
    const label = this.ui.typeLabel
    label.setStringById(text)
    label.setColor(color)
    label.setOutLine(outline)
  }

  /** A skill that is not active lies under a lock. */
  setSkillIsAction(flag: boolean): void {
    this._isAction = flag
    this.setMask(!flag)
    this.showPart('YXJNzhezhaoWJS', !flag)
  }

  getSkillGroupId(): number | null {
    return this._skillGroupId
  }

  getActType(): number | null {
    return this._actType
  }

  getIsAction(): boolean {
    return this._isAction
  }

  /** Skills have no quality. */
  override setQuality(): void {}

  /** 1 = a golden frame above the icon, else a plain ground below it. */
  setBgSkin(type: number | null): void {
    this._bgSkinType = type
    const ground = this._nodeList?.get('bg')
    if (!ground) return
    const isFrame = type === 1
    this.setPartSkin('bg', isFrame ? 'jinsejinengkuang' : 'JNDKCG01')
    this.component!.addChild(ground, isFrame ? undefined : 0)
  }

  getBgSkinType(): number | null {
    return this._bgSkinType
  }

  setJiahao(flag: boolean): void {
    this._isJiahao = flag
    this.showExtra('jiahao', flag ? PLUS : null)
  }

  override getFromPool(): void {
    super.getFromPool()
    this.setSkillIsAction(false)
  }

  override doClear(): void {
    this._isJiahao = false
    this.setBgSkin(null)
    super.doClear()
  }

  override dispose(): void {
    this.setTypeLabelVisible(true)
    super.dispose()
  }
}
