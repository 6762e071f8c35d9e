import type { AoeTemplateInfo } from '#config/battle/aoeTemplateList'
import type { StoredRow } from '#config/templates/templateInfo'
import { EFFECTS, type EffectName } from '../../effects/effects.table'
import type { SkillPicture } from '../../sheets/skills.table'
import type { BuffName } from './buffs'
import { inflict } from './designs'
import { skill, Target } from './skill'

// What skills leave on the field. Each acts by one skill of its own, for whoever made it.

const LEVELS = 5

interface Field {
  name: string
  ground: EffectName
  seconds: number
  /** Seconds between two of its acts. */
  every: number
  pic: SkillPicture
  to: Target
  hit: EffectName
  does: (level: number) => string[]
  /** Appears where the enemies stand thickest instead of under the target. */
  crowd?: number
}

const harm = (percent: number, buff?: BuffName) => (level: number) => [
  `101,${percent * 100 + level * 300}`,
  ...(buff ? [inflict(buff, 30)(level)] : []),
]

const FIELDS = {
  embers:  { name: '余烬',   ground: 'fireField',   seconds: 6, every: 1,   pic: 'flame',       to: Target.aroundSelf(190), hit: 'hit',    does: harm(45, 'burn') },
  frost:   { name: '霜域',   ground: 'iceField',    seconds: 6, every: 1.5, pic: 'snow',        to: Target.aroundSelf(210), hit: 'hitIce', does: harm(55, 'slow'), crowd: 200 },
  miasma:  { name: '毒沼',   ground: 'poisonField', seconds: 8, every: 1.5, pic: 'poisonCloud', to: Target.aroundSelf(200), hit: 'hitNature', does: harm(40, 'poison'), crowd: 200 },
  spring:  { name: '生命泉', ground: 'totem',       seconds: 8, every: 2,   pic: 'lifeTree',    to: Target.team,            hit: 'heal',   does: (level: number) => ['102', `131,${3500 + level * 400}`] },
} satisfies Record<string, Field>

export type FieldName = keyof typeof FIELDS
const all = Object.entries(FIELDS) as [FieldName, Field][]

const FIRST = 301
/** Skills of fields stand behind those of all fighters. */
const FIRST_SKILL = 90001

export const fieldId = (name: FieldName): number => FIRST + all.findIndex(([one]) => one === name)

export const fieldRows: StoredRow<typeof AoeTemplateInfo>[] = all.map(([, { ground, seconds, crowd }], i) => ({
  id: FIRST + i,
  figureId: EFFECTS[ground].figure,
  bornParam: crowd ? `7,${crowd}` : '0',
  skillId: (FIRST_SKILL + i) * 100 + 1,
  lifeTime: seconds * 1000,
  isUseDead: false,
}))

all.forEach(([, { name, every, pic, to, hit, does }], i) => {
  skill(FIRST_SKILL + i, name, pic, `${name}持续影响其范围。`, {
    kind: 0, seconds: every, reach: 900, stiff: 100, stages: Array.from({ length: LEVELS }, () => 0),
    phases: [{ at: 0, look: { hit }, to, does }],
  })
})
