import { ItemId as I } from '#config/items/itemId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { CommonCopyTemplateInfo } from '#features/dungeons/commonCopy/commonCopyTemplateList'
import type { GemCopyTemplateInfo } from '#features/dungeons/gemCopy/gemCopyTemplateList'
import type { LeaderCopyItemTemplateInfo } from '#features/dungeons/leaderCopy/leaderCopyItemTemplateList'
import { BUFF_POTIONS } from '#features/dungeons/leaderCopy/leaderCopyRules'
import type { LeaderCopyTemplateInfo } from '#features/dungeons/leaderCopy/leaderCopyTemplateList'
import type { MaterialCopyTemplateInfo } from '#features/dungeons/material/materialCopyTemplateList'
import { figureOfRole } from '../../figures/paths'
import type { ItemPicture } from '../../sheets/items.table'
import { award, awards } from '../awards'
import { leaderOf, squad } from '../battle/squads'
import { LEAN_TEAM, teamPower } from '../battle/stages'
import { gemId } from '../gear/gems'
import { incomeOf } from '../growth/income'
import { systemOf } from '../home/systems'
import { Box } from '../items/boxes'
import { POTION } from '../items/growth'
import { universalFragment } from '../items/heroes'
import { soloPower } from '../rules'
import { say } from '../texts'

// Material copies: three kinds, each open on some days of the week.

const DIFFICULTIES = 20
/** What a copy pays, in hours of idle rewards at the gate of its difficulty. Progress is saved by the number of its group. */
const PLACES = [
  [1, '锻造遗迹', 1003, '1|3|5|7', I.EQUIP_STONE, 4],
  [2, '晶石洞窟', 1002, '2|4|6|7', I.STAGE_STONE_TEMPLATE_ID, 3],
  [3, '黄金宝库', 1001, '1|2|3|4|5|6|7', I.MONEY_ITEMID_COOPER, 2],
] as const
export const materialCopies: StoredRow<typeof MaterialCopyTemplateInfo>[] = PLACES.flatMap(([groupId, name, mapId, openWeekDays, item, hours], place) =>
  Array.from({ length: DIFFICULTIES }, (_, i) => {
    const gate = 35 + i * 20
    const showFight = Math.round(teamPower(gate) * (i ? 1 : LEAN_TEAM))
    const team = squad(showFight, place)
    return {
      id: groupId * 100 + i + 1, groupId, gateIdx: i + 1, mapId, showFight, showRole: leaderOf(team), name, description: '', monsterList: team.join(), openWeekDays,
      firstPassAwards: awards([I.MONEY_ITEMID_GOLD, 50]), passAwards: awards([item, incomeOf(item, gate, hours)]),
    }
  }),
)

// Gem copy: a boss for every floor of the hunt.

export const gemBosses: StoredRow<typeof GemCopyTemplateInfo>[] = Array.from({ length: 20 }, (_, i) => {
  const team = squad(teamPower(60 + i * 18), 2)
  return { id: i + 1, figureId: figureOfRole(leaderOf(team)), monsterList: team.join(), awards: awards([gemId((i % 4) + 1, 1 + Math.floor(i / 5)), 1], [I.MONEY_ITEMID_GOLD, 20]) }
})

// Common copies: several groups with increasing difficulties.

