/*
 * Lists the currencies, materials and tickets as item rows, most of them with ids from ItemId and
 * a few with literal ids. Each row goes through item(), which fills the defaults, and many add
 * links to the screens where the item can be obtained. Links needed by several rows are built once
 * at the top, and from() packs a row's links into its get_deploy field.
 */
import { ItemId as I } from '#config/items/itemId.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { item, link } from './item'

/**
 * Here link() gives eight fields separated by $: 1, the panel id, 0, the caption, then four zeros,
 * since this panel has no first parameter of its own. A caption must contain neither $ nor |,
 * because the first separates fields and the second separates links.
 */
const idle = link(P.onHookPanel, '挂机收益')
/**
 * Shared by the rows for stones, candy, cake, eggs, cards and other goods, so a change of caption
 * or panel here reaches them all.
 */
const shop = link(P.normalShopPanel, '商店')
/**
 * Used both by diamonds and by the activity points, which name the daily tasks as their source.
 */
const tasks = link(P.missionDailyPanel, '每日任务')
/**
 * Returns a partial row that item() spreads over the defaults. Links keep the order given and are
 * joined with |, so diamonds get the diamond shop first and the daily tasks second, while a single
 * link has no separator. Rows that don't call this keep the empty get_deploy from plain(). It sets
 * nothing else, so can_use stays false for these items.
 */
const from = (...links: string[]) => ({ get_deploy: links.join('|') })

/**
 * These become category_id, from which plain() also looks up the category name. None of them is 4
 * or 5, so the rows get the materials bag and a single_use_amount of 0. Being in that bag, they
 * fall under the test that no two differently named materials share a picture: a new currency
 * needs a picture that no other row uses, even one in another of these three categories.
 */
const [MONEY, MATERIAL, TICKET] = [1, 2, 3]

