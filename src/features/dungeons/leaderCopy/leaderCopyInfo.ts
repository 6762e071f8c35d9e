import { EventType } from '#config/eventType.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { obtainedItems } from '#features/gear/bag/obtainedItem'
import { dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { MYSTERY_SHOPS } from './leaderCopyRules'
import type {
  LeaderCopyFightMessage,
  LeaderCopyGetInfoMessage,
  LeaderCopyLeftLifeMessage,
  LeaderCopySetTeamMessage,
  LeaderCopyUseItemMessage,
} from './messages'

/** A hero of the squad. */
export type LeaderCopyHeroData = Infer<typeof LeaderCopySetTeamMessage>['heroes'][number]
/** How many of an item the player holds, and how many are in use. */
type LeaderCopyItemData = Omit<Infer<typeof LeaderCopyUseItemMessage>['items'][number], 'itemId'>

export const NO_RUN = -1

/** The day's run through the leader copy. */
export class LeaderCopyInfo extends EventDispatcherBase {
  /** Heroes that can still fight; -1 = no run. */
  leftLiveCount = NO_RUN
  dieHeroCount = 0
  /** The last gate that was passed. */
  gateId = 0
  /** Shop type of the mystery shop on offer, 0 = none. */
  refreshShopId = 0
  /** The hero who fights next. */
  selectHeroId = 0
  readonly heroList = new Map<number, LeaderCopyHeroData>()
  readonly buffList = new Map<number, LeaderCopyItemData>()
  /** The hero who is about to drink a potion; set by the screen. */
  selectHeroInfoForDrug: LeaderCopyHeroData | null = null
  /** Awards of the last fight. */
  awardList: ItemInfo[] = []

  onUpdateLeftLife({ leftLiveCount, dieHeroCount }: Infer<typeof LeaderCopyLeftLifeMessage>): void {
    if (leftLiveCount === NO_RUN) {
      const { awardList } = this
      this.clear()
      // The replay of the last fight may still run, also over midnight.
      this.awardList = awardList
    }
    this.leftLiveCount = leftLiveCount
    this.dieHeroCount = dieHeroCount
    this.event(EventType.Leader_Copy_Left_Life)
  }

  onUpdateGetInfo({ gateId, refreshShopId, selectHeroId }: Infer<typeof LeaderCopyGetInfoMessage>): void {
    this.gateId = gateId
    this.refreshShopId = refreshShopId
    this.selectHeroId = selectHeroId
    this.event(EventType.Leader_Copy_Info)
  }

  /** Heroes that the message does not name stay as they are. */
  onUpdateTeamInfo({ heroes }: Infer<typeof LeaderCopySetTeamMessage>): void {
    for (const hero of heroes) this.heroList.set(hero.id, hero)
    this.event(EventType.Leader_Copy_Team_Update)
  }

  onUpdateUseItem({ items }: Infer<typeof LeaderCopyUseItemMessage>): void {
    for (const { itemId, ...counts } of items) this.buffList.set(itemId, counts)
    this.event(EventType.Leader_Copy_Item_Update)
  }

  /** Stored here; the screens show the awards when the replay has ended. */
  onUpdateFightAward({ awards }: Infer<typeof LeaderCopyFightMessage>): void {
    this.awardList = obtainedItems(awards)
  }

  getHeroInfoById(heroId: number): LeaderCopyHeroData | undefined {
    return this.heroList.get(heroId)
  }

  getItemUseCount(itemId: number): number {
    return this.buffList.get(itemId)?.useCount ?? 0
  }

  getItemLeftCount(itemId: number): number {
    return this.buffList.get(itemId)?.leftCount ?? 0
  }

  clear(): void {
    clearFields(this)
    for (const shop of MYSTERY_SHOPS) dataHub.shopInfo.clearShopItems(shop, 1)
  }
}
