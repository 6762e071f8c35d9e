/*
 * Shows up to five heroes of the run and lets a tap choose the next fighter. `update` takes a
 * sorted copy of the hero list from `dataHub.leaderCopyInfo`, and the other methods find heroes
 * and their slots in that copy, so it has to run after the list changes. The choice itself is not
 * kept here but read from `selectHeroId`, which `choose` sets before it moves the frame and tells
 * the server.
 */
import { setFields } from '#core/record'
import { dataHub, managerHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'
import type { HeroGrid } from '#ui/cells/heroGrid'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import type { TUINode } from '#ui/kit/tuiNode'
import type { LeaderCopyHeroData } from './leaderCopyInfo'
import { FULL_ENERGY, FULL_HP } from './leaderCopyRules'

type Screen = TUINode<typeof import('./leaderCopyMainPanel.view').default>

const SLOTS = [1, 2, 3, 4, 5] as const
const FRAME_SHIFT = -10
const MARK_SHIFT = 8
const FINGER = { effect: 500012, x: 70, y: 80, ms: 1500 }

const displayHero = ({ id, star, level, stage }: LeaderCopyHeroData) =>
  setFields(new HeroItemInfo(id), { starCount: star, level, stage })

/** The five heroes of the run with their HP and energy; a tap chooses who fights next. */
export class SquadRow {
  private heroes: LeaderCopyHeroData[] = []
  private readonly cells: HeroGrid[]
  private finger: EffectObj2D | null = null

  constructor(private readonly screen: Screen) {
    this.cells = SLOTS.map((n, index) => {
      const cell = managerHub.tCreator.createHeroGrid()
      cell.setParentContent(screen.ui[`downLayer/hero${n}/cellPos`])
      // The hero is looked up at the time of the tap, because `update` replaces the array. An
      // empty slot passes undefined, which `choose` ignores.
      cell.addTouchCallBack(() => this.choose(this.heroes[index]))
      return cell
    })
  }

  get selected(): LeaderCopyHeroData | undefined {
    return this.heroes.find(hero => hero.id === dataHub.leaderCopyInfo.selectHeroId)
  }

  update(): void {
    const { ui } = this.screen
    // Sorting by id keeps a hero's slot independent of the order in the map. The spread makes a
    // new array, so the map itself is not reordered.
    this.heroes = [...dataHub.leaderCopyInfo.heroList.values()].sort((a, b) => a.id - b.id).slice(0, SLOTS.length)
    for (const n of SLOTS) {
      const hero = this.heroes.at(n - 1)
      this.cells[n - 1].setHeroInfo(hero ? displayHero(hero) : null)
      this.cells[n - 1].setGray(hero?.hPercent === 0)
      ui[`downLayer/hero${n}/bars`].setVisible(hero !== undefined)
      if (!hero) continue
      ui[`downLayer/hero${n}/bars/hpBar`].setScale(hero.hPercent / FULL_HP, 1)
      // Energy may exceed the full value, so the scale is capped at 1 to keep the bar within its
      // length.
      ui[`downLayer/hero${n}/bars/energyBar`].setScale(Math.min(hero.enegy / FULL_ENERGY, 1), 1)
    }
    this.updateSelection()
  }

  updateSelection(): void {
    const { ui } = this.screen
    const { selected } = this
    ui['downLayer/selectImg'].setVisible(selected !== undefined)
    ui['downLayer/fightMark'].setVisible(selected !== undefined)
    if (!selected) return
    const { x } = this.placeOf(selected)
    ui['downLayer/selectImg'].setPosition(x + FRAME_SHIFT)
    ui['downLayer/fightMark'].setPosition(x + MARK_SHIFT)
  }

  /** Points at the first hero who can fight, for a moment. */
  showFinger(): void {
    const hero = this.heroes.find(({ hPercent }) => hPercent > 0)
    if (!hero) return
    const { x, y } = this.placeOf(hero)
    // The effect is created on first use and shown again later; if creation gave null, the next
    // call tries again.
    this.finger ??= this.screen.ui.downLayer.spawnEffect(FINGER.effect)
    this.finger?.setPosition(x + FINGER.x, y + FINGER.y)
    this.finger?.show()
    this.screen.startTimer(FINGER.ms, this.hideFinger)
  }

  private readonly hideFinger = (): void => this.finger?.hide()

  /**
   * `indexOf` compares by identity, so `hero` must be an element of the current `heroes`. An
   * object from an older list would give -1 and a node name that doesn't exist.
   */
  private placeOf(hero: LeaderCopyHeroData) {
    return this.screen.ui[`downLayer/hero${SLOTS[this.heroes.indexOf(hero)]}`].getPosition()
  }

  private choose(hero?: LeaderCopyHeroData): void {
    // A tap on the hero already chosen sends nothing.
    if (!hero || hero === this.selected) return
    if (hero.hPercent === 0) {
      managerHub.tipsManager.showFloatTip('英雄已阵亡')
      return
    }
    // The new choice is stored and drawn at once, without waiting for the server's answer.
    dataHub.leaderCopyInfo.selectHeroId = hero.id
    this.updateSelection()
    managerHub.copyMessageSender.sendLeaderCopyFight(hero.id)
  }
}
