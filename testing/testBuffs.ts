import type { RoleInfo } from '#battle/fighter/roleInfo'
import { skillRow, type TestBattleOptions, type TestFighter, testBattle } from './testBattle'

type BuffRow = NonNullable<TestBattleOptions['buffs']>[number]

interface Options extends TestBattleOptions {
  holder?: TestFighter
  releaser?: TestFighter
}

/** A passive skill without an effect. Its `useTimes` count how often it was triggered. */
export const passiveRow = (id: number, trigger: string, cd = 0) => skillRow(id, { pasvType: trigger, cd }, { activeType: 1 })

/** Rows for the levels of a buff group from 1 on, each linked to the previous and next level. */
export const levelRows = (group: number, count: number, rowOf: (level: number) => BuffRow): BuffRow[] =>
  Array.from({ length: count }, (_, index) => {
    const id = group * 100 + index + 1
    return { id, mergeUpdateBuffId: id + 1, mergeDownbuffid: id - 1, ...rowOf(index + 1) }
  })

/**
 * A battle of a holder (id 1) and an enemy releaser (id 2). Unless its row says otherwise a buff has the id 101, lasts 5 s, ticks
 * every second and is replaced by another landing. The state rows 1 to 60 each give the state of their id.
 */
export function testBuffs(buffs: BuffRow[], { holder: ofHolder, releaser: ofReleaser, buffStates = [], ...rest }: Options = {}) {
  const battle = testBattle({
    ...rest,
    buffs: buffs.map(row => ({ id: 101, activeTotalTime: 5000, activeTimespan: 1000, mergeType: 3, ...row })),
    buffStates: [...Array.from({ length: 60 }, (_, index) => ({ id: index + 1, states: `${index + 1}` })), ...buffStates],
  })
  const holder = battle.add({ attack: 1000, defence: 400, hp: 10000, ...ofHolder })
  const releaser = battle.add({ isEnemy: true, x: 2, attack: 6000, defence: 900, hp: 20000, ...ofReleaser })
  const rules = battle.scene.buffController
  return {
    ...battle,
    holder,
    releaser,
    rules,
    land: (buffId = 101, by: RoleInfo | null = releaser, on: RoleInfo = holder) => rules.addBuffToRole(by, on.objId, buffId),
    /** The ids of a fighter's buffs. */
    held: (fighter = holder) => fighter.buffInfo.getBuffList().map(buff => buff.buffTemplateId),
    /** Sets the clock, without a frame. */
    at(time: number): void {
      battle.scene.battleTimeSec = time
    },
    /** Sets the clock and checks the buffs once. */
    checkAt(time: number): void {
      battle.scene.battleTimeSec = time
      rules.doCheck()
    },
  }
}

export type TestBuffs = ReturnType<typeof testBuffs>

export const usesOf = (fighter: RoleInfo, skillId: number): number | undefined => fighter.skillInfo?.getSkill(skillId)?.useTimes
