import { ItemId } from '#config/items/itemId.table'
import { PropertyId as P } from '#config/properties/propertyId.table'
import { HOUR_SEC } from '#core/time/durations'
import { GourmetSupplyTemplateInfo } from '#features/shops/gourmet/gourmetSupplyTemplateList'
import { FOOD_SKILLS, LEADER_SKILLS } from '../battle/kits'
import { table } from '../sample'
import { say } from '../texts'

/** The first skill of a food is the leader's own shot. The others replace his own skills, and the screens list them. */
const DESCRIPTIONS = [
  ['主角在战斗中自动施放', '始终生效'],
  ['为生命最低的友方恢复生命', '任意美食均可激活'],
  ['提高全体友方的攻击与急速', '奶油蛋糕可以激活'],
]
const skills = (count: number) =>
  [LEADER_SKILLS[0], ...FOOD_SKILLS.slice(0, count)].map((id, i) => [id, ...DESCRIPTIONS[i].map(line => say(line))].join(',')).join('|')
const NAMES = ['「暖胃」', '「热血」']
const food = (id: number, itemId: number, hours: number, speed: number, rate: number, count: number) => ({
  id, itemId, addTime: hours * HOUR_SEC, needGate: 5, battleSpeed: speed * 100, skills: skills(count),
  clientShow: String(say(`冒险速度提高${Math.round((speed - 1) * 100)}%;主线中全队攻击提高${rate}%;持续${hours}小时;主角改用美食技能${NAMES.slice(0, count).join('')}`)),
  addProperty: `${P.attackRate},${rate * 100}`,
})

export default table(GourmetSupplyTemplateInfo, [food(1, ItemId.GOURMET_CANDY, 2, 1.5, 30, 1), food(2, 1204002, 6, 2, 40, 2)])
