import { soulStoneLine } from '#features/leader/elf/elfEquipTemplateList'
import { MAX_ELVES_IN_ORDER } from '#features/leader/elf/elfRules'
import { STARS_A_STAGE } from '#features/leader/wardrobe/mountItemInfo'
import { Kind } from '../tables/leader/looks'
import { gearSet, MERGED_MATERIALS } from '../tables/leader/wardrobe'
import { inWords } from '../tables/numerals'

/** Pieces that each can wear. */
const PLACES = { leader: gearSet(Kind.leader, 1).length, mount: gearSet(Kind.mount, 1).length, wing: gearSet(Kind.wing, 1).length }

const rules = (...lines: string[]) => lines.map((line, i) => `${i + 1}. ${line}`).join('<br>')

const starRules = (wearer: string) => rules(
  `消耗培养材料可提升${wearer}星级，每${STARS_A_STAGE}星提升1阶，升阶时有机会解锁新的外形。`,
  `${wearer}的全部属性对所有上阵英雄生效。`,
  `高阶培养需要更高级的材料，${MERGED_MATERIALS}个低级材料可合成1个高一级的材料。`,
  `使用属性丹可永久提升${wearer}属性，每种属性丹的使用数量有上限。`,
  '在幻化中激活的外形，无需穿戴即可获得属性。',
)
const equipRules = (wearer: string, places: number) => rules(
  `${wearer}可穿戴${places}件装备，装备属性对所有上阵英雄生效。`,
  '多余的装备可作为材料强化装备部位，品质越高，提供的经验越多。',
  '强化等级保留在部位上，替换装备不会损失。',
  `穿齐${places}件装备即可激活套装加成，套装品质取决于其中品质最低的一件。`,
)
const suitRules = (wearer: string, places: number) => rules(
  `${wearer}的${places}个部位全部穿戴装备后，激活套装。`,
  '套装品质取决于所穿装备中品质最低的一件，高品质装备也计入低品质套装的件数。',
  '同一时间只有品质最高的一个套装生效，其加成对所有上阵英雄有效。',
)

/** The leader, the mount and the wing. */
export default {
  10001324: '主角',
  10001325: '坐骑',
  10001326: '羽翼',

  // Suits by quality
  10001341: '普通套装',
  10001342: '优秀套装',
  10001343: '稀有套装',
  10001344: '史诗套装',
  10001345: '传说套装',
  10001346: '神话套装',
  10001347: '至尊套装',
  10001348: '永恒套装',
  10001349: '创世套装',
  10001351: '全部穿戴{0}及以上品质的装备，可激活下一级套装',

  // Rules
  10001367: '坐骑套装',
  10001368: '主角套装',
  10001369: '羽翼套装',
  10001370: suitRules('坐骑', PLACES.mount),
  10001371: suitRules('主角', PLACES.leader),
  10001372: suitRules('羽翼', PLACES.wing),
  10001502: rules(
    '主角的属性加成对所有上阵英雄生效。',
    '提升主角的等级与阶数，可获得更高的属性加成。',
    '晋升头衔、激活称号、收集时装，都能让全队变得更强。',
  ),
  10001503: equipRules('主角', PLACES.leader),
  10001504: starRules('坐骑'),
  10001505: equipRules('坐骑', PLACES.mount),
  10001506: starRules('羽翼'),
  10001507: equipRules('羽翼', PLACES.wing),

  // elves
  10001400: '镶嵌魂石',
  10001401: '尚未镶嵌{0}',
  10001402: '背包中没有可镶嵌的{0}',
  10001406: rules(
    '消耗精灵果实可提升精灵的等级。',
    '已激活精灵的属性对全队生效，无需上阵。',
    `最多可上阵${MAX_ELVES_IN_ORDER}只精灵，它们会在战斗中按顺序释放技能。`,
  ),
  10001409: '可选魂石',
  10001411: '请先选择一颗魂石',
  10001412: '魂石升级',
  10001413: `${inWords(soulStoneLine.count)}颗相同魂石合成一颗，不足时自动使用低级魂石`,
  10001414: '长按魂石可查看属性',
  10001415: '魂石',
  10001416: '只能替换为等级更高的魂石',
  10001429: '升级提升全队属性',
  10001430: '升星提升全队属性',
  10001479: '炎魂石',
  10001480: '地魂石',
  10001481: '风魂石',
  10001482: '光魂石',
  10001520: '一键镶嵌',
}
