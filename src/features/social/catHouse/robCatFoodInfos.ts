import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { heroesByPlace } from '#state/shownHero'
import { foodOf } from './catRules'
import type { RaidLogMessage } from './messages'

/** The player's own food of one quality. */
export class RobCatFoodMyItemInfo extends EventDispatcherBase {
  quality = 0
  isReceiveCount = 0
  foodId = 0
  /** Seconds of server time. */
  endTime = 0
  useHeroIds: number[] = []

  get holdsFood(): boolean {
    return this.foodId > 0
  }

  /** Whether today's collections of this quality are used up. */
  get isAtDayLimit(): boolean {
    return this.isReceiveCount >= (foodOf(this.quality)?.dayTimes ?? 0)
  }

  dispose(): void {}
}

/** A cat food in the raid's list, free or guarded by another player. */
export class RobCatFoodItemInfo extends EventDispatcherBase {
  foodId = 0
  quality = 0
  userId = 0
  nick = ''
  headId = 0
  sex = 1
  headBg = 0
  fight = 0
  /** 0 = free, 1 = guarded. */
  state = 0
  // Seconds
  robTime = 0
  leftTime = 0
  /** By place. */
  heroList = new Map<number, HeroItemInfo>()

  dispose(): void {}
}

/** A finished raid; side 1 is the attacker. */
export class RobCatFoodRecordInfo {
  /** Whether the player has won, as attacker or defender. */
  isAttackWin = true
  videoId = 0
  /** Seconds of server time. */
  time = 0
  userId1 = 0
  nick1 = ''
  headId1 = 0
  sex1 = 1
  headBg1 = 0
  fight1 = 0
  heroInfoList1 = new Map<number, HeroItemInfo>()
  userId2 = 0
  nick2 = ''
  headId2 = 0
  sex2 = 1
  headBg2 = 0
  fight2 = 0
  heroInfoList2 = new Map<number, HeroItemInfo>()

  setData(
    { attackerWon, videoId, time, attacker, defender }: Infer<typeof RaidLogMessage>['raids'][number],
    ownId: number,
  ): this {
    this.isAttackWin = (attackerWon === 1) !== (defender.userId === ownId)
    this.videoId = videoId
    this.time = time
    for (const n of [1, 2] as const) {
      const side = n === 1 ? attacker : defender
      this[`userId${n}`] = side.userId
      this[`nick${n}`] = side.nick
      this[`headId${n}`] = side.headId
      this[`sex${n}`] = side.sex
      this[`headBg${n}`] = side.headBg
      this[`fight${n}`] = side.fight
      this[`heroInfoList${n}`] = heroesByPlace(side.heroes)
    }
    return this
  }

  dispose(): void {}
}
