import { rowsIn } from '#ui/kit/listRow'
import type { WardrobeSuitTemplateInfo } from '../wardrobe/wardrobeSuitTemplateList'
import { WardrobeSuitSkillItem } from './wardrobeSuitSkillItem'

type View = typeof import('./mountSuitPanel.view').default

/** Reasons why a column has no suit. */
export const NoSuit = { notOpen: 1, atTop: 2 } as const

/** The skill of a suit, or the reason why the column has no suit. */
export class MountSuitSkillItem extends rowsIn<View>('mountSuitPanel').skillItem<WardrobeSuitTemplateInfo | null> {
  private skill: WardrobeSuitSkillItem | null = null
  private kind?: number
  private isLocked = false
  private isHigh = false

  setTemp(suit: WardrobeSuitTemplateInfo | null, kind?: number): void {
    if (!suit && !kind) return
    this.kind = kind
    this.setData(suit)
  }

  setNoActive(isLocked: boolean): void {
    this.isLocked = isLocked
    this.markSkill()
  }

  setIsHigh(flag: boolean): void {
    this.isHigh = flag
    this.markSkill()
  }

  override resetView(): void {
    const { ui, data: suit } = this
    ui.noOpenLayer.setVisible(this.kind === NoSuit.notOpen)
    ui.maxLayer.setVisible(this.kind === NoSuit.atTop)
    this.skill?.dispose()
    this.skill = suit && new WardrobeSuitSkillItem(suit)
    if (this.skill) ui.jineng.addNode(this.skill)
    this.markSkill()
  }

  private markSkill(): void {
    this.skill?.setNoActive(this.isLocked, this.isHigh && !this.isLocked)
  }
}
