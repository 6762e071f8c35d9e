/*
 * Builds the rows of the role table for heroes, skins, monsters, summons, leaders and the elf
 * carrier. Each row starts from the same blank values, and helpers for pictures, skills and
 * properties are spread over it, so the later spread wins where two set the same field. The skill
 * columns come from the kits and from the shared list behind `allSkills`. That list is read while
 * this module loads, so a skill created afterwards would be missing from `usedEffectList`.
 */
import type { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { PropertyId as P } from '#config/properties/propertyId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import { HEROES, MONSTERS, SKINS } from '../../figures/cast'
import { figureOfRole, ROLE_CARDS, ROLE_HEADS, ROLE_ICONS } from '../../figures/paths'
import { fragmentOf, LINKED } from '../items/heroes'
import { buff } from './buffs'
import { call } from './entries'
import { SummonRole } from './ids'
import { FOOD_SKILLS, kitOf, LEADER_SKILLS, unlistedOf } from './kits'
import { allLooks } from './presentation'
import { allSkills } from './skill'

type Row = StoredRow<typeof RoleTemplateInfo>

/** By career: the shares of a fight value that become attack, defence and hp, in ten-thousandths. */
export const SHARES: Record<number, readonly [attack: number, defence: number, hp: number]> = {
  1: [2200, 3300, 4500],
  2: [3600, 2600, 3800],
  3: [4400, 2000, 3600],
  4: [3400, 2400, 4200],
  5: [4500, 1900, 3600],
  6: [4400, 2000, 3600],
}
const [AGILE, STRENGTH, MAGIC] = [1, 2, 3]
/**
 * Indexed by career, which starts at 1, so place 0 is only a filler. Career 3 gives MAGIC, for
 * example.
 */
const KIND_OF_CAREER = [0, STRENGTH, STRENGTH, MAGIC, MAGIC, AGILE, AGILE]

/** By quality: fragments needed for the hero, its fight value at level 1, and the server day of its release. */
const GRADES: Record<number, readonly [fragments: number, fight: number, day: number]> = {
  3: [10, 260, 1],
  4: [20, 340, 1],
  5: [40, 460, 1],
  6: [60, 620, 1],
}
/** Heroes that are released later than others of their quality, by server day. */
const LATER: Record<number, number> = { 127: 8, 137: 5, 153: 15 }

/** The properties for a fight value. */
const fightProperties = (fight: number, career: number, bonus = ''): string => {
  const [attack, defence, hp] = SHARES[career]
  // `score` is how much fight value one point of the property uses up. With fight 260 and career
  // 1, attack is 57.2 rounded up to 58, defence 85.8 / 5 rounded up to 18, and hp 117 / 0.1 =
  // 1170.
  const part = (share: number, score: number) => Math.ceil((fight * share) / 10000 / score)
  // `bonus` is appended as it is, so it must bring its own leading `|`.
  return `${P.attack},${part(attack, 1)}|${P.defence},${part(defence, 5)}|${P.hp},${part(hp, 0.1)}${bonus}`
}

/**
 * Must be spread first in a row, or it would reset the fields set before it. The type leaves out
 * `id` and `name`, so the compiler demands them from each row.
 */
const blank: Omit<Row, 'id' | 'name'> = {
  isBagShow: false, itemId: 0, figureId: 0, skillList: '', showSkillList: '', propertys: '', iconName: '', iconSheetName: '',
  bookName: '', bookPath: '', isBookShow: false, composeNum: 0, career: 0, quality: 0, usedEffectList: '', isBoss: false,
  magPhyType: AGILE, callEffectList: '', tabIcon: '', firstRoleId: 0, link_type: 0, openDays: 1,
}
const pictures = (role: number) => ({
  iconName: String(role), iconSheetName: ROLE_ICONS, bookName: String(role), bookPath: ROLE_CARDS,
  // Monsters are not in the sheet of players' heads.
  tabIcon: MONSTERS.some(monster => monster.role === role) ? ROLE_ICONS : ROLE_HEADS,
})
/**
 * Takes the role that owns the kit, which for a skin is its hero.
 */
const skills = (role: number) => {
  const kit = kitOf(role)
  const ids = [...kit.map(([id]) => id), ...unlistedOf(role)]
  // The first kit cell and the unlisted skills are in `skillList` but not in `showSkillList`.
  // Effects are collected for all of them.
  return {
    skillList: ids.join('|'),
    showSkillList: kit.slice(1).map(cell => cell.join(',')).join('|'),
    usedEffectList: effectsOf(ids).join(','),
  }
}

/** Figure ids of the effects that the first levels of some skills show. */
function effectsOf(ids: readonly number[]): number[] {
  const looks = new Map(allLooks().map(look => [look.id, look]))
  const phases = allSkills().filter(({ id }) => ids.includes(id)).flatMap(({ skillList }) => skillList[0].effectId.split(';'))
  const shown = phases.flatMap(phase => {
    // A phase reads like `2|57`: its number, then the id of its look. Phases whose look is not
    // found add nothing.
    const look = looks.get(Number(phase.split('|')[1]))
    return look ? [look.attackEffect, look.bullet, look.behitEffect] : []
  })
  // A look field holds events separated by `|`, each with its figure before the first comma.
  // Repeated figures are kept once, and the comparison drops zero as well as anything that is not
  // a number.
  return [...new Set(shown.flatMap(events => events.split('|')).map(event => Number(event.split(',')[0])))].filter(figure => figure > 0)
}

const heroes = HEROES.map(({ role, name, career, quality }): Row => {
  // A quality without an entry in `GRADES` would throw here, while the tables load.
  const [composeNum, fight, day] = GRADES[quality]
  return {
    ...blank, ...pictures(role), ...skills(role),
    id: role, name, career, quality, composeNum, isBagShow: true, isBookShow: true, itemId: fragmentOf(role),
    figureId: figureOfRole(role), magPhyType: KIND_OF_CAREER[career], openDays: LATER[role] ?? day,
    propertys: fightProperties(fight, career, `|${P.critical},300`), link_type: LINKED.includes(role) ? 1 : 0,
  }
})

/** Skins have no properties. */
const skins = SKINS.map(({ role, hero, name, career, quality }): Row => ({
  ...blank, ...pictures(role), ...skills(hero),
  id: role, name, career, quality, figureId: figureOfRole(role), magPhyType: KIND_OF_CAREER[career], firstRoleId: hero,
}))

/** A summoned monster has a share of its caller's properties, and disappears with the caller. */
const AS_SUMMON = { propertys: `${P.inheritProperty},0,4500`, callEffectList: [call('leavesWithCaller', { isOn: 1 }), call('disappearEffect', { figure: 100122 }), call('bloodBar', { isShown: 1 })].join('|') }

/**
 * `AS_SUMMON` comes after the blank values, so these rows carry the inherited share and the call
 * effects.
 */
const monsters = MONSTERS.map(({ role, name, boss }): Row => ({
  ...blank, ...pictures(role), ...skills(role), ...AS_SUMMON,
  id: role, name, figureId: figureOfRole(role), isBoss: boss ?? false, quality: boss ? 5 : 3,
}))

const NO_BLOOD_BAR = call('bloodBar', { isShown: 0 })
const NO_ANGER_BAR = call('angerBar', { isShown: 0 })
const SUMMONS: readonly [id: number, name: string, looksLike: number, ...callEffects: string[]][] = [
  [SummonRole.wisp, '林间灵火', 1026, call('buff', { buff: buff('ethereal') }), NO_BLOOD_BAR, call('staysInView'), call('hidesNumbers'), NO_ANGER_BAR, call('offset', { x: -50, z: 30 }), call('rides')],
  [SummonRole.bomb, '爆爆团',   1003, NO_BLOOD_BAR, NO_ANGER_BAR],
  [SummonRole.tree, '守林古树', 1023, NO_ANGER_BAR],
]
/**
 * Pictures and figure come from the role it looks like, but skills from its own id.
 * `callEffectList` is set after `AS_SUMMON` to extend the common entries instead of losing them.
 */
const summons = SUMMONS.map(([id, name, looksLike, ...callEffects]): Row => ({
  ...blank, ...pictures(looksLike), ...skills(id), ...AS_SUMMON,
  id, name, figureId: figureOfRole(looksLike), quality: 3, callEffectList: [AS_SUMMON.callEffectList, ...callEffects].join('|'),
}))

/** The leaders by sex. A further fighter represents the elves. */
export const LEADERS = [3001, 3002] as const
/**
 * The food skills appear only in `showSkillList`; `skillList` has just the leader skills.
 */
const leaders = LEADERS.map((id): Row => ({
  ...blank, id, name: '旅者', figureId: id, quality: 5, magPhyType: STRENGTH, propertys: `${P.attack},100`,
  skillList: LEADER_SKILLS.join('|'), showSkillList: [LEADER_SKILLS[0], ...FOOD_SKILLS].map(skill => `${skill},1`).join('|'),
}))
/**
 * Has no figure, skills or properties, just the entry that hides the blood bar.
 */
const elfCarrier: Row = { ...blank, id: 1102, name: '精灵', callEffectList: NO_BLOOD_BAR }

export const roles: readonly Row[] = [...heroes, ...skins, ...monsters, ...summons, ...leaders, elfCarrier]
