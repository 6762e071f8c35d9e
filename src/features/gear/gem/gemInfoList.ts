/*
 * Keeps track of who wears which gem and works out the red dots of the gem system. Changes of worn
 * gems update the wearer map, and `checkRedDot` reads that map together with the bag to rebuild
 * the best gems and all dots, then announces the result. The getters return the state of the last
 * check, so they are out of date until it runs again.
 */
import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { holdsTrue } from '#core/maps'
import { configHub, dataHub } from '#hubs'
import { canFuse, hasEnoughToFuse } from '#state/fuseLine'
import { GEM_PLACES, type HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import { gemLine } from './gemTemplateList'

/** The wearer of each gem, the best gems, and those that can be upgraded. The gems themselves are bag items. */
export class GemInfoList extends EventDispatcherBase {
  private readonly _propIdToHeroId = new Map<number, number>()
  /** The best unworn gem for each place, as of the last check. */
  private readonly _bestGems = new Map<number, ItemInfo>()
  /**
   * Has an entry for each worn gem with a table row, true or false.
   */
  private readonly _gemItemIdRed = new Map<number, boolean>()
  /**
   * Holds only heroes with a dot, so a missing entry means none.
   */
  private readonly _heroRedDots = new Map<number, boolean>()
  private _gemTotalRedDot = false

  /** Gem id 0 = no gem. */
  updateItemToHeroId(heroId: number, oldGemId: number, newGemId: number): void {
    // The entry goes only if it still names this hero. If gem 5 moves from hero 1 to hero 2 and
    // hero 2 is updated first, the later update of hero 1 must not erase the new wearer.
    if (this._propIdToHeroId.get(oldGemId) === heroId) this._propIdToHeroId.delete(oldGemId)
    if (newGemId) this._propIdToHeroId.set(newGemId, heroId)
    for (const id of [newGemId, oldGemId]) dataHub.itemInfoList.getItemInfo(id)?.disEvent()
  }

  getHeroByItemId(gemId: number): HeroItemInfo | null {
    // A gem without a wearer asks for hero 0, and `isWorn` counts on getting null for it.
    return dataHub.heroInfoList.getHeroItemInfo(this._propIdToHeroId.get(gemId) ?? 0)
  }

  /** Whether the candidate has a higher level than the gem. */
  isGemBetter(gem: ItemInfo, candidate: ItemInfo): boolean {
    // Equal levels are not better, so a tie never causes a dot. A gem without a table row counts
    // as level 0.
    return levelOf(candidate) > levelOf(gem)
  }

  getBestGemByPlace(place: number): ItemInfo | undefined {
    return this._bestGems.get(place)
  }

  /** Whether the player has `need` gems of a kind or can fuse them from lower ones. `include` counts although it is worn. */
  isGemEnoughFuseNum(templateId: number, include: ItemInfo | null, need: number): boolean {
    return hasEnoughToFuse(gemLine, isWorn, templateId, include?.id ?? null, need)
  }

  canGemUpgrade(gem: ItemInfo, showTips = false): boolean {
    return canFuse(gemLine, isWorn, gem, showTips)
  }

  /**
   * Works in three steps whose order matters: the best unworn gems, then the dots of worn gems,
   * which compare with them, then the dots of heroes, which read both.
   */
  checkRedDot(): void {
    this.forgetRedDots()
    const worn: ItemInfo[] = []
    for (const gem of gems()) {
      const place = configHub.gemTemplateList.getTemp(gem.tempId)?.place
      // Gems without a table row are left out here, which `canImprove` depends on.
      if (place === undefined) continue
      const best = this._bestGems.get(place)
      if (this.getHeroByItemId(gem.id)) worn.push(gem)
      else if (!best || this.isGemBetter(best, gem)) this._bestGems.set(place, gem)
    }
    // Waits until the whole bag has been read, since a better gem may come after the worn one.
    for (const gem of worn) this._gemItemIdRed.set(gem.id, this.canImprove(gem))
    for (const heroId of dataHub.heroInfoList.getBattleHeroIds()) {
      const hero = dataHub.heroInfoList.getHeroItemInfo(heroId)
      if (!hero) continue
      const hasDot = GEM_PLACES.some(place => {
        const gem = hero.getGem(place)
        // A filled place takes over the dot of its gem; an empty one has a dot as soon as an
        // unworn gem fits it.
        return gem ? (this._gemItemIdRed.get(gem.id) ?? false) : this._bestGems.has(place)
      })
      if (!hasDot) continue
      this._heroRedDots.set(heroId, true)
      this._gemTotalRedDot = true
    }
    this.event(EventType.Gem_RedDot_Update)
  }

  getHeroRedDot(heroId: number): boolean {
    // The system is tested on each read, so opening or closing it takes effect without a new
    // check.
    return this._heroRedDots.has(heroId) && isOpen()
  }

  getGemTotalRedDot(): boolean {
    return this._gemTotalRedDot && isOpen()
  }

  getRedDotByItemId(gemId: number): boolean {
    return (this._gemItemIdRed.get(gemId) ?? false) && isOpen()
  }

  getBagGemTabRedDot(): boolean {
    // Also counts gems worn by heroes outside the line-up, unlike the total dot.
    return holdsTrue(this._gemItemIdRed) && isOpen()
  }

  clear(): void {
    // Wearers are dropped only here; a check keeps them, because it cannot rebuild them from the
    // bag.
    this._propIdToHeroId.clear()
    this.forgetRedDots()
  }

  private canImprove(gem: ItemInfo): boolean {
    // The assertion holds because only gems with a table row get into the list of worn gems.
    const best = this._bestGems.get(configHub.gemTemplateList.getTemp(gem.tempId)!.place)
    // Without `showTips`, so that a check in the background does not raise messages.
    return (best !== undefined && this.isGemBetter(gem, best)) || this.canGemUpgrade(gem)
  }

  private forgetRedDots(): void {
    for (const map of [this._bestGems, this._gemItemIdRed, this._heroRedDots]) map.clear()
    this._gemTotalRedDot = false
  }
}

const isWorn = (gemId: number) => dataHub.gemInfoList.getHeroByItemId(gemId) !== null

const gems = () => dataHub.itemInfoList.getItemList(configHub.itemtemplateList.BAG_TYPE_GEM)

/** A gem's level is that of its table row. */
const levelOf = (gem: ItemInfo) => configHub.gemTemplateList.getTemp(gem.tempId)?.level ?? 0

const isOpen = () => isSystemOpen(PanelId.heroGemTabView)
