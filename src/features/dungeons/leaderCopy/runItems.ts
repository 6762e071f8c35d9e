/*
 * Draws the potion slots, buff icons and skill icons of the leader copy's main screen from the
 * item counts in `dataHub.leaderCopyInfo`. The constructor wires up taps, cells and effects once;
 * `update` then redraws them all and has to be called again whenever the counts change. A tap on a
 * potion goes through `offerPotion`, while a tap on a buff or skill icon opens the tip of its
 * config row. `showDrunk` and `showGains` put effects on top and leave the counts alone.
 */
import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import type { Obtained } from '#ui/awards/getItemCell'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { showItem } from '#ui/cells/showItem'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { PieMask } from '#ui/kit/pieMask'
import type { TUINode } from '#ui/kit/tuiNode'
import { POTIONS, SKILL_ITEMS } from './leaderCopyRules'
import { addCaption, heldPotion, offerPotion, PotionColor } from './potions'

type Screen = TUINode<typeof import('./leaderCopyMainPanel.view').default>

/**
 * Slots count from 1 like the node names in the view, so the item tables are read at `n - 1`. The
 * literal types let names such as `buff${n}` be checked against the view.
 */
const POTION_SLOTS = [1, 2, 3, 4] as const
const SKILL_SLOTS = [1, 2, 3] as const
/**
 * `buffs` is keyed by potion slot. Slot 1 has no entry, so code that reads it must rule out 1
 * first.
 */
const Effect = { buffs: { 2: 500091, 3: 500092, 4: 500093 }, skillFull: 510002, drunk: 500026 }
/**
 * 2 px per tick for 25 ticks lifts a label by 50 px.
 */
const RISE = { pixels: 2, ticks: 25 }

/**
 * A potion in force outranks the held count: with 2 used and 0 held the label is 持续2场, not 未获得.
 * The HP potion skips that check, so its label depends on the held count alone.
 */
function potionState(itemId: number, held: number, used: number): readonly [label: string, color: string] {
  const isHeal = itemId === ItemId.Leader_Copy_Hp_Drug
  if (used > 0 && !isHeal) return [`持续${used}场`, PotionColor.inUse]
  if (held <= 0) return ['未获得', PotionColor.missing]
  return [isHeal ? '点击使用' : '未使用', PotionColor.ready]
}

function showTip(itemId: number): void {
  const row = configHub.leaderCopyItemTemplateList.getInfo(itemId)
  if (row) managerHub.uiManager.showPanel(PanelId.leaderCopySkillTip, [row])
}

/** The potions, the buffs in force and the skill items of the run screen. */
export class RunItems {
  private readonly cells: ItemGrid[]
  private readonly skills: { pie: PieMask; fullEffect: EffectObj2D | null }[]
  private readonly floats: TUINode[] = []
  private floatTicks = 0

  /** `chooseForHealing` chooses the hero for the HP potion, and returns false if nobody needs it. */
  constructor(
    private readonly screen: Screen,
    chooseForHealing: () => boolean,
  ) {
    const { ui } = screen
    this.cells = POTION_SLOTS.map(n => {
      const itemId = POTIONS[n - 1]
      const cell = showItem(ui[`midLayer/potion${n}/cellPos`], null)
      // Slot 1 alone has a condition to pass; for the others `undefined` selects the default of
      // `offerPotion`, which agrees at once.
      cell.addTouchCallBack(() => offerPotion(itemId, n === 1 ? chooseForHealing : undefined))
      ui[`buff${n}`].addTouchCallBack(() => showTip(itemId))
      if (n !== 1) ui[`buff${n}`].spawnEffect(Effect.buffs[n], 38, 38)
      return cell
    })
    this.skills = SKILL_SLOTS.map(n => {
      const icon = ui[`downLayer/skill${n}`]
      icon.addTouchCallBack(() => showTip(SKILL_ITEMS[n - 1]))
      const pie = new PieMask(ui[`downLayer/skill${n}/progress`], { radius: 29, start: 90 })
      return { pie, fullEffect: icon.spawnEffect(Effect.skillFull, 39, 37, 0.7) }
    })
  }

  update(): void {
    const { ui } = this.screen
    const run = dataHub.leaderCopyInfo
    for (const n of POTION_SLOTS) {
      const potion = heldPotion(POTIONS[n - 1])
      const used = run.getItemUseCount(potion.tempId)
      const [label, color] = potionState(potion.tempId, potion.getCount(), used)
      this.cells[n - 1].setItemInfo(potion)
      this.cells[n - 1].setMask(potion.getCount() <= 0)
      ui[`midLayer/potion${n}/label`].setString(label)
      ui[`midLayer/potion${n}/label`].setColor(color)
      ui[`buff${n}`].setVisible(n !== 1 && used > 0)
    }
    for (const n of SKILL_SLOTS) {
      const used = run.getItemUseCount(SKILL_ITEMS[n - 1])
      // With a `dropMax` of 5, 3 used items show "3/5" and hide the full effect, which appears at
      // 5.
      const most = configHub.leaderCopyItemTemplateList.getInfo(SKILL_ITEMS[n - 1])?.dropMax ?? 0
      this.skills[n - 1].pie.setShare(used, most)
      this.skills[n - 1].fullEffect?.setVisible(used >= most)
      ui[`downLayer/skill${n}/countLabel`].setString(`${used}/${most}`)
    }
  }

  showDrunk(itemId: number): void {
    // For an item that is no potion `indexOf` gives -1, the lookup gives undefined and nothing is
    // shown. Index 2 gives slot 3.
    const n = POTION_SLOTS[POTIONS.indexOf(itemId)]
    if (!n) return
    const { x, y } = this.screen.ui[`midLayer/potion${n}`].getPosition()
    this.screen.ui.midLayer.spawnEffect(Effect.drunk, x + 68, y + 24)
  }

  /** Lets "+n" rise from the slots of the items that were gained. */
  showGains(gains: readonly Obtained[]): void {
    const { ui } = this.screen
    const addFloats = (itemId: number, layer: TUINode, slot: TUINode, fontSize: number, dx: number, dy: number) => {
      const { x, y } = slot.getPosition()
      const look = { color: PotionColor.ready, fontSize, width: 60, x: x + dx, y: y + dy }
      for (const gain of gains)
        if (gain instanceof ItemInfo && gain.tempId === itemId) this.floats.push(addCaption(layer, `+${gain.getCount()}`, look))
    }
    for (const n of POTION_SLOTS) addFloats(POTIONS[n - 1], ui.midLayer, ui[`midLayer/potion${n}`], 28, 40, -20)
    for (const n of SKILL_SLOTS) addFloats(SKILL_ITEMS[n - 1], ui.downLayer, ui[`downLayer/skill${n}`], 24, 0, -5)
    if (this.floats.length === 0) return
    // Labels still rising from an earlier call stay in `floats`, so they go on rising with the new
    // ones until the counter reaches its end again, and all are disposed of together.
    this.floatTicks = 0
    this.screen.startTick(this.floatTick)
  }

  /**
   * An arrow function in a field, so that `startTick` and `stopTick` get the same function and
   * `this` stays bound.
   */
  private readonly floatTick = (): void => {
    for (const label of this.floats) label.component!.y -= RISE.pixels
    if (++this.floatTicks < RISE.ticks) return
    // `splice(0)` empties the array as it hands out the labels, so a later tick can't move a
    // disposed one.
    for (const label of this.floats.splice(0)) label.dispose()
    this.screen.stopTick(this.floatTick)
  }
}
