/*
 * Defines the skills of seven fighters as data, keyed by number. A kit lists its attack, skill and
 * ultimate and then two passive entries, and an active entry holds phases that pair targets with
 * effects. Effects are functions of the level, while triggers, conditions and target rules are
 * fixed texts worked out at level 1. Entries also refer to each other by skill number, such as
 * 1640 for the first entry of 164 and 1622 for the third of 162, so moving an entry within its kit
 * breaks these references.
 */
import * as d from '../designs'
import { aimAt, among, condition, effect, growing, Mark, Move, property, trigger } from '../entries'
import { passives } from '../passives'
import { Target } from '../skill'
import {
  ATTACK, active, also, blow, buffOf, called, groupOf, innate, type Kit, oneStack, reaction, SKILL, shot, spell, stack, ULTIMATE,
} from '../steps'

/**
 * Two scales meet in these kits. `damage` takes a percentage, so 250 is 250% of attack, while the
 * values given to `effect` and `property` are in ten-thousandths where they are rates, so `rate:
 * 500` is 5%. `BEHIND_WEAKEST` stands where other skills give their own options for reach,
 * movement and aim.
 */
const { BEHIND_WEAKEST, damage, inflict, leave, meleeAttack: melee, toSelf } = d
/**
 * Values of `boss` in the target rules of 163's ultimate. They split the enemies between two
 * phases, so that a boss takes damage instead of being executed. For the others the health limit
 * starts at 1200 (12%) and rises by 300 for each stack of `doom`: with 4 stacks it is 1200 + 4 *
 * 300 = 2400, or 24%.
 */
const [OTHERS, BOSSES] = [0, 1]
/** Must come after the damage entry, which sets the number of hits to one. */
const withShadows = effect('update_times_by_shadow')

/**
 * The descriptions quote level 1 and are written by hand, so change them along with the numbers.
 * In `reaction`, the number after the trigger is the least time in seconds between two uses, with
 * 0 for no limit. 168's skill adds its shadows before the phase that counts them: she and 2
 * shadows light 3 stacks of `soulFire`, 3 * 400 = 1200, or 12% more damage. In 162, `called`
 * defines the follow-up claw that both her skill and her ultimate start as 1625. The five blows of
 * 167's ultimate add 0, 800, 1600, 2400 and 3200, so the last gains 32%.
 */
