/*
 * Builds the kits of heroes who fight with arrows, bolts and summoned helpers, as data keyed by
 * hero number. Most basic attacks come from one local builder, while the other rows combine step
 * helpers, designs and shared passives. Summons are tied together by SummonRole: one skill creates
 * the creature, and others count, command or strengthen creatures of the same role. Marks such as
 * prey work the same way through groupOf, so a buff name changed in one row has to change in the
 * rows that look for it.
 */
import { PropertyId as P } from '#config/properties/propertyId.table'
import * as d from '../designs'
import { aimAt, among, condition, effect, growing, trigger } from '../entries'
import { SummonRole } from '../ids'
import { passives } from '../passives'
import { Target } from '../skill'
import {
  ATTACK, active, also, answer, buffOf, groupOf, innate, type Kit, reaction, repeat, SKILL, shot, spell, ULTIMATE,
} from '../steps'

/**
 * toSelf can sit in a step aimed at enemies, which matters where a skill has several shots. In 151
 * the first arrow carries toSelf('drawn') and repeat adds three without it, so one use fires 1 + 3
 * = 4 arrows but applies the buff once. Putting it inside the repeat would apply it on each of
 * those arrows too.
 */
const { damage, inflict, rangedAttack: ranged, toSelf } = d
/**
 * Value for the aim field of use_passive_with_main, with which 157's ultimate sends the wolves at
 * the main target. That effect names the wolves' own skill as SummonRole.wolf * 10, the first
 * number in the block of ten that belongs to the role. The step gives the pack haste before the
 * order, so the wolves are already quick when they set off.
 */
const AT_MAIN_TARGET = 1

/**
 * Both ignore entries stand before damage, so the shot already knows whether it passes physical
 * immunity when the hit is worked out. A target at 60% HP is pierced with a chance of 3000, or
 * 30%; at 35% or less the second entry makes it certain. The two figures are also written out in
 * the text, so a change to either number needs the same change there. The colour changes the look
 * of the shot and leaves these chances alone.
 */
const piercing = (colour: d.Colour) =>
  active(ATTACK, '从远处攻击敌人，有30%的概率无视物理免疫；目标生命不高于35%时必定无视。',
    [shot(colour, Target.main, effect('ignore_avoid_value', { chance: 3000 }),
      effect('ignore_avoid_by_low_hp', { hp: 3500 }), damage(95))])

/**
 * Resets name skills by number: 1531 and 1521 match the second rows of 153 and 152, so those rows
 * must keep their place. In 152 the ultimate gains 2000, or 20%, per 100 units of distance: 300
 * units give 60%, and from 500 on the cap of 10,000 holds it at 100%. In 157 the wolf is created
 * before toSelf('pack'), a buff whose text ends it once no wolf is left; the wolves have life 0
 * where the tree has 12,000 milliseconds, since they leave with that buff and not by a timer. In
 * 151 a growth of 1.5 raises the first cost of 100 anger to 150 for the next use.
 */
