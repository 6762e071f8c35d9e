import { PropertyId as P } from '#config/properties/propertyId.table'
import { PropertyTemplateInfo } from '#config/properties/propertyTemplateList'
import { grid } from '../sample'

const [ATTACK, DEFENCE] = [2, 3]

// `score` is the fight power of one unit, in ten-thousandths. For a linked property it is the share of the power of
// attack or defence that each ten-thousandth of the rate adds.
const properties = grid(PropertyTemplateInfo, ['id', 'name', 'isPercent', 'score', 'linkPropId', 'isShow', 'sortIndex', 'descript'], [
  [P.attack,            '攻击',         false, 10000, 0,       true,  1,  '决定造成的伤害'],
  [P.defence,           '防御',         false, 50000, 0,       true,  2,  '降低受到的伤害'],
  [P.hp,                '生命',         false, 1000,  0,       true,  3,  '生命归零时倒下'],
  [P.critical,          '暴击率',       true,  1,     ATTACK,  true,  4,  '攻击造成暴击的概率'],
  [P.criticalAnti,      '暴击抵抗',     true,  1,     DEFENCE, true,  5,  '降低被暴击的概率'],
  [P.criticalAdd,       '暴击伤害',     true,  1,     ATTACK,  true,  6,  '提高暴击时的伤害'],
  [P.criticalAddAnti,   '暴伤减免',     true,  1,     DEFENCE, true,  7,  '降低受到的暴击伤害'],
  [P.hitRate,           '命中率',       true,  1,     ATTACK,  true,  8,  '抵消目标的闪避'],
  [P.dodgeRate,         '闪避率',       true,  1,     DEFENCE, true,  9,  '躲开攻击的概率'],
  [P.hurtAdd,           '伤害加成',     true,  1,     ATTACK,  true,  10, '提高造成的伤害'],
  [P.hurtAnti,          '伤害减免',     true,  1,     DEFENCE, true,  11, '降低受到的伤害'],
  [P.rapid,             '急速',         false, 30000, 0,       true,  12, '加快攻击与技能的速度'],
  [P.suckBloodLv,       '吸血',         true,  1,     ATTACK,  true,  13, '将造成伤害的一部分转为生命'],
  [P.breakdown,         '破击率',       true,  1,     ATTACK,  true,  14, '抵消目标的格挡'],
  [P.blocking,          '格挡率',       true,  1,     DEFENCE, true,  15, '有概率只承受一半伤害'],
  [P.physicAdd,         '物理增伤',     true,  1,     ATTACK,  true,  16, '提高造成的物理伤害'],
  [P.physicAnti,        '物理免伤',     true,  1,     DEFENCE, true,  17, '降低受到的物理伤害'],
  [P.magicAdd,          '法术增伤',     true,  1,     ATTACK,  true,  18, '提高造成的法术伤害'],
  [P.magicAnti,         '法术免伤',     true,  1,     DEFENCE, true,  19, '降低受到的法术伤害'],
  [P.cureEffect,        '治疗加成',     true,  1,     ATTACK,  true,  20, '提高施放的治疗'],
  [P.beCure,            '受疗加成',     true,  1,     DEFENCE, true,  21, '提高受到的治疗'],
  [P.controlRate,       '控制命中',     true,  1,     ATTACK,  true,  22, '提高控制效果命中的概率'],
  [P.noControlRate,     '控制抵抗',     true,  1,     DEFENCE, true,  23, '降低被控制的概率'],
  [P.finalHurtAdd,      '最终增伤',     true,  2,     ATTACK,  true,  24, '最后结算的伤害加成'],
  [P.finalHurtAnti,     '最终免伤',     true,  2,     DEFENCE, true,  25, '最后结算的伤害减免'],
  [P.attackRate,        '攻击加成',     true,  1,     ATTACK,  true,  26, '按比例提高攻击'],
  [P.defenceRate,       '防御加成',     true,  1,     DEFENCE, true,  27, '按比例提高防御'],
  [P.hpRate,            '生命加成',     true,  1,     ATTACK,  true,  28, '按比例提高生命'],
  [P.leaderHurt,        '主角伤害',     false, 5000,  0,       true,  29, '主角每次攻击附加的伤害'],
  [P.addRoletype1,      '对坦克增伤',   true,  1,     ATTACK,  true,  31, '提高对坦克英雄的伤害'],
  [P.antiRoletype1,     '对坦克免伤',   true,  1,     DEFENCE, true,  32, '降低受到坦克英雄的伤害'],
  [P.addRoletype2,      '对战士增伤',   true,  1,     ATTACK,  true,  33, '提高对战士英雄的伤害'],
  [P.antiRoletype2,     '对战士免伤',   true,  1,     DEFENCE, true,  34, '降低受到战士英雄的伤害'],
  [P.addRoletype3,      '对法师增伤',   true,  1,     ATTACK,  true,  35, '提高对法师英雄的伤害'],
  [P.antiRoletype3,     '对法师免伤',   true,  1,     DEFENCE, true,  36, '降低受到法师英雄的伤害'],
  [P.addRoletype4,      '对辅助增伤',   true,  1,     ATTACK,  true,  37, '提高对辅助英雄的伤害'],
  [P.antiRoletype4,     '对辅助免伤',   true,  1,     DEFENCE, true,  38, '降低受到辅助英雄的伤害'],
  [P.addRoletype5,      '对射手增伤',   true,  1,     ATTACK,  true,  39, '提高对射手英雄的伤害'],
  [P.antiRoletype5,     '对射手免伤',   true,  1,     DEFENCE, true,  40, '降低受到射手英雄的伤害'],
  [P.addRoletype6,      '对刺客增伤',   true,  1,     ATTACK,  true,  41, '提高对刺客英雄的伤害'],
  [P.antiRoletype6,     '对刺客免伤',   true,  1,     DEFENCE, true,  42, '降低受到刺客英雄的伤害'],
  [P.floorsAttackRate,  '最低攻击',     true,  0,     0,       false, 50, ''],
  [P.speedRate,         '移动速度',     true,  0,     0,       false, 51, '加快移动'],
  [P.recoverPercent,    '生命恢复',     true,  0,     0,       false, 52, '提高恢复的生命'],
  [P.attackSpeed,       '攻击速度',     true,  0,     0,       false, 53, '加快普通攻击'],
  [P.magicSpeed,        '施法速度',     true,  0,     0,       false, 54, '加快技能施放'],
  [P.attackAnger,       '攻击怒气',     false, 0,     0,       false, 55, '每次攻击获得的怒气'],
  [P.behitAnger,        '受击怒气',     false, 0,     0,       false, 56, '每次受击获得的怒气'],
  [P.addAngerByHp,      '失血怒气',     false, 0,     0,       false, 57, '损失生命时获得的怒气'],
  [P.addAngerByKill,    '击杀怒气',     false, 0,     0,       false, 58, '击败敌人获得的怒气'],
  [P.addAngerBySec,     '每秒怒气',     false, 0,     0,       false, 59, '每秒获得的怒气'],
  [P.attackAngerRate,   '攻击怒气加成', true,  0,     0,       false, 60, ''],
  [P.behitAngerRate,    '受击怒气加成', true,  0,     0,       false, 61, ''],
  [P.addAngerByKill2,   '主线击杀怒气', false, 0,     0,       false, 62, ''],
  [P.inheritProperty,   '继承属性',     true,  0,     0,       false, 63, '召唤物继承召唤者的属性'],
  [P.miningSickleSpeed, '镰刀恢复速度', true,  0,     0,       false, 70, '加快镰刀恢复'],
  [P.miningSickleUpper, '镰刀上限',     false, 0,     0,       false, 71, '提高持有镰刀的上限'],
  [P.miningOre,         '矿石产量',     true,  0,     0,       false, 72, '提高矿石收益'],
  [P.miningGold,        '铜币产量',     true,  0,     0,       false, 73, '提高铜币收益'],
  [P.miningDiamond,     '钻石产量',     true,  0,     0,       false, 74, '提高钻石收益'],
  [P.miningOnHook,      '挂机收益',     true,  0,     0,       false, 75, '提高挂机收益'],
], { scoreMulti: 100 })

export default properties

/** Texts name a property as the lines of the screens do. */
export const propertyName = (id: number): string =>
  (properties.rows as readonly { id: number; name: string }[]).find(row => row.id === id)!.name