export const ASSASSINS: Record<number, Kit> = {
  // Marks his enemies and then kills them.
  163: [
    ['镰刃', 'skull', active(ATTACK, '攻击最近的敌人，并叠加1层死兆。死兆最多5层，每层使受到的治疗降低10%。',
      [blow('magic', Target.main, damage(100), stack('doom'))])],
    ['收割', 'backstab', active(SKILL, '对前方的敌人造成250%攻击力的伤害，并叠加2层死兆。',
      [blow('magic', Target.fan(260, 160), effect('upgrade_buff_level', { buff: oneStack('doom'), levels: 2 }), damage(250))])],
    ['死神之约', 'skull', active(ULTIMATE, '闪现至生命最低的敌人身后，造成450%攻击力的伤害，随后处决一名生命不高于12%的敌人，每层死兆使界限提高3%。首领不会被处决，改为受到100%攻击力外加其当前生命5%的伤害。', [
      blow('red', Target.main, damage(450)),
      spell('slam', among('enemy', 'kill_to_selected',
        { hp: 1200, state: Mark.doom, hpPerLevel: 300, group: groupOf('undying'), boss: OTHERS }), effect('kill_to_compute_hurt')),
      also(among('enemy', 'all_and_boss', { boss: BOSSES }), effect('hurt_current_hp', { rate: 500, most: 20_000 }), damage(100)),
    ], BEHIND_WEAKEST)],
    ['凋零之美', 'butterfly', innate('目标每损失10%的生命，对其造成的伤害提高3%。',
      effect('target_hp_lose_addHurt', { step: 1000, rate: growing(300) }))],
    ['冥河引渡', 'curse', reaction('在主线以外的战斗中，敌人倒下时获得其8%的基础攻击与防御，召唤物除外。',
      trigger('enemy_die', { scope: 2 }), 0, 'powerUp', Target.self, effect('add_dead_property', { rate: growing(800) }))],
  ],
  // Her shadows strike with her.
  168: [
    ['冥镰', 'skull', active(ATTACK, '攻击最近的敌人，造成100%攻击力的伤害；每道魂影都会再攻击一次。', [blow('magic', Target.main, damage(100), withShadows)])],
    ['引魂', 'drain', active(SKILL, '对目标造成220%攻击力的伤害，并唤出2道魂影，持续6秒。自身与每道魂影各点燃1层魂火，每层使伤害提高4%。', [
      blow('magic', Target.main, damage(220), effect('add_shadow_count', { count: 2, most: 2 }), toSelf('shade')),
      also(Target.self, effect('upgrade_buff_level_by_shadow', { buff: oneStack('soulFire') })),
    ])],
    ['青灯照冥', 'curse', active(ULTIMATE, '与每道魂影各对前方的敌人造成230%攻击力的伤害，并使其无法受到治疗。',
      [blow('magic', Target.fan(280, 180), damage(230), withShadows, inflict('wither'))])],
    ['忘川', 'wave', reaction('战友损失生命时，自身恢复其中的25%，每恢复1%的生命获得5点怒气。每2秒限1次。',
      trigger('hp_transfer_meimo', { rate: 2500, step: 100, anger: 5 }), 2, 'heal', Target.self)],
    ['不灭魂火', 'flame', passives.fierce],
  ],
  // Moves from one victim to the next.
  162: [
    ['利爪', 'claws', melee('red')],
    ['撕裂', 'claws', active(SKILL, '掠过目标，造成140%攻击力的伤害并使其流血；若其仍然存活，再追击一爪，造成80%攻击力的伤害。',
      [blow('red', Target.main, damage(140), inflict('bleed')), also(Target.self, effect('miss_active_other', { skill: 1625 }))],
      { reach: 300, move: Move.aside(90, 40) }),
      called(ATTACK, [blow('red', Target.main, damage(80))])],
    ['影袭', 'backstab', active(ULTIMATE, '闪现至生命最低的敌人身后，造成330%攻击力的伤害，附加其生命上限4%的伤害（第三次起逐次增强，对首领无效），随后追击剩余生命最少的敌人。', [
      blow('red', Target.main, effect('hurt_by_skill_times', { rate: 400, growth: 10_000, bossRate: 0 }), damage(330)),
      also(among('enemy', 'param4', { count: 1 }), effect('change_skill_by_target', { skill: 1625 })),
    ], BEHIND_WEAKEST)],
    ['嗜血本性', 'drain', innate('暴击率提高10%；暴击后嗜血8秒，攻击时吸取生命。',
      property('critical', growing(1000)), effect('crit_add_self_property', { buff: buffOf('leech') }))],
    ['捕猎时刻', 'wolf', reaction('有敌人倒下时隐匿3秒，无法被敌人选中且暴击率提高，影袭的使用次数记为2次。每10秒限1次。',
      trigger('enemy_die', { scope: 0 }), 10, 'vanish', Target.self,
      inflict('hidden'), effect('set_skill_useTimes', { skill: 1622, uses: 2 }))],
  ],
  // Follows her own blade and leaves fire behind.
  167: [
    ['苦无', 'daggers', melee('fire')],
    ['霜叶红于火', 'flame', active(SKILL, '向最远的敌人掷出苦无并随之现身，造成150%攻击力的伤害，在其脚下留下燃烧6秒的余烬。',
      [shot('fire', Target.main, leave('embers'), damage(150))],
      { reach: 900, stiff: 1200, move: Move.withBullet(d.BOLT, 80), aim: aimAt('enemy', 'farest') })],
    ['红叶乱舞', 'tornado', active(ULTIMATE, '连续攻击目标5次，每次造成105%攻击力的伤害，且逐次提高8%；再对身后的敌人造成120%攻击力的伤害。若只剩一名敌人，追加一次150%攻击力的攻击。', [
      ...[0, 1, 2, 3, 4].map(hit => blow('fire', Target.main, effect('same_skill_hurt_add', { rate: hit * 800 }), damage(105))),
      blow('fire', among('enemy', 'behind_sector', { angle: 180, radius: 280 }), damage(120)),
      blow('red', among('enemy', 'by_default_count', { count: 1, isEqual: 1 }), damage(150)),
    ])],
    ['隐于林间', 'cat', reaction('每损失30%的生命，在2秒内闪避所有攻击。每8秒限1次。',
      trigger('lose_hp_to_clear', { hp: 3000 }), 8, 'vanish', Target.self, inflict('leafVeil'))],
    ['秋意', 'wind', innate('余烬所造成伤害的30%转为自身生命：一半立即恢复，一半在余烬熄灭时恢复。',
      effect('hurt_recover_hp', { rate: growing(3000), rateNow: 5000 }))],
  ],
  161: [
    ['匕首', 'daggers', melee()],
    ['夜袭', 'backstab', active(SKILL, '闪现至与自己对位的敌人身后，造成180%攻击力的伤害，并隐匿3秒。',
      [blow('steel', Target.main, damage(180), toSelf('hidden'))],
      { seconds: 11, reach: 900, move: Move.behind(140), aim: aimAt('enemy', 'symmetric_no_control') })],
    ['千刃', 'daggers', d.flurry(ULTIMATE, 'steel', 8, 62)],
    ['暗夜行者', 'moon', passives.nimble],
    ['一击脱离', 'speed', passives.hunger],
  ],
  164: [
    ['双刀', 'doubleSlash', melee('gold')],
    ['赤帆劫掠', 'daggers', active(SKILL, '每进行3次普通攻击后发动，对目标造成150%攻击力的伤害，并夺取100点怒气。',
      [blow('gold', Target.main, effect('steal_enegy', { anger: growing(100) }), damage(150))],
      { seconds: 1, condition: condition('skill_times_rate', { skill: 1640, uses: 3 }) })],
    ['跳帮突袭', 'swordRain', d.flurry(ULTIMATE, 'red', 7, 70)],
    ['海盗的运气', 'star', passives.sharp],
    ['自由之风', 'wind', passives.dodger],
  ],
  160: [
    ['细剑', 'swordSlice', melee('red')],
    ['假面之舞', 'swordSpin', active(SKILL, '出手2次后才可发动。与剩余生命最多的敌人交换位置，对其造成150%攻击力外加其生命上限4%的伤害（附加部分至多为攻击力的150%）。',
      [blow('red', among('enemy', 'sel_max_hp_value', { count: 1 }),
        effect('change_pos_by_target'), effect('hurt_max_hp', { rate: 400, most: 15_000 }), damage(150))],
      { reach: 900, condition: condition('total_skill_times', { uses: 2 }) })],
    ['玫瑰谢幕', 'backstab', d.execute(ULTIMATE, 320)],
    ['带刺', 'thorns', passives.sharp],
    ['最后一曲', 'moon', passives.dodger],
  ],
}
