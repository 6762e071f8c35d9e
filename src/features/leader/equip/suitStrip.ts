import { PanelId } from '#config/panels/panelId.table'
import { configHub, managerHub } from '#hubs'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUIList } from '#ui/kit/tuiList'
import { WardrobeSuitSkillItem } from './wardrobeSuitSkillItem'

const MOST_SUITS = 10
/** Distance between two suits. */
const STEP = 177
const SKILL_X = 57
const ARROW = { y: 27, width: 47, height: 52 }
/** Milliseconds from a redraw to scrolling. */
const SCROLL_DELAY = 50

/** The skills of all suits of a shape type. The arrows between them are lit up to the player's suit. */
export class SuitStrip {
  private readonly arrows: TUIImage[]
  private readonly skills: WardrobeSuitSkillItem[] = []
  private quality = 0

  /** `skinOf` returns the address of a picture in the sheet of the list's view. */
  constructor(
    private readonly list: TUIList,
    type: number,
    private readonly skinOf: (picture: string) => string,
  ) {
    for (let quality = 1; quality <= MOST_SUITS; quality++) {
      const suit = configHub.wardrobeSuitTemplateList.getTemp(type, quality)
      if (!suit) break
      this.skills.push(new WardrobeSuitSkillItem(suit))
    }
    list.setScrollType('horizontal')
    list.setContentViewSize(this.skills.length * STEP + ARROW.width)
    this.arrows = Array.from({ length: this.skills.length + 1 }, (_, i) => this.addArrow(i))
    for (const [i, skill] of this.skills.entries()) {
      list.getItemNode().addNode(skill)
      skill.setPosition(SKILL_X + i * STEP, 0)
      skill.addTouchCallBack(() => managerHub.uiManager.showPanel(PanelId.mountSuitPanel, [type, skill.quality]))
    }
  }

  private addArrow(index: number): TUIImage {
    const arrow = managerHub.tCreator.createImage()
    this.list.getItemNode().addNode(arrow)
    arrow.setSize(ARROW.width, ARROW.height)
    arrow.setPosition(index * STEP, ARROW.y)
    return arrow
  }

  /** `quality` is that of the active suit, 0 for none. */
  show(quality: number): void {
    this.quality = quality
    for (const [i, arrow] of this.arrows.entries()) arrow.setSkin(this.skinOf(i <= quality ? 'ZJJMjnjt01' : 'ZJJMjnjt02'))
    for (const skill of this.skills) skill.setNoActive(skill.quality > quality, skill.quality === quality)
    this.list.startTimer(SCROLL_DELAY, this.scrollToSuit)
  }

  private readonly scrollToSuit = (): void => {
    this.list.jumpToPos(Math.max(this.quality - 1, 0) * STEP, 0)
  }
}
