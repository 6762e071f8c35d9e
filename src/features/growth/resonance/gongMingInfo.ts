import { EventType } from '#config/eventType.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { configHub, dataHub } from '#hubs'
import type { GongMingMessage } from '#net/messages'

/** The resonance stars of the heroes, and whether a pair can be upgraded. */
export class GongMingInfo extends EventDispatcherBase {
  /** As last sent by the server, including heroes that are not in the roster. */
  private readonly stars = new Map<number, number>()
  private reddot = false

  updateGongMingInfo(heroes: Infer<typeof GongMingMessage>['heroes']): void {
    for (const { heroId, star } of heroes) {
      dataHub.heroInfoList.getHeroItemInfo(heroId)?.setGongMingStar(star)
      this.stars.set(heroId, star)
      this.event(EventType.GongMing_Info_One_Update, heroId)
    }
    this.updateRed()
    this.event(EventType.GongMing_Info_Update)
  }

  getGongMingStar(heroId: number): number {
    return this.stars.get(heroId) ?? 0
  }

  hasAll(mainId: number, viceId: number): boolean {
    const { heroInfoList } = dataHub
    return heroInfoList.getHeroItemInfo(mainId) !== null && heroInfoList.getHeroItemInfo(viceId) !== null
  }

  /** Whether a resonance star of the pair can be upgraded: it must be below the hero's own stars. */
  canActive(pairId: number): boolean {
    const pair = configHub.gongMingTemplateList.getTemp(pairId)
    if (!pair || !this.hasAll(pair.mainRoleId, pair.viceRoleId)) return false
    return [pair.mainRoleId, pair.viceRoleId].some(id => {
      const hero = dataHub.heroInfoList.getHeroItemInfo(id)!
      return hero.getStarCount() > hero.getGongMingStar()
    })
  }

  updateRed(): void {
    const reddot = configHub.gongMingTemplateList.getShowList().some(pair => this.canActive(pair.id))
    if (reddot === this.reddot) return
    this.reddot = reddot
    this.event(EventType.GongMing_RedDot_Update)
  }

  hasRed(): boolean {
    return this.reddot
  }

  clear(): void {
    clearFields(this)
  }
}
