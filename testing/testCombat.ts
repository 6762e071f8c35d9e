import type { RoleInfo } from '#battle/fighter/roleInfo'
import { NumType } from '#config/battle/numType'
import { strSplitToInts } from '#core/text/numberText'
import { skillRow, type TestBattleOptions, type TestFighter, testBattle } from './testBattle'

type Level = Exclude<Parameters<typeof skillRow>[1], unknown[]>

/** A buff that a fighter has from the start. */
interface HeldBuff {
  /** Group times 100 plus level. */
  id?: number
  /** Index of the releaser among the combatants, by default the holder. */
  from?: number
  effects?: string
  /** Of `BuffState`. */
  states?: number[]
  special?: string
  shield?: string
}

/** A fighter with the rows that it needs. Its role id is `roleOf` its index. */
export interface Combatant extends TestFighter {
  row?: NonNullable<TestBattleOptions['roles']>[0]
  /** Lasting effect entries. */
  entries?: string
  buffs?: HeldBuff[]
  /** A string is a passive skill with that trigger. Skill ids start at 1 for the first combatant, at 11 for the second, etc. */
  kit?: (string | (Level & { row?: Parameters<typeof skillRow>[2] }))[]
  hpNow?: number
  anger?: number
  /** Index of its summoner. */
  caller?: number
}

export const roleOf = (index: number): number => 10 + index

/** Trigger of a passive skill that only other rules use. */
export const NO_TRIGGER = '99'

const LASTING = 1_000_000
const KINDS = new Map<unknown, string>(
  (['common', 'crit', 'hp', 'miss', 'mianyi', 'shield', 'duck'] as const).map(name => [NumType[name], name]),
)

/** Formats records as "kind change". */
export const spell = (records: readonly { type: number; dhp: number }[]): string[] =>
  records.map(({ type, dhp }) => `${KINDS.get(type)} ${dhp}`)

/** A battle whose clock starts at 10 seconds. The buffs 101, 201, 301 and 401 exist and have no effect. */
export function testCombat(combatants: Combatant[], options: TestBattleOptions = {}) {
  const held = combatants
    .flatMap(({ buffs = [] }, holder) => buffs.map(buff => ({ from: holder, ...buff, holder })))
    .map((buff, i) => ({ id: (90 + i) * 100 + 1, ...buff }))
  const plain = [101, 201, 301, 401]
    .filter(id => !held.some(buff => buff.id === id))
    .map(id => ({ id }) as HeldBuff & { id: number })
  const buffs = [...held, ...plain]
  const skillId = (owner: number, index: number) => owner * 10 + index + 1
  const battle = testBattle({
    ...options,
    roles: combatants.map(({ row }, i) => ({ id: roleOf(i), ...row })),
    skills: combatants.flatMap(({ kit = [] }, owner) =>
      kit.map((skill, i) => {
        const { row, ...level } = typeof skill === 'string' ? { pasvType: skill, row: {} } : skill
        return skillRow(skillId(owner, i), level, { activeType: level.pasvType ? 1 : 0, ...row })
      }),
    ),
    buffStates: buffs.map(({ id, states = [] }) => ({ id, states: states.join() })),
    buffs: buffs.map(({ id, effects = '', special = '', shield = '' }) => ({
      id,
      groupId: Math.floor(id / 100),
      activeTotalTime: LASTING,
      activeTimespan: LASTING,
      mergeType: 2,
      buffStateId: id,
      effectList: effects,
      specialStateList: special,
      shieldEffectList: shield,
    })),
  })
  battle.scene.battleTimeSec = 10_000

  const fighters: RoleInfo[] = []
  for (const [owner, { row, entries, buffs, kit = [], hpNow, anger = 0, caller, ...values }] of combatants.entries()) {
    const fighter = battle.add({ role: roleOf(owner), skills: kit.map((_, i) => skillId(owner, i) * 100 + 1), ...values })
    fighter.getPropertys().processBuffOrSkillData(strSplitToInts(entries))
    fighter.setCurHp(hpNow ?? fighter.getTotalHp())
    fighter.setCurrentAnger(anger)
    if (caller !== undefined) fighter.setCaller(fighters[caller])
    fighters.push(fighter)
  }
  for (const { from, holder, id } of held) battle.scene.buffController.addBuffToRole(fighters[from], fighters[holder].objId, id)

  const rules = battle.scene.battleFormulaUtil
  return {
    ...battle,
    rules,
    fighters,
    hps: () => fighters.map(fighter => fighter.getCurrentHp()),
    groupsOn: (fighter: RoleInfo) => fighter.buffInfo.getBuffList().map(buff => buff.buffGroupId),
    /** Every skill use so far, as "skill id>index of the main target", or only the id. */
    uses: () => battle.seen('attackAction').map(([, target, { id }]) => (target ? `${id}>${fighters.indexOf(target)}` : `${id}`)),
    /** The last records that were shown for the fighter. */
    shownOn: (fighter: RoleInfo) => spell(battle.seen('bloodAction').findLast(([target]) => target === fighter)?.[1] ?? []),
  }
}
