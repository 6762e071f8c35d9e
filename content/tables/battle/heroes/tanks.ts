/*
 * Builds the kits of front fighters who draw, share, store or soften damage, as data keyed by hero
 * number. Active skills set up a state such as a link, a taunt or a store of damage taken; innate
 * entries and reactions then change what a hit does while that state lasts. The states are found
 * again by buff group, so the skill that applies one and the skill that reads or removes it must
 * use the same name.
 */
import * as d from '../designs'
import { aimAt, among, condition, effect, growing, trigger } from '../entries'
import { passives } from '../passives'
import { MELEE_REACH, Target } from '../skill'
import {
  active, also, blow, buffOf, groupOf, innate, type Kit, limited, oneStack, reaction, remove, SKILL, spell, ULTIMATE,
} from '../steps'

/**
 * toSelf lets one step hit enemies and protect the caster: 119 taunts those around him and begins
 * storing in a single step. Where the buff depends on figures read by that step, as with his
 * shell, it stands after them.
 */
const { damage, inflict, meleeAttack: melee, toSelf } = d
/**
 * Takes buff and group from one name, so the two cannot drift apart. 114 uses 'twin' and later
 * searches that same group when she would die; 113 uses 'shackled' to chain two enemies, placed
 * before the damage and the pull so that the pair is joined first.
 */
const link = (name: 'twin' | 'shackled') => effect('shuangzi_link', { buff: buffOf(name), group: groupOf(name) })
/**
 * Makes one of two skills that differ in when they may start and which pair is bound. The step
 * takes the targets chosen beforehand, so the condition decides the pair: two front fighters if
 * there are enough, otherwise the friends with the least and the most HP. The text on the first
 * one describes both cases.
 */
const oath = (about: string, when: string) =>
  active(SKILL, about, [spell('healGold', among('select_before'), link('twin'))],
    { seconds: 12, reach: 900, condition: when, aim: aimAt('team_and_self', 'select_before_random') })

/**
 * In 119 the ultimate must clear the store last, since its damage and its shield both draw on it.
 * With 1000 stored, 2500 adds 250 damage and the shell is worth 400 by its text, limited to a
 * quarter of maximum HP; removing 'storing' earlier would leave nothing to read. In 116 and 111
 * exceptRole repeats the hero's own key, which keeps the hero out of the search or count, so it
 * must change along with the key. In 111 four other living mates are needed, and with three the
 * hero can fall.
 */