export const RANGERS: Record<number, Kit> = {
  // Hunts one marked enemy, with the spirits of the forest.
  153: [
    ['灵鹿箭', 'arrow', piercing('holy')],
    ['猎物标记', 'aim', active(SKILL, '对防御最低的敌人（法师优先）造成130%攻击力的伤害，将其标记为猎物8秒并追加60%攻击力的伤害。鹿鸣对猎物的伤害提高25%；猎物倒下时，此技能立即冷却完毕。',
      [shot('holy', Target.main, damage(130), inflict('prey'))], { reach: 900, aim: aimAt('enemy', 'least_defence') }),
      answer('hitHoly', Target.main, damage(60)),
      reaction('', trigger('die_with_buff', { group: groupOf('prey') }), 0, 'powerUp', Target.self,
        effect('change_skill_cd', { skill: 1531, time: 0 }))],
    ['万灵奔涌', 'wolf', active(ULTIMATE, '对全体敌人造成270%攻击力的伤害并降低其防御，再在己方阵前唤醒一株守林古树，协助战斗12秒。', [
      spell('thunderGold', Target.enemies, damage(270), inflict('sunder')),
      also(Target.self, effect('set_call_mons_default',
        { role: SummonRole.tree, count: 1, most: 1, life: 12_000, offset: 80, depth: 300 })),
    ])],
    ['森林之心', 'lifeTree', reaction('每20秒唤来一只林间灵火，随行10秒。灵火不会受伤，会攻击敌人并治疗鹿鸣。',
      trigger('second'), 20, 'appear', Target.self,
      effect('create_monster_ahead', { role: SummonRole.wisp, count: 1, most: 1, life: 10_000, offset: 50 }))],
    ['鹿神之眼', 'eye', reaction('追猎期间，每2秒对猎物造成45%攻击力的伤害。',
      trigger('second_with_buff', { group: groupOf('hunting') }), 2, 'hitHoly',
      among('enemy', 'has_buff_by_releaser', { group: groupOf('prey'), most: 1 }), damage(45))],
  ],
  // Leads a pack.
  157: [
    ['狼牙箭', 'wolf', piercing('steel')],
    ['群狼之势', 'wolf', active(SKILL, '召唤1只灰脊狼（最多2只），并成为头狼15秒，行动加快。狼全部倒下时头狼效果结束；效果结束时狼群离场。',
      [spell('appear', Target.self, effect('create_monster', { role: SummonRole.wolf, count: 1, most: 2, life: 0, offset: 120 }),
        toSelf('pack'))], { reach: 900 })],
    ['苍狼啸月', 'moon', active(ULTIMATE, '射出7支箭，随机命中敌人，每支造成110%攻击力的伤害，并命令狼群加速扑向目标。', [
      ...repeat(7, shot('red', Target.random(1), damage(110))),
      also(among('team', 'all_self_called_monster'), inflict('haste'),
        effect('use_passive_with_main', { skill: SummonRole.wolf * 10, mode: 0, aim: AT_MAIN_TARGET })),
    ])],
    ['孤狼', 'claws', reaction('自己的狼倒下时，获得150点怒气并提高攻击。',
      trigger('selfteam_monst_disappear', { role: SummonRole.wolf, otherRole: 0, deaths: 1 }), 0, 'powerUp', Target.self,
      effect('add_enegy_by_value', { anger: growing(150) }), inflict('attackUp'))],
    ['嗜血狼群', 'aim', reaction('每6秒使己方的灰脊狼嗜血，攻击时吸取生命。',
      trigger('second'), 6, 'powerUp', among('team', 'sel_self_caller', { role: SummonRole.wolf }), inflict('leech'))],
  ],
  // One critical hit leads to the next.
  152: [
    ['暗影箭', 'arrow', piercing('magic')],
    ['紫毒箭', 'poison', active(SKILL, '对目标周围的敌人造成150%攻击力的伤害并施加5秒紫毒：每秒损失2%的当前生命（至多为攻击力的40%），且有20%的概率被禁疗。自身进入会心状态。',
      [shot('magic', Target.aroundMain(120), damage(150), inflict('venom'), toSelf('focus'))])],
    ['幽影贯穿', 'iceArrow', active(ULTIMATE, '穿透一条直线上的敌人，造成260%攻击力的伤害，与目标相距越远伤害越高，最多追加100%；对生命不高于35%的敌人无视防御。',
      [shot('magic', Target.ahead(900, 140), effect('ignore_defence_by_low_hp', { hp: 3500 }), damage(260),
        effect('add_hurt_by_distance', { step: 100, perStep: 2000, most: 10_000 }))])],
    ['猎手本能', 'eye', innate('暴击时使目标中毒，并使紫毒箭立即冷却完毕。',
      effect('crit_buff_add', { buff: buffOf('poison'), chance: 10_000, side: 0 }),
      effect('crit_reset_skill_cd', { skill: 1521 }))],
    ['林间暗影', 'backstab', reaction('累计攻击6次后打出暴击时，下一击必定暴击，并获得60点怒气。每4秒限1次。',
      trigger('crit_by_crit_times', { hits: 6 }), 4, 'powerUp', Target.self,
      effect('add_enegy_by_value', { anger: growing(60) }))],
  ],
  151: [
    ['箭矢', 'arrow', piercing('steel')],
    ['枫叶连射', 'arrow', active(SKILL, '消耗100点怒气射出4支箭，每支对随机敌人造成80%攻击力的伤害，并加快行动，至多8秒，怒气不足以再次连射时结束。每次使用后，发动所需的怒气提高一半。',
      [shot('steel', Target.random(1), damage(80), toSelf('drawn')), ...repeat(3, shot('steel', Target.random(1), damage(80)))],
      { cost: 100, seconds: 7 }),
      innate('', effect('sub_anger_by_skill_times', { growth: 1.5 }))],
    ['霜红箭雨', 'arrowRain', d.volley(ULTIMATE, 'fire', 9, 75)],
    ['百步穿杨', 'aim', innate('身边没有敌人时，暴击率提高15%。',
      effect('near_no_enemy_add_property', { radius: 200, property: P.critical, value: growing(1500) }))],
    ['轻装上阵', 'speed', passives.nimble],
  ],
  154: [
    ['狐火箭', 'fireArrow', ranged('fire')],
    ['魅惑之瞳', 'eye', active(SKILL, '对目标造成130%攻击力的伤害并将其魅惑；5秒内其每秒流失50点怒气，直至耗尽。',
      [shot('magic', Target.main, damage(130), inflict('charm'), inflict('enthralled'))])],
    ['九尾狐火', 'fireArrow', d.volley(ULTIMATE, 'fire', 9, 72)],
    ['狡黠', 'speed', passives.nimble],
    ['火尾', 'flame', reaction('每12秒燃起狐火8秒：命中时有40%的概率点燃敌人，怒气每秒增长5%，怒气达到900点时熄灭。',
      trigger('second'), 12, 'powerUp', Target.self, inflict('foxFire'))],
  ],
  150: [
    ['青羽箭', 'arrow', piercing('steel')],
    ['校准射击', 'aim', active(SKILL, '对攻击最高的两名敌人造成130%攻击力的伤害，并使其受到更多伤害。',
      [shot('steel', among('enemy', 'sel_high_attack_by_count', { count: 2, least: 1, most: 2 }),
        damage(130), inflict('mark'))])],
    ['一镜穿云', 'iceArrow', d.pierce(ULTIMATE, 'ice', 270)],
    ['心细如发', 'eye', passives.precise],
    ['弱点分析', 'armourDown', innate('对有护盾的敌人，伤害提高25%；对生命不高于40%的敌人，伤害提高15%。',
      effect('shield_add_hurt', { rate: growing(2500) }), effect('low_hp_add_hurt', { hp: 4000, rate: growing(1500) }))],
  ],
  159: [
    ['花箭', 'butterfly', active(ATTACK, '从远处攻击随机一名敌人。',
      [shot('nature', Target.main, damage(100))], { reach: 600, aim: aimAt('enemy', 'random') })],
    ['芬芳', 'poisonCloud', active(SKILL, '对最近的两名敌人造成120%攻击力的伤害并使其沉睡，优先选择醒着的敌人。',
      [shot('nature', among('enemy', 'nobuff_nearest', { group: groupOf('sleep'), count: 2 }), damage(120), inflict('sleep'))],
      { seconds: 11, condition: condition('all_can_selected') })],
    ['雏菊之雨', 'arrowRain', d.volley(ULTIMATE, 'nature', 9, 74)],
    ['向阳而生', 'holyLight', reaction('每15秒结出花苞，3秒后绽放，使攻击提高25%，持续7秒。', trigger('second'), 15, 'heal', Target.self, inflict('bud'))],
    ['春风', 'speed', passives.nimble],
  ],
  156: [
    ['弩箭', 'arrow', piercing('steel')],
    ['齿轮炸弹', 'bomb', active(SKILL, '向目标投下一只爆爆团。它随即自爆，伤害并击退周围的敌人，再使目标燃烧。',
      [shot('fire', Target.main, effect('create_monster_at_targetpoint', { role: SummonRole.bomb, count: 1, most: 2 }))])],
    ['发条骑士', 'crystal', d.summon(ULTIMATE, SummonRole.golem, '苔石巨像', 1)],
    ['精密校准', 'aim', passives.precise],
  ],
}