/** Money, materials and tickets that the code knows by their ids. */
export default [
  item(I.MONEY_ITEMID_GOLD,          MONEY,    '钻石',       'gemSky',        6, '珍贵的通用货币，可在商店与各种活动中使用。', from(link(P.goldShopPanel, '钻石商城'), tasks)),
  item(I.MONEY_ITEMID_COOPER,        MONEY,    '铜币',       'coinCopper',    3, '冒险者的日常开销，用于提升主角与英雄的等级。', from(idle, link(P.getGoldPanel, '铜币兑换'))),
  item(I.MONEY_ITEMID_TEMTEMPLES,    MONEY,    '神殿币',     'coinStar',      4, '在时空幻域中获得，可在神殿商店兑换珍品。', from(link(P.ShiKongMiJingPanel, '时空幻域'))),
  item(I.MONEY_ITEMID_PVP,           MONEY,    '竞技币',     'coinArena',     4, '在竞技场中获得，可在竞技商店兑换珍品。', from(link(P.arenaMainPanel, '竞技场'))),
  item(I.MONEY_ITEMID_CLUB,          MONEY,    '公会币',     'coinClub',      4, '参与公会活动获得，可在公会商店兑换珍品。', from(link(P.clubMainPanel, '公会'))),
  item(I.MISSION_ACTIVE_TEMPLATE_ID, MONEY,    '活跃度',     'lightning',     3, '完成每日任务获得，积累后可领取宝箱。', from(tasks)),
  item(I.ADVANCE_PRISON_TICKET,      TICKET,   '迷宫钥匙',   'keyDungeon',    4, '挑战地下迷宫需要消耗的钥匙，随时间恢复。', from(link(P.advancePrisonMainPanel, '地下迷宫'))),
  item(I.MONEY_ITEMID_CLUB_Coin,     MONEY,    '公会贡献',   'sealClub',      4, '用于学习公会技能。', from(link(P.clubMainPanel, '公会'))),
  item(1201010,                      MONEY,    '宝典经验',   'bookBlue',      4, '提升宝典等级的经验。'),
  item(1201011,                      MONEY,    '战令经验',   'bookRed',       4, '提升战令等级的经验。'),
  item(I.ROB_CATFOOD_ID,             TICKET,   '夺粮券',     'catFood',       4, '领取或争夺猫粮需要消耗的票券。'),
  item(I.ARENA_TEMPLATE_ID,          MONEY,    '竞技积分',   'badge',         4, '决定竞技场排名的积分。'),
  item(I.MONEY_ITEMID_VALOR,         MONEY,    '英勇币',     'coinValor',     4, '在英勇天梯中获得，可在英勇商店兑换珍品。', from(link(P.valorBattleMainPanel, '英勇天梯'))),
  item(I.VALOR_TICKET,               TICKET,   '天梯挑战券', 'ticketViolet',  4, '挑战英勇天梯需要消耗的票券。', from(link(P.valorBattleMainPanel, '英勇天梯'))),
  item(I.MONEY_ITEMPLATE_XINWEN,     MONEY,    '星纹币',     'starDust',      5, '召唤星纹时获得，可在星纹商店兑换碎片。'),
  item(I.FARM_COIN_ID,               MONEY,    '庄园币',     'coinFarm',      4, '占领庄园后持续产出，可在庄园商店兑换珍品。'),
  item(I.FARM_SCORE_ID,              MONEY,    '庄园积分',   'wheat',         4, '占领庄园后持续产出，决定庄园排名。'),
  item(I.FARM_ENEGY_ID,              TICKET,   '庄园体力',   'bread',         4, '争夺庄园需要消耗的体力，随时间恢复。'),
  item(I.LIAN_DAO_ID,                TICKET,   '采矿镰刀',   'pickaxe',       4, '在秘境花园中开采需要消耗的工具，随时间恢复。', from(link(P.mineMainPanel, '秘境花园'))),
  item(I.RESEARCH_ITEM_ID,           MATERIAL, '研究图纸',   'scroll',        4, '用于提升研究院中的技术。', from(link(P.mineMainPanel, '秘境花园'))),
  item(I.MONEY_ITEMID_BALANCE,       MONEY,    '贵族币',     'crown',         5, '随贵族经验获得，可在平衡商店使用。'),
  item(I.MONEY_ITEMID_POINTSCOIN,    MONEY,    '积分币',     'medal',         5, '购买礼包时获得，可在积分商店兑换珍品。'),
  item(I.TIMELIMITED_DAIBIQUAN_ID,   TICKET,   '限时代币券', 'ticketBlue',    5, '购买商品时抵扣金额，过期后消失。'),
  item(I.RMB_TEMPID,                 TICKET,   '内部代币',   'ticketRed',     6, '内部测试使用的代币。'),
  item(I.DAIBIQUAN_ID,               TICKET,   '代币券',     'ticket',        5, '购买商品时抵扣金额。', from(link(P.daiBiPanel, '代币商城'))),
  item(I.EQUIP_STONE,                MATERIAL, '强化石',     'anvil',         3, '用于强化英雄的装备。', from(idle, shop)),
  item(I.STAGE_STONE_TEMPLATE_ID,    MATERIAL, '进阶石',     'crystal',       4, '用于主角与英雄进阶。', from(idle, shop, link(P.materialCopyMainPanel, '失落秘境'))),
  item(I.GOURMET_CANDY,              MATERIAL, '蜂蜜糖果',   'apple',         4, '食用后一段时间内加快冒险速度，主角获得额外技能。', from(shop)),
  item(1204002,                      MATERIAL, '奶油蛋糕',   'cake',          5, '食用后更长时间内加快冒险速度，主角获得更强的技能。', from(shop)),
  item(I.WISH_BOX_CARD,              TICKET,   '许愿卡',     'card',          5, '在许愿池中召唤英雄需要消耗的卡片。', from(idle, link(P.wishBoxPanel, '许愿池'), shop)),
  item(I.SILVEREGG_TEMPLATE_ID,      TICKET,   '银蛋',       'egg',           3, '在孵蛋小屋中打开，获得装备材料。', from(shop, link(P.eggHousePanel, '孵蛋小屋'))),
  item(I.GLODEGG_TEMPLATE_ID,        TICKET,   '金蛋',       'eggGold',       5, '在孵蛋小屋中打开，有机会获得珍稀神器。', from(shop, link(P.eggHousePanel, '孵蛋小屋'))),
  item(I.DOU_CAT_BANG,               TICKET,   '逗猫棒',     'feather',       4, '逗猫活动中使用，猫咪会叼来礼物。'),
  item(I.XILIAN_STONE_TEMPLATE_ID,   MATERIAL, '洗炼石',     'runeStone',     4, '用于洗炼戒指的随机属性。', from(shop)),
  item(I.STARPATTERN_CHOUJIANG_ID,   TICKET,   '星辰之尘',   'magicDust',     5, '在星纹祭坛召唤星纹需要消耗的材料。', from(shop)),
  item(I.FARM_AFK_ITEM_ID,           MATERIAL, '庄园沙漏',   'hourglass',     4, '立即获得一段时间的庄园产出。'),
  item(I.ARENA_ITEMID_ID,            TICKET,   '竞技券',     'ticketRed',     4, '免费次数用完后，挑战竞技场需要消耗的票券。', from(shop)),
  item(1301002,                      TICKET,   '浮岛战券',   'ticketBlue',    4, '挑战浮岛争霸需要消耗的票券。'),
  item(1301003,                      TICKET,   '铸造厂通行证', 'keySteel',    4, '额外挑战一次铸造厂。'),
  item(1301004,                      TICKET,   '炼金塔通行证', 'key',         4, '额外挑战一次炼金塔。'),
  item(1301005,                      TICKET,   '藏书阁通行证', 'map',         4, '额外挑战一次藏书阁。'),
  item(I.Mount_TreasureLottery_ID,   TICKET,   '驯兽哨',     'horn',          5, '坐骑寻宝活动中使用。'),
  item(I.Wing_TreasureLottery_ID,    TICKET,   '云羽',       'featherGold',   5, '羽翼寻宝活动中使用。'),
  item(I.Elf_TreasureLottery_ID,     TICKET,   '精灵之铃',   'lamp',          5, '精灵寻宝活动中使用。'),
  item(I.CLEAR_CRASS_CAR,            MATERIAL, '清障矿车',   'drill',         5, '清除秘境花园中的一整排障碍。'),
  item(I.CLEAR_CRASS_DRUG,           MATERIAL, '除障药水',   'potionGreen',   4, '清除秘境花园中的一片障碍。'),
]