const LADDER = 15
/** The systems that unlock the groups. */
const OPENED_BY = [systemOf('commonCopyMainPanel'), 151, 152]
/** Each group with its ticket, what each fight gives for certain, and what it can find. Progress is saved by its number. */
const BUILDINGS: readonly (readonly [group: number, name: string, map: number, ticket: number, certain: readonly [item: number, count: number], finds: readonly number[]])[] = [
  [1, '古代铸造厂', 1003, 1301003, [I.EQUIP_STONE, 200], [1310001, 1311001, Box.leaderGear]],
  [2, '炼金塔', 1002, 1301004, [I.XILIAN_STONE_TEMPLATE_ID, 30], [1312001, 1313001, 1312002, Box.soulStones, 1313002, 1309001]],
  [3, '禁忌藏书阁', 1004, 1301005, [1211001, 3], [1309002, I.TITLE_ITEM_ID, I.ELF_LEVEL_ITEM_ID]],
]
export const buildings: StoredRow<typeof CommonCopyTemplateInfo>[] = BUILDINGS.flatMap(([group, name, mapId, ticketId, [item, count], finds], i) =>
  Array.from({ length: LADDER }, (_, step) => {
    const showFight = Math.round(teamPower(42 + step * 25))
    return {
      group, index: step + 1, name, description: '', mapId, showFight, showRole: leaderOf(squad(showFight, i)), sysOpenId: OPENED_BY[i], dailyTimes: 2, ticketId, bgType: i + 1,
      firstAwardStr: awards([I.MONEY_ITEMID_GOLD, 50], [universalFragment(4), 2], [item, count * (step + 2)], ...finds.slice(0, step % 5 === 4 ? 3 : 0).map(id => [id, 1] as const)), baseAwardStr: awards([item, count * (step + 2)]), sweepAwardStr: finds.join('|'),
      showAwardStr: [item, ...finds.filter(id => id !== item)].join('|'), baseAwardScript: `0,1,${2 + Math.floor(step / 5)}`, showIconId: item,
    }
  }),
)

// Leader copy: one hero fights at a time.

/** Given by each gate beside copper, or in its place. */
const GATE_GIFTS = [I.Leader_Copy_Hp_Drug, 1317005, 1317002, 1317006, I.TITLE_ITEM_ID, 1317003, 1317007, 1317004]
const giftOf = (i: number) => GATE_GIFTS[i % GATE_GIFTS.length]
/** A gate gives a number of one thing only. Where that is potions, its copper comes with the gate before. */
const givesPotions = (i: number) => BUFF_POTIONS.includes(giftOf(i))
const copperOf = (i: number) => 10_000 * (i + 1)
export const trials: StoredRow<typeof LeaderCopyTemplateInfo>[] = Array.from({ length: 30 }, (_, i) => {
  const showFight = Math.round(teamPower(60 + i * 11))
  const gifts = givesPotions(i)
    ? { fixAwardId: award(giftOf(i), POTION.together), showId: 0 }
    : { fixAwardId: award(I.MONEY_ITEMID_COOPER, copperOf(i) + (givesPotions(i + 1) ? copperOf(i + 1) : 0)), showId: giftOf(i) }
  return { id: i + 1, showFight, ...gifts, monsterList: squad(soloPower(showFight), 3).join(), mapId: 1001 + (Math.floor(i / 5) % 4) }
})

const BUFF = 1
const PASSIVE = 2
const potion = (id: number, type: number, dropMax: number, percent: number, about: (percent: number, dropMax: number) => string, pic: ItemPicture): StoredRow<typeof LeaderCopyItemTemplateInfo> => ({
  id, type, dropMax, percent: percent * 100, descript: String(say(about(percent, dropMax))), picArr: `items/items,${pic}`,
})
const markText = (value: string) => (percent: number, dropMax: number) => `通关或在神秘商店购买可得，获得后立即对全队生效，每日0点重置。<br/>每个印记使${value}提高${percent}%，最多叠加${dropMax}个。<br/>已获得{0}个，${value}提高<font color=#2f7a1a>{1}%</font>`
const buffText = (effect: string) => (percent: number, dropMax: number) => `${effect}${percent}%。<br/>对之后出战的每名英雄都有效，重复使用可增加持续的场数，最多累计${dropMax}场。`
export const trialItems = [
  potion(I.Leader_Copy_Hp_Drug, PASSIVE, 99, POTION.percent, percent => `恢复出战英雄${percent}%的生命与能量`, 'potionRed'),
  potion(1317002, BUFF, 9, 30, buffText('战斗中攻击提高'), 'potionViolet'),
  potion(1317003, BUFF, 9, 30, buffText('战斗中受到的伤害降低'), 'potionBlue'),
  potion(1317004, BUFF, 9, 20, buffText('战斗中攻击速度提高'), 'potionGreen'),
  potion(1317005, PASSIVE, 10, 5, markText('攻击'), 'markSword'),
  potion(1317006, PASSIVE, 10, 5, markText('防御'), 'markShield'),
  potion(1317007, PASSIVE, 10, 5, markText('生命'), 'markHeart'),
]