export const TANKS: Record<number, Kit> = {
  // Takes damage for others.
  116: [
    ['金锤', 'hammer', melee('gold')],
    ['王之誓约', 'lion', active(SKILL, '与生命最低且尚未链接的战友缔结8秒生命链接，替其分担30%的伤害；自身获得相当于当前生命12%的护盾。',
      [spell('healGold', among('team_no_caller', 'precedence_no_buff_by_leaset_hp', { count: 1, group: groupOf('bond') }),
        inflict('bond'), toSelf('crown'))],
      { reach: 900, aim: aimAt('team_and_self', 'precedence_no_buff_by_leaset_hp', { group: groupOf('bond') }) })],
    ['黄金不灭', 'holyShield', d.bless(ULTIMATE, ['holyShield', 'guard', 'undying'], '为全体友方施加圣盾并降低其受到的伤害，使其4秒内不会倒下')],
    ['王的骄傲', 'warCry', innate('单次受到的伤害不超过生命上限的25%；获得相当于基础生命1%的攻击。',
      effect('once_hurt_limit', { mostHurt: 2500 }), effect('add_attack_by_hp', { rate: growing(100) }))],
    ['众望所归', 'healAll', reaction('战友首次受到致命伤害时保留1点生命，并受庇护3秒：期间其受到的伤害减半后由曜金承担，结束时恢复15%的生命。',
      trigger('dying_team_noself', { exceptRole: 116 }), 0, 'revive', Target.main, inflict('sheltered'))],
  ],
  // Stores damage and returns it.
  119: [
    ['重斩', 'swordSlice', melee()],
    ['玄武蓄势', 'stoneSkin', active(SKILL, '嘲讽周围的敌人并蓄势15秒：受到的伤害降低10%，并记下承受的攻击伤害。',
      [spell('hit', Target.aroundSelf(300), inflict('taunt'), toSelf('storing'))], { reach: MELEE_REACH })],
    ['玄武镇岳', 'turtle', active(ULTIMATE, '对周围的敌人造成200%攻击力的伤害，附加蓄势所记伤害的25%；再将所记伤害的40%化为护盾（至多为生命上限的25%），结束蓄势。', [
      blow('gold', Target.aroundSelf(240), effect('storage_behit', { rate: growing(2500), most: 30_000 }),
        damage(200), toSelf('shell')),
      also(Target.self, remove('storing')),
    ])],
    ['百战之甲', 'armourUp', innate('受到伤害的30%改为在5秒内分次承受；不足生命上限3%的攻击，伤害降低20%。',
      effect('save_percent_hurt_in_seconds', { rate: 3000, time: 5000 }),
      effect('tiny_hurt_anti_hurt', { hurt: 300, rate: growing(2000) }))],
    ['面不改色', 'wall', innate('来自正面的攻击伤害降低10%；生命不高于30%时，单次受到的伤害不超过生命上限的10%。',
      effect('font_enemy_hurt_anti', { rate: growing(1000), effect: 0 }),
      effect('sub_hurt_by_low_hp', { hp: 3000, leastHurt: 1000, mostHurt: 1000 }))],
  ],
  // Binds two fighters as twins.
  114: [
    ['霜枪突刺', 'iceArrow', melee('ice')],
    ['女武神之誓', 'holyShield',
      oath('使两名前排友方结为双生12秒：受到的伤害降低15%，一方受到治疗的30%、获得怒气的20%也会给予另一方。前排不足两人时，改由生命最少与最多的友方结为双生。',
        condition('relive_front_count_one', { count: 2 })),
      oath('', condition('relive_front_count_two', { count: 2 }))],
    ['极光审判', 'holyLight', d.quake(ULTIMATE, 230, ['freeze', '并将其冰冻'], 'slamIce')],
    ['英灵庇佑', 'blessing', limited(1, reaction('受到致命伤害时，若有战友处于双生状态，则保留1点生命，无敌2秒并持续恢复生命。每场战斗限1次。',
      trigger('dying_self_by_team_buff', { group: groupOf('twin'), buff: buffOf('unhurt') }),
      0, 'revive', Target.self, inflict('regrowth')))],
    ['雪国誓约', 'snow', passives.avenge],
  ],
  111: [
    ['剑击', 'slash', melee()],
    ['坚守壁垒', 'wall', d.provoke(SKILL, 'guard')],
    ['不动如山', 'quake', active(ULTIMATE, '对周围的敌人造成170%攻击力的伤害，附加自身生命上限3%的伤害，并使其眩晕2秒。',
      [blow('gold', Target.aroundSelf(240), effect('hurt_self_max_hp', { rate: 300, most: 0 }), damage(170), inflict('stun'))])],
    ['钢铁之躯', 'armourUp', innate('受到攻击时有50%的概率硬化6秒，每层提高8%的防御，最多5层。',
      effect('behit_add_self_buff', { buff: oneStack('hardened'), chance: growing(5000) }))],
    ['誓死不退', 'shield', innate('场上另有4名战友存活时，自身不会倒下。', effect('nodie_by_team_count', { mates: 4, exceptRole: 111 }))],
  ],
  113: [
    ['抛锚', 'chains', melee()],
    ['老船长的锁链', 'chains', active(SKILL, '对最远的两名敌人造成110%攻击力的伤害，将其拉近并锁在一起6秒：一方受到伤害时，另一方也受到其中的30%。',
      [blow('steel', among('enemy_no_caller', 'sel_farst_width_count', { count: 2 }), link('shackled'),
        damage(110), inflict('pull'))], { reach: d.FAR })],
    ['怒海惊涛', 'wave', d.storm(ULTIMATE, 'slamIce', 95, 3, ['slow', '最后一波使其迟缓'])],
    ['见惯风浪', 'turtle', passives.resolve],
    ['接舷老手', 'purify', innate('攻击者离自己越近，其攻击造成的伤害越低，最多降低15%。',
      effect('more_near_least_hurt', { distance: 300, ratePerUnit: growing(1000), most: growing(1500) }))],
  ],
  // Fights with her shield.
  110: [
    ['关刀', 'slash', melee('fire')],
    ['霞光盾', 'shield', active(SKILL, '嘲讽周围的敌人，并消耗5%的当前生命，获得等量外加生命上限15%的护盾。',
      [spell('hit', Target.aroundSelf(300), inflict('taunt'), toSelf('afterglow'))], { reach: MELEE_REACH })],
    ['万夫莫开', 'wall', active(ULTIMATE, '对身边的敌人造成200%攻击力的伤害，附加自己所加护盾值30%的伤害，并降低其攻击。',
      [blow('fire', among('enemy', 'self_half_rect', { width: 480, depth: 400 }),
        effect('shield_to_hurt', { rate: 3000, most: 20_000 }), damage(200), inflict('weaken'))])],
    ['落日余晖', 'fireRing', innate('受到伤害时有25%的概率化解其中的40%，并将化解量的一半转为护盾。',
      effect('aviod_add_buff', { chance: 2500, rate: 4000, buff: buffOf('deflected') }))],
    ['守关人', 'armourUp', innate('受到攻击时有20%的概率降低攻击者的攻击。',
      effect('behit_add_attack_buff', { buff: buffOf('weaken'), chance: 2000 }))],
  ],
}
