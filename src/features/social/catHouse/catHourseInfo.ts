import { EventType } from '#config/eventType.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import type { RobCatFoodMyItemInfo } from './robCatFoodInfos'

/** The player's part in the cat-food raid. */
export class CatHourseInfo extends EventDispatcherBase {
  /** The player's own slots, by quality. */
  readonly mySlots = new Map<number, RobCatFoodMyItemInfo>()

  /** The heroes that are busy holding a food. */
  getMyRobHeroIds(): number[] {
    return [...this.mySlots.values()].flatMap(slot => slot.useHeroIds)
  }

  /** The raid line-up is confirmed: the open raid dialog sends it. */
  robCatFoodBattleEvt(): void {
    this.event(EventType.RobCatFood_Battle)
  }

  clear(): void {
    this.mySlots.clear()
  }
}
