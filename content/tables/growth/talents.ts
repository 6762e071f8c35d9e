/*
 * Expands a compact drawing of the talent tree into one row for each node and level, and adds the
 * break-through steps of each hero. Layer and place of a node yield its group, the group yields
 * row and skill ids, and `needs` is resolved to row ids through the same functions. Nodes that
 * give a skill also hand it to `always` while the rows are built, so importing this module has
 * that effect too.
 */
import { PropertyId as P } from '#config/properties/propertyId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { TalentTemplateInfo } from '#features/growth/talent/talentTemplateList'
import type { TalentTuPoTemplateInfo } from '#features/growth/talent/talentTuPoTemplateList'
import { HEROES } from '../../figures/cast'
import { ROLE_ICONS } from '../../figures/paths'
import type { SkillPicture } from '../../sheets/skills.table'
import { always } from '../battle/kits'
import { passives } from '../battle/passives'
import { say } from '../texts'

/** The hero whose tree is used by all heroes. */
const TREE = 101
const TALENT_PAGE = 1211001

/**
 * A node: the nodes that it needs in the layer below, and the value of a level. A node without a value gives a skill. Levels are
 * saved by layer and place.
 */
type Node = [name: string, pic: SkillPicture, needs: number[], gives: [property: number, value: number] | keyof typeof passives]
/**
 * `needs` are indexes into the previous array: [2, 3, 4] of 天命 means 山岳, 沧海 and 疾风. Inserting a
 * node before others therefore breaks the links of the next layer as well as the saved levels.
 */
const layers: Node[][] = [
  [['初心', 'star', [], [P.attack, 30]]],
  [['力量', 'attackUp', [0], [P.attack, 50]],   ['坚韧', 'armourUp', [0], [P.defence, 10]],   ['体魄', 'heal', [0], [P.hp, 500]]],
  [['锋芒', 'slash', [0], [P.critical, 60]],    ['磐石', 'wall', [1], [P.hurtAnti, 50]],      ['不息', 'healAll', [2], [P.beCure, 80]]],
  [['战意', 'rage', [0], 'fierce'],            ['守心', 'shield', [1], 'ward'],              ['生机', 'lifeTree', [2], 'mend']],
  [['致命', 'daggers', [0], [P.criticalAdd, 120]], ['专注', 'aim', [0, 1], [P.hitRate, 80]],  ['格挡', 'holyShield', [1], [P.blocking, 70]], ['轻灵', 'speed', [2], [P.dodgeRate, 60]]],
  [['烈阳', 'flame', [0], [P.attack, 120]], ['雷霆', 'thunder', [0], [P.critical, 80]], ['山岳', 'stoneSkin', [1], [P.defence, 24]], ['沧海', 'wave', [2], [P.hp, 1200]], ['疾风', 'wind', [3], [P.dodgeRate, 80]]],
  [['破军', 'swordRain', [0, 1], [P.hurtAdd, 80]], ['天命', 'holyLight', [2, 3, 4], [P.finalHurtAnti, 50]]],
  [['无双', 'lion', [0, 1], 'avenge']],
]
const LEVELS = 5
/**
 * The tens are the layer and the units the place, both from 1: the fourth node of the fifth layer
 * is group 54. More than ten nodes in a layer would run into the groups of the next.
 */
const groupOf = (layer: number, place: number) => (layer + 1) * 10 + place + 1
/**
 * The level takes one digit, so `LEVELS` can't exceed 9. Level 2 of group 54 is row 1010542.
 */
const rowOf = (group: number, level: number) => TREE * 10_000 + group * 10 + level
const SKILL = 14000

/**
 * A node refers to the rows of level 2 of the nodes it needs. The first layer needs none, which
 * leaves `preIds` empty.
 */
export const talents: StoredRow<typeof TalentTemplateInfo>[] = layers.flatMap((nodes, layer) =>
  nodes.flatMap(([name, pic, needs, gives], place) => {
    const groupId = groupOf(layer, place)
    // Once per node, not per level. The skill 14041 of 战意 is then named in its rows as 1404101 to
    // 1404105.
    if (typeof gives === 'string') always(SKILL + groupId, name, pic, passives[gives], LEVELS)
    // Six rows, since level 0 has one too, without any bonus or skill. `Math.max` gives that row
    // the cost of level 1 instead of zero: the fifth layer has 10, 10, 20, 30, 40 and 50.
    // Properties are totals of a level, not increments, so 初心 gives 150 attack at level 5.
    return Array.from({ length: LEVELS + 1 }, (_, level) => ({
      id: rowOf(groupId, level), roleId: TREE, groupId, level, nameLangId: say(name), showLayer: layer + 1,
      preIds: needs.map(need => rowOf(groupOf(layer - 1, need), 2)).join('|'),
      upgradeItems: `${TALENT_PAGE},${(layer + 1) * Math.max(level, 1) * 2}`,
      propList: level && typeof gives !== 'string' ? `${gives[0]},${gives[1] * level}` : '',
      passSkillIds: level && typeof gives === 'string' ? String((SKILL + groupId) * 100 + level) : '',
      skillIconPath: `skills/skills,${pic}`,
    }))
  }),
)

/** Steps of a hero's break-through, by total talent level. The picture of the last step is the hero. */
const STEPS: [level: number, skill: string, property: number, rate: number, pic?: SkillPicture][] = [
  [20, '天赋觉醒', P.hpRate, 300, 'blessing'], [45, '天赋凝练', P.defenceRate, 500, 'crystal'],
  [70, '天赋升华', P.hpRate, 800, 'phoenix'],  [100, '天赋圆满', P.attackRate, 1200],
]
/**
 * Hero 101 gets the ids 1011 to 1014. The tree has 22 nodes of five levels, 110 in all, so the
 * step at 100 is reached shortly before the tree is full. Without a picture both fields switch
 * together, to the hero's number and the sheet of hero icons.
 */
export const breakThroughs: StoredRow<typeof TalentTuPoTemplateInfo>[] = HEROES.flatMap(({ role, name }) =>
  STEPS.map(([activeLevel, skillName, property, rate, pic], i) => ({
    id: role * 10 + i + 1, roleId: role, activeLevel, skillName, name: `${name}·极`, props: `${property},${rate}`,
    pic: pic ?? String(role), sheet_pic: pic ? 'skills/skills' : ROLE_ICONS,
  })),
)
