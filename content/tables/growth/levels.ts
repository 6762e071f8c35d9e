import type { RoleStarUpTemplateInfo } from '#config/heroes/roleStarUpTemplateList'
import type { StageTemplateInfo } from '#config/heroes/stageTemplateList'
import { PropertyId as P } from '#config/properties/propertyId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import { AWAKENING_LEVEL } from '#state/heroInfoList'

// Levels, stages and stars. A team usually has level (gate / 3)² at a gate: 100 at gate 30, 1100 at gate 100, and the first
// awakening by gate 300. The awards of gates and idle time (`server/features/home`) are based on the prices given here.

const rows = <T>(last: number, make: (index: number) => T) => Array.from({ length: last + 1 }, (_, index) => make(index))

const MOST_STARS = 100
/** Row n is for the upgrade from n stars to the next one. */
export const heroStars: StoredRow<typeof RoleStarUpTemplateInfo>[] = rows(MOST_STARS, star => ({
  id: star,
  needFragment: star < MOST_STARS ? ([10, 15, 20, 30][star] ?? 40 + 5 * Math.floor(star / 10)) : 0,
  propPer: star < 5 ? 11000 : star < 20 ? 10400 : 10200,
  propFix: `${P.attack},${20 * (star + 1)}|${P.defence},${4 * (star + 1)}|${P.hp},${200 * (star + 1)}`,
}))

const [LEADER, HERO, EQUIPMENT, AWAKENING] = [1, 2, 3, 4]
const LAST_STAGE = 40
export const LAST_EQUIPMENT_STAGE = 39
/** Awakenings are small steps, so that nearly every visit brings one. */
const LAST_AWAKENING = 200
const LEVELS_PER_AWAKENING = 50
const STEPS_PER_AWAKENING = 2
/** Stones for an awakening: about as many as the player gets while he buys its levels. */
const AWAKENING_STONES = 3800
const HIGHEST_LEVEL = AWAKENING_LEVEL + LAST_AWAKENING * LEVELS_PER_AWAKENING

/** Level caps by stage. The first ones are `first` levels apart, later ones further, and stage `last` has the cap `top`. */
const caps = (first: number, last: number, top: number, curve: number) => (stage: number) => {
  const cap = first * (stage + 1) + (top - first * (last + 1)) * (stage / last) ** curve
  const unit = cap < 500 ? 10 : 50
  return Math.round(cap / unit) * unit
}
const wholeCap = caps(20, LAST_STAGE, AWAKENING_LEVEL, 2.5)
/** Levels start at 1, so a cap is one more than a multiple of ten: upgrades by ten levels, which light the dots, reach it. */
const levelCap = (stage: number) => wholeCap(stage) + (stage < LAST_STAGE ? 1 : 0)
// A level at the last cap would belong to no stage, so this cap is above the highest level.
const equipmentCap = caps(10, LAST_EQUIPMENT_STAGE, HIGHEST_LEVEL + 50, 4)

/** The lowest stage that allows a level. */
export const stageOfLevel = (level: number): number => rows(LAST_STAGE, levelCap).filter(cap => cap < Math.min(level, AWAKENING_LEVEL)).length
/** The level that a team usually has at a gate. */
export const levelAtGate = (gate: number): number => Math.min(HIGHEST_LEVEL, Math.ceil((gate / 3) ** 2))

/** After the first hour stages get dearer, since from then on gates give more stones than a few heroes need. */
const stones = (stage: number) => 5 + 2 * stage + Math.floor(stage ** 2 / 2) + 3 * Math.max(stage - 20, 0) ** 2

/** Each step adds 1 % attack, hp and defence for all heroes. A row contains the total bonus. */
const leaderBonus = (steps: number) => ({
  lead_property: `${P.leaderHurt},${20 + 30 * steps ** 2}`,
  role_property: steps ? [P.attackRate, P.hpRate, P.defenceRate].map(id => `${id},${steps * 100}`).join('|') : '0',
})

type Stage = StoredRow<typeof StageTemplateInfo>
const row = (type: number, stage: number, maxLevel: number, needStageStone: number, more: Partial<Stage>): Stage => ({
  type, stage, maxLevel, needStageStone, lead_property: '', role_property: '0', roleFight: 0, equipQuality: 0, ...more,
})

export const stages: Stage[] = [
  ...rows(LAST_STAGE, stage => row(LEADER, stage, levelCap(stage), stones(stage) * 2, leaderBonus(stage))),
  ...rows(LAST_STAGE, stage => row(HERO, stage, levelCap(stage), stones(stage), { roleFight: 60 * stage * (stage + 1) })),
  ...rows(LAST_EQUIPMENT_STAGE, stage => row(EQUIPMENT, stage, equipmentCap(stage), 10 + stage * 20, { equipQuality: Math.floor(stage / 5) + 1 })),
  // Unlike other stages, the row of an awakening contains the stones needed to reach it.
  ...rows(LAST_AWAKENING, stage =>
    row(AWAKENING, stage, AWAKENING_LEVEL + stage * LEVELS_PER_AWAKENING, stage && AWAKENING_STONES, leaderBonus(LAST_STAGE + stage * STEPS_PER_AWAKENING)),
  ),
]

/** Values of the define table that concern levels. */
export const levelDefines = {
  // A level costs about twice its number in copper. The exponent is close to 1, so that the price never decreases.
  TempParams_RoleUp_NeedGold:            [10, 1, 1, 150, 10_000],
  TempParams_HeroUp_RoleNeedGoldPercent: 50,
  Lead_Awaken_Proportion:                18,
  TempParams_LeadLevel_Hurt:             15,
  TempParams_LeadLevel_RoleProps:        [2, 0.4, 20],
  TempParams_HeroUp_Fight:               [14, 500, 1],
  TempParams_EquipUp_NeedGold:           [3, 400, 1],
  TempParams_EquipUp_Fight:              [4, 2000, 1],
  MaxLevel_Lead_Hero_Equip:              HIGHEST_LEVEL,
  HeroAwakening_OpenLv:                  levelCap(LAST_STAGE - 1),
}
