import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { heroesByPlace } from '#state/shownHero'
import { foodOf } from './catRules'
import type { RaidLogMessage } from './messages'

/** What the player guards of one quality. */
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

  /** Today's collections of its quality are used up. */
  get isAtDayLimit(): boolean {
    return this.isReceiveCount >= (foodOf(this.quality)?.dayTimes ?? 0)
  }

  dispose(): void {}
}

/** A cat food that can be taken, or taken from the player who holds it. */
export class RobCatFoodItemInfo extends EventDispatcherBase {
  foodId = 0
  quality = 0
  userId = 0
  nick = ''
  headId = 0
  sex = 1
  headBg = 0
  fight = 0
  /** 0 free, 1 held. */
  state = 0
  // Seconds
  robTime = 0
  leftTime = 0
  /** By place. */
  heroList = new Map<number, HeroItemInfo>()

  dispose(): void {}
}

/** A raid that is over; side 1 has attacked. */
export class RobCatFoodRecordInfo {
  /** Whether the player has won, on either side. */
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
