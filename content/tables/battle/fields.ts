/*
 * Turns the table of ground fields into stored rows and registers the skill that each row points
 * to. Both happen in one pass when the module loads: `skill` is called for its effect, its result
 * is dropped, and the row is then built from the same running number.
 */
import type { AoeTemplateInfo } from '#config/battle/aoeTemplateList'
import type { StoredRow } from '#config/templates/templateInfo'
import { EFFECTS, type EffectName } from '../../effects/effects.table'
import type { SkillPicture } from '../../sheets/skills.table'
import type { BuffName } from './buffs'
import { damage, inflict } from './designs'
import { aimAt, all, among, born, effect } from './entries'
import { type FieldName, fieldId } from './ids'
import { skill, Target } from './skill'

// Fields that skills leave on the ground. Each acts with a skill of its own, for the fighter who created it.

const LEVELS = 5
/**
 * Start of a trap's single phase; the other fields act at 0.
 */
const TRAP_DELAY = 400

interface Field {
  name: string
  ground: EffectName
  /**
   * Lifetime of the field, stored in milliseconds. The `seconds` of its skill is filled from
   * `every` instead.
   */
  seconds: number
  /** Seconds between two uses of its skill. */
  every: number
  pic: SkillPicture
  to: Target
  hit: EffectName
  does: (level: number) => string[]
  born?: string
  /** Acts only once, on the target at whose position it was created. */
  isTrap?: boolean
}

/**
 * The percentage is the value before the levels are added: `harm(45)` gives 4500 + 300 = 4800
 * (48%) at level 1 and 6000 (60%) at level 5.
 */
const harm = (percent: number, buff?: BuffName) =>
  all(effect('hurt_coffient', { coefficient: level => percent * 100 + level * 300 }), ...(buff ? [inflict(buff, 30)] : []))

/**
 * Add new fields at the end. The index is added to 90001, so `embers` has skill 90001 and `lava`
 * 90009, and an insertion would shift the ids of those after it.
 */
const FIELDS: Record<FieldName, Field> = {
  embers:  { name: '余烬',   ground: 'fireField',   seconds: 6, every: 1,   pic: 'flame',       to: Target.aroundSelf(190), hit: 'hit',    does: harm(45, 'burn') },
  frost:   { name: '霜域',   ground: 'iceField',    seconds: 6, every: 1.5, pic: 'snow',        to: Target.aroundSelf(210), hit: 'hitIce', does: harm(55, 'slow'), born: born('inCrowd', { radius: 200 }) },
  miasma:  { name: '毒沼',   ground: 'poisonField', seconds: 8, every: 1.5, pic: 'poisonCloud', to: Target.aroundSelf(200), hit: 'hitNature', does: harm(40, 'poison'), born: born('inCrowd', { radius: 200 }) },
  spring:  { name: '生命泉', ground: 'totem',       seconds: 8, every: 2,   pic: 'lifeTree',    to: Target.team,            hit: 'heal',   does: all(effect('need_play_behit'), effect('recover_self_attack_hp', { rate: level => 3500 + level * 400 })), born: born('besideCaller') },
  nest:    { name: '火种',   ground: 'fireField',   seconds: 6, every: 1,   pic: 'phoenix',     to: Target.aroundSelf(200), hit: 'hit',    does: harm(35), born: born('atCaller') },
  ink:     { name: '墨迹',   ground: 'poisonField', seconds: 4, every: 1,   pic: 'curse',       to: Target.aroundSelf(140), hit: 'hitMagic', does: harm(25), born: born('following') },
  quicksand: { name: '流沙', ground: 'slam',        seconds: 2, every: 2,   pic: 'quake',       to: among('ignore_except_hp'), hit: 'dust', does: all(damage(140), inflict('knockUp')), isTrap: true },
  whirl:   { name: '沙旋',   ground: 'sandField',   seconds: 6, every: 1,   pic: 'tornado',     to: Target.aroundSelf(260), hit: 'dust',   does: harm(40), born: born('oneOf', { points: [0, 200, 0, 300, 0, 400] }) },
  lava:    { name: '熔岩',   ground: 'fireField',   seconds: 6, every: 1.5, pic: 'flame',       to: Target.aroundSelf(190), hit: 'hit',    does: harm(30, 'burn'), born: born('at', { x: 0, z: 300 }) },
}

/** The ids of the fields' skills come after those of all fighters. */
const FIRST_SKILL = 90001

export const fieldRows = (Object.entries(FIELDS) as [FieldName, Field][]).map(([key, field], i): StoredRow<typeof AoeTemplateInfo> => {
  // `born` is renamed because its default calls the imported `born`; a local of the same name
  // would shadow that function and throw before it is initialised.
  const { name, ground, seconds, every, pic, to, hit, does, born: place = born('atTargets'), isTrap = false } = field
  // Spreading `false` adds nothing, so only traps get an `aim`.
  skill(FIRST_SKILL + i, name, pic, `${name}持续影响其范围。`, {
    kind: 0, seconds: every, reach: 900, stiff: 100, anger: 0, stages: Array.from({ length: LEVELS }, () => 0),
    phases: [{ at: isTrap ? TRAP_DELAY : 0, look: { hit }, to, does }],
    ...(isTrap && { aim: aimAt('aoe_select_main') }),
  })
  // For `frost`, 90002 * 100 + 1 gives skill 9000201, and 6 seconds become 6000.
  return { id: fieldId(key), figureId: EFFECTS[ground].figure, bornParam: place, skillId: (FIRST_SKILL + i) * 100 + 1, lifeTime: seconds * 1000, isUseDead: isTrap }
})
