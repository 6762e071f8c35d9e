/*
 * Draws one skill as an icon with a lock, a label for active or passive, a ground or frame and an
 * optional plus. The setters keep their value in a field as well as drawing it, and initUI hands
 * the kept values to the same setters once the view is built. The skill itself is looked up by
 * group id in setSkillData, which also sets the label. Taking a cell from the pool locks it again,
 * so a caller has to unlock it after that.
 */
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
  private skillGroupId: number | null = null
  private actType: number | null = null
  private skillData: SkillTemplateInfo | null = null
  private isAction = false
  private bgSkinType: number | null = null
  private isTypeLabelVisible = true
  private isJiahao = false

  override initPool(): void {
    this._sign = 'SkillGrid'
  }

  override initUI(): void {
    super.initUI()
    this.setSkillIsAction(this.isAction)
    this.setBgSkin(this.bgSkinType)
    // setSkillData passes the type on to setActType, so the second branch serves a cell that was
    // given a type but no skill. Null means not set; a type of 0 still goes through and gets the
    // passive label.
    if (this.skillGroupId !== null) this.setSkillData(this.skillGroupId, this.actType)
    else if (this.actType !== null) this.setActType(this.actType)
    this.setJiahao(this.isJiahao)
    this.setTypeLabelVisible(this.isTypeLabelVisible)
  }

  getSkillData(): SkillTemplateInfo | null {
    return this.skillData
  }

  setSkillData(skillGroupId: number, actType: number | null): void {
    this.skillGroupId = skillGroupId
    // The lookup may yield null for an id without a row; the group id is kept all the same, and
    // setIcon then gets undefined for both sheet and picture.
    this.skillData = configHub.skillTemplateList.getSkill(skillGroupId)
    this.setIcon(this.skillData?.sheet_pic, this.skillData?.pic)
    this.setActType(actType)
  }

  setTypeLabelVisible(flag: boolean): void {
    this.isTypeLabelVisible = flag
    this.showPart('typeLabel', flag)
  }

  /** 1 = active, else passive. */
  setActType(type: number | null): void {
    // Kept before the check for the component, so a type set too early is not lost: initUI passes
    // it here again.
    this.actType = type
    if (!this.component) return
    const { text, color, outline } = type === 1 ? ACTIVE : PASSIVE
    const label = this.ui.typeLabel
    label.setStringById(text)
    label.setColor(color)
    label.setOutLine(outline)
  }

  /** A skill that is not active lies under a lock. */
  setSkillIsAction(flag: boolean): void {
    this.isAction = flag
    this.setMask(!flag)
    this.showPart('YXJNzhezhaoWJS', !flag)
  }

  getSkillGroupId(): number | null {
    return this.skillGroupId
  }

  getActType(): number | null {
    return this.actType
  }

  getIsAction(): boolean {
    return this.isAction
  }

  /** Skills have no quality. */
  override setQuality(): void {}

  /** 1 = a golden frame above the icon, else a plain ground below it. */
  setBgSkin(type: number | null): void {
    this.bgSkinType = type
    const ground = this._nodeList?.get('bg')
    if (!ground) return
    const isFrame = type === 1
    this.setPartSkin('bg', isFrame ? 'jinsejinengkuang' : 'JNDKCG01')
    // Adding the node again changes its place among its siblings: index 0 for the plain ground, no
    // index for the frame.
    this.component!.addChild(ground, isFrame ? undefined : 0)
  }

  getBgSkinType(): number | null {
    return this.bgSkinType
  }

  setJiahao(flag: boolean): void {
    this.isJiahao = flag
    this.showExtra('jiahao', flag ? PLUS : null)
  }

  override getFromPool(): void {
    super.getFromPool()
    this.setSkillIsAction(false)
  }

  override doClear(): void {
    this.isJiahao = false
    // Null is not 1, so the cell goes back to the plain ground and forgets the type of its last
    // use.
    this.setBgSkin(null)
    super.doClear()
  }

  override dispose(): void {
    this.setTypeLabelVisible(true)
    super.dispose()
  }
}
