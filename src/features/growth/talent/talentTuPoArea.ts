/*
 * Draws up to four break-through steps, three in small slots and the last in the large one, and
 * handles clicks on them. stateOf derives the state of a step from the hero's talentTuPoId and the
 * tree's total level, and the state picks the colours, the caption and the red dot. A click on a
 * ready step can send a request; when Talent_TuPo_Update fires, the steps are drawn again and the
 * success panel opens for the index kept in askedIndex.
 */
import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import type { TUINode } from '#ui/kit/tuiNode'
import type { largeStep, MadeBy, PartOf, smallStep } from '#view'
import { GrowthText } from '../growthText.table'
import { LAST_STEP, stepsOf } from './talentRules'
import type { TalentTree } from './talentTreeItems'
import type { TalentTuPoTemplateInfo } from './talentTuPoTemplateList'

type View = typeof import('./talentMainPanel.view').default

const GLOW = { effect: 500065, x: 72, y: 66 }
const OUTLINE_WIDTH = 5

const State = { locked: 0, reached: 1, ready: 2 } as const
const LOOKS = {
  [State.reached]: { color: '#f7f7ef', outline: '#884713', caption: (step: TalentTuPoTemplateInfo) => step.skillName },
  [State.ready]: { color: '#97f44b', outline: '#184901', caption: () => text(GrowthText.breakthroughReady) },
  [State.locked]: {
    color: '#f55e5d',
    outline: '#750707',
    caption: (step: TalentTuPoTemplateInfo) => text(GrowthText.breakthroughAtLevel, step.activeLevel),
  },
}

type Small = TUINode<MadeBy<typeof smallStep>>
type Large = TUINode<MadeBy<typeof largeStep>>

/**
 * Each call spawns another effect, so the panels call it once in initUI, and the area when its
 * layer goes from hidden to shown.
 */
export function addStepGlow({ ui }: Large): void {
  ui.tianfutouxiangkuang.spawnEffect(GLOW.effect, GLOW.x, GLOW.y)
}

/** Shows a step in the small or the large layer, depending on its index. */
export function showStep(small: Small, large: Large, step: TalentTuPoTemplateInfo, index: number): void {
  small.setVisible(index < LAST_STEP)
  large.setVisible(index === LAST_STEP)
  // Both pictures are loaded, though just one of the layers is visible.
  for (const picture of [small.ui.img, large.ui.roleImg]) picture.loadSheetPic(step.sheet_pic, step.pic)
}

/**
 * The data of a slot is its click handler.
 */
class TalentTuPoSkillLayer extends rowsIn<View>('talentMainPanel').tupoSkilLayer<() => void> {
  override initUI(): void {
    this.addTouchCallBack(this.data)
  }
}

/** The four break-through steps above a tree. The game keeps them hidden: nothing calls `show` yet. */
export class TalentTuPoArea {
  private readonly small: readonly TalentTuPoSkillLayer[]
  private askedIndex = 0

  constructor(
    private readonly layer: TUINode<PartOf<View, 'dibu/talentLayer'>>,
    private readonly tree: TalentTree & TUINode,
  ) {
    const { skillPot1, skillPot2, skillPot3, maxSkillLayer } = layer.ui
    this.small = [skillPot1, skillPot2, skillPot3].map((place, index) => {
      const slot = new TalentTuPoSkillLayer(() => this.onSlotClick(index))
      place.addNode(slot)
      return slot
    })
    maxSkillLayer.addTouchCallBack(() => this.onSlotClick(LAST_STEP))
  }

  show(): void {
    const { maxSkillLayer: large } = this.layer.ui
    // Tested before show(), since afterwards the layer counts as shown and the glow would be left
    // out.
    if (!this.layer.getIsShow()) addStepGlow(large)
    this.layer.show()
    for (const [index, step] of stepsOf(this.tree.roleId).entries()) {
      // small holds indexes 0 to 2, so index 3 falls back to the large slot.
      const slot = this.small[index] ?? large
      const picture = this.small[index]?.ui.img ?? large.ui.roleImg
      const state = this.stateOf(step)
      const { color, outline, caption } = LOOKS[state]
      const label = slot.ui.nameLabel
      label.setString(caption(step))
      label.setColor(color)
      label.setOutLine(outline, OUTLINE_WIDTH)
      slot.setReddot(state === State.ready)
      picture.loadSheetPic(step.sheet_pic, step.pic)
    }
  }

  private stateOf(step: TalentTuPoTemplateInfo) {
    const { hero, showType } = this.tree
    // With step ids 11 to 14 and a talentTuPoId of 12, the first two steps are reached. This comes
    // before the level test, so a reached step is not offered again.
    if (hero && step.id <= hero.talentTuPoId) return State.reached
    // Without a hero, or outside the upgrade view, a step not yet reached stays locked whatever
    // the total level.
    const isOwn = hero !== null && showType === dataHub.talentInfo.TYPE_UPGRADE
    return isOwn && this.tree.getTotalLevel() >= step.activeLevel ? State.ready : State.locked
  }

  private onSlotClick(index: number): void {
    const { hero, roleId, showType } = this.tree
    const step = stepsOf(roleId)[index]
    if (!hero || !step || this.stateOf(step) !== State.ready)
      managerHub.uiManager.showPanel(PanelId.talentTuPoSkillPanel, [hero, index, this.tree.getTotalLevel(), roleId, showType])
    else if (hero.talentTuPoId < index) managerHub.tipsManager.showFloatDesc(GrowthText.previousBreakthroughFirst)
    else {
      this.askedIndex = index
      this.tree.listen(dataHub.talentInfo, EventType.Talent_TuPo_Update, this.onBrokenThrough)
      managerHub.talentMessageSender.sendTuPo(roleId)
    }
  }

  /**
   * An arrow function, so that this stays bound when it is handed to listen. It can rely on a
   * hero, because onSlotClick sends a request only when there is one.
   */
  private readonly onBrokenThrough = (): void => {
    this.show()
    managerHub.uiManager.showPanel(PanelId.talentTuPoSuccessPanel, [this.tree.hero!, this.askedIndex])
  }
}
