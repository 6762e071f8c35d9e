/*
 * Builds the kits of close fighters as data keyed by hero number, many of them resting on a state
 * that grows or switches during battle. A skill may set a Stance, fear points, a play-time clock
 * or a buff, and other skills of the same kit read it to pick a stronger version or a new target.
 * In 126 the clock starts on entering and reaches tide at 5000 milliseconds and surge at 15,000;
 * his skill moves it on by 3000, so a use at second 3 brings the tide at once. Follow-up skills
 * sit as extra entries after the main skill of their row and are reached by number.
 */
import { BuffState } from '#battle/buff/buffState'
import { PropertyId as P } from '#config/properties/propertyId.table'
import * as d from '../designs'
import { aimAt, among, condition, effect, growing, Move, Stance, trigger } from '../entries'
import { passives } from '../passives'
import { MELEE_REACH, Target } from '../skill'
import {
  ATTACK, active, also, answer, blow, buffOf, CERTAIN, called, groupOf, innate, type Kit, late, limited, onEntering, reaction,
  repeat, SKILL, spell, ULTIMATE,
} from '../steps'

/**
 * Placement decides how often a buff is given. In 122 toSelf('radiant') stands in the second wave
 * of two, so both waves land for 190% and the stance begins once, with the last. In 129 five blows
 * of 100% come first and the healing step follows, because it turns damage already dealt into HP
 * at a rate of 1500: 1000 dealt gives back 150. melee returns a plain skill object, so 121 can
 * spread it and set its own band of 30 to 55 on top; a band written before the spread could be
 * overwritten.
 */
const { damage, inflict, meleeAttack: melee, toSelf } = d
/**
 * Changes fear by a signed number of points on the targets of the step, with no roll for success.
 * 127's skills place it after damage, so a hit counts the fear from before it: at 4 points her
 * ultimate adds 4 × 50, or 2% of maximum HP, and only then gives more. The 2 points used by her
 * skill and her ultimate also feed the fear rate of 5000 set on entering, since half of 2 is the
 * one extra point her text promises. frighten(-10) wipes the fear out because 10 is the most an
 * enemy can hold.
 */
const frighten = (points: number) => effect('set_target_fear', { chance: CERTAIN, change: points })
/**
 * Modes for the fear search, telling it which side of the given number to keep. AT_LEAST with 5
 * keeps enemies at 5 points or more, the 5 included. AT_MOST with 0 keeps those who have no fear
 * yet, and that is how the entry that sets the limits and the cuts per point reaches enemies still
 * untouched by it. The numbers go straight into the mode field, so the order of the two names
 * matters.
 */
const [AT_LEAST, AT_MOST] = [0, 1]
/**
 * Picks random enemies by their fear points, with most as the upper limit on how many.
 * withFear(AT_LEAST, 5, 1) gives one enemy with 5 points or more, and an empty choice if there is
 * none. The skill that uses it therefore has a condition with the same number, enemy_high_fear
 * with fear 5, so that it waits for a fitting enemy. Raising just the search to 7 would let the
 * skill start with an enemy at 5 or 6 and find no target. The base choice is the one 130 among the
 * mages uses to reach hidden enemies as well.
 */
const withFear = (mode: number, fear: number, most: number) =>
  among('enemy_ignore_notsel', 'random_by_fear', { mode, fear, countMode: 0, count: 0, most })

/**
 * Numbers in these kits fit the hero key times ten plus a position: the five rows take 0 to 4 and
 * the extra entries follow from 5 in reading order. In 122 the called attack is 1225 and the two
 * answers of the second row are 1226 and 1227; in 127 the first three extras take 1275 to 1277,
 * which makes the failed ultimate 1278. An extra added or moved early in a kit shifts the later
 * ones, so the written numbers must follow. In 124 the ultimate chooses between 1245 (180%) and
 * 1246 (60%) before it clears the sheathed state; clearing first would leave the weaker one.
 */
export const WARRIORS: Record<number, Kit> = {
  // Changes stance with his ultimate.
  122: [
    ['圣剑', 'swordSlice', active(ATTACK, '攻击最近的敌人，有30%的概率改为横扫前方。',
      [blow('holy', Target.main, damage(100))], { condition: condition('change', { skills: [1225, 3000] }) }),
      called(ATTACK, [blow('gold', Target.fan(240, 160), damage(100))], { anger: 90 })],
    ['晨曦裁决', 'swordRain', active(SKILL, '对目标造成220%攻击力的伤害并降低其防御，随后追加80%攻击力的伤害；曜日形态下，追加的伤害提高至120%并波及周围的敌人。', [
      blow('holy', Target.main, damage(220), inflict('sunder')),
      also(Target.self, effect('use_skill_by_skillstate', { state: Stance.radiant, skill: 1226, otherSkill: 1227 })),
    ]),
      answer('thunderGold', Target.aroundSelf(260), damage(120)),
      answer('hitHoly', Target.nearest(1), damage(80))],
    ['曜日天降', 'meteor', active(ULTIMATE, '召来2波陨火，每波对全体敌人造成190%攻击力的伤害，并进入曜日形态8秒：体型变大，攻击提高20%，结束时恢复20%的已损生命。',
      [spell('meteor', Target.enemies, damage(190)), spell('meteor', Target.enemies, damage(190), toSelf('radiant'))]),
      answer('healGold', Target.self, effect('recover_target_lost_hp', { rate: growing(2000) }))],
    ['日冕', 'holyShield', { stance: Stance.radiant, ...reaction('曜日形态下未被控制时，每2秒对周围的敌人造成40%攻击力的伤害。',
      trigger('more_condition_second', { group: groupOf('radiant'), states: [BuffState.backToReady] }),
      2, 'hitHoly', Target.aroundSelf(220), damage(40)) }],
    ['王者之剑', 'attackUp', innate('生命不高于70%时攻击提高10%，不高于40%时再提高15%。',
      effect('add_attack_by_current_hp', { hp: 7000, property: P.attackRate, value: growing(1000) }),
      effect('add_attack_by_current_hp', { hp: 4000, property: P.attackRate, value: growing(1500) }))],
  ],
  // Spreads fear.
  127: [
    ['渊刃', 'curse', active(ATTACK, '攻击最近的敌人并施加1点恐惧。恐惧最多10点，每点降低1.5%的攻击与防御，并使奥义有2%的概率被推迟；夜渊倒下时恐惧消散。',
      [blow('magic', Target.main, damage(100), frighten(1))]),
      active(SKILL, '', [also(withFear(AT_MOST, 0, 20),
        effect('set_enemy_fear_value', { most: 10, defenceCut: 150, attackCut: 150, chance: 200, wait: 2000, effect: 0 }))],
        { passive: trigger('second_nobuff'), seconds: 1 }),
      innate('', effect('clear_enemy_fear_by_dead'))],
    ['噬魂', 'drain', active(SKILL, '对目标及其周围的敌人造成200%攻击力的伤害（随恐惧提高）并施加2点恐惧，再使同样数量的随机敌人陷入梦魇，按恐惧持续受到伤害。每12秒还会吓退一名恐惧达到5点的敌人。', [
      blow('magic', Target.aroundMain(160), effect('set_current_target_count'),
        effect('add_coffient_by_fear', { coefficient: 500 }), damage(200), frighten(2)),
      spell('hitMagic', among('enemy', 'random_recode'), inflict('dread')),
    ]),
      active(SKILL, '', [spell('hitMagic', withFear(AT_LEAST, 5, 1), inflict('terror'))],
        { seconds: 12, anger: 0, condition: condition('enemy_high_fear', { fear: 5 }) })],
    ['永夜降临', 'moon', active(ULTIMATE, '对全体敌人造成300%攻击力的伤害，每点恐惧附加其生命上限0.5%的伤害，并施加2点恐惧。此后他们在恐惧达到8点时释放奥义会失败，失去300点怒气与全部恐惧。',
      [spell('slam', Target.enemies, effect('incidental_hp_by_fear', { rate: 50, most: 15_000 }),
        effect('must_fail_to_use_big_skill', { leastFear: 8, role: 127, skill: 1278 }),
        damage(300), frighten(2))]),
      answer('hitMagic', among('ignore_except_hp'), effect('add_enegy_by_value', { anger: -300 }), frighten(-10))],
    ['黑暗契约', 'curse', innate('噬魂与永夜降临多施加1点恐惧；对陷入梦魇的敌人，伤害提高12%。',
      effect('add_hurtRate_by_has_buff', { group: groupOf('dread'), rate: growing(1200) })),
      onEntering(effect('set_target_fear_rate', { rate: 5000 }))],
    ['死亡盛宴', 'curse', reaction('使敌人的恐惧达到7点时，对其造成100%攻击力的伤害并令其失魂6秒，每次出手都会损失怒气。对同一敌人每8秒限1次。',
      trigger('target_fear_at_count', { fear: 7, pause: 8000 }), 0, 'hitMagic', Target.main, damage(100), inflict('soulless'))],
  ],
  // Dodges, and strikes back with the drawn blade.
  124: [
    ['居合', 'swordSlice', melee()],
    ['听风', 'wind', active(SKILL, '冲过目标，对其与自己之间的敌人造成180%攻击力的伤害，随后纳刀。',
      [blow('steel', among('enemy', 'self_target_dis_rect', { width: 160 }),
        effect('set_specail_state', { isOn: 1, state: Stance.sheathed }), damage(180))], { reach: 350, move: Move.through(120) })],
    ['岚破', 'tornado', active(ULTIMATE, '对前方的敌人造成210%攻击力的伤害并将其击飞，再对周围追加60%攻击力的伤害；若已纳刀且处于会心状态，追加的伤害提高至180%。', [
      blow('nature', Target.fan(260, 160), damage(210), inflict('knockUp')),
      also(Target.self, effect('use_skill_by_skillstate_and_buff',
        { group: groupOf('focus'), state: Stance.sheathed, skill: 1245, otherSkill: 1246 }),
        effect('set_specail_state', { isOn: 0, state: Stance.sheathed })),
    ]),
      answer('slam', Target.aroundSelf(260), damage(180)),
      answer('hitNature', Target.aroundSelf(260), damage(60))],
    ['心如止水', 'moon', reaction('站定时必定闪避一次攻击，并进入会心状态。每8秒限1次，移动中受到攻击会缩短0.5秒。',
      trigger('miss', { time: 500, others: [] }), 8, 'dust', Target.self, inflict('focus'))],
    ['一刀两断', 'doubleSlash', reaction('闪避后，下一次攻击的伤害提高50%。',
      trigger('self_miss'), 0, 'powerUp', Target.self,
      effect('next_attack_skill', { property: P.hurtAdd, value: growing(5000) }))],
  ],
  // Becomes stronger the longer he fights.
  126: [
    ['三叉戟', 'wave', active(ATTACK, '攻击最近的敌人。战斗5秒后涨潮，生命上限按潮时每秒提高1%，最多30%；15秒后掀起怒潮，伤害逐渐提高至20%，并使战友加速。',
      [blow('ice', Target.main, damage(100))]),
      innate('', effect('add_buff_by_stagnant', { steps: [5000, buffOf('tide'), 0, 15_000, buffOf('surge'), buffOf('haste')] })),
      onEntering(effect('start_play_time_effect'))],
    ['潮涌', 'wave', active(SKILL, '对面前一条直线上的敌人造成170%攻击力的伤害，并使潮时提前3秒。',
      [blow('ice', among('enemy', 'horizal_dir_rect', { length: 600, width: 320 }),
        effect('add_time_to_buff', { time: 3000 }), damage(170))])],
    ['海神之怒', 'purify', active(ULTIMATE, '对周围的敌人造成250%攻击力的伤害并将其卷向自己；范围内有至少2名敌人时，自身受到的伤害降低15%。',
      [spell('slamIce', Target.aroundSelf(300),
        effect('update_buff_by_targ_count', { count: 2, buff: buffOf('guard'), group: groupOf('guard') }),
        damage(250), inflict('pull'))], { reach: MELEE_REACH })],
    ['潮汐之力', 'drain', reaction('每损失20%的生命，在3秒内每秒恢复3%的已损生命。',
      trigger('multi_recover_hp', { hp: 2000 }), 0, 'heal', Target.self, inflict('ebb'))],
    ['逆流而上', 'charge', passives.zeal],
  ],
  // Pays for her skills with HP.
  129: [
    ['椿斩', 'swordSlice', melee('red')],
    ['落花', 'butterfly', active(SKILL, '消耗6%的当前生命强化这一击，对前方的敌人造成160%攻击力的伤害，附加自身当前生命3%的伤害，并使其流血。',
      [blow('red', among('enemy', 'self_sector_horizontal', { radius: 280, angle: 180 }),
        effect('hp_change_attack', { hpRate: 600, attackRate: 3000 }), effect('hurt_self_current_hp', { rate: 300, most: 0 }),
        damage(160), inflict('bleed'))])],
    ['一树红椿', 'swordRain', active(ULTIMATE, '连续攻击目标5次，每次造成100%攻击力的伤害，随后恢复生命，数值为上次恢复以来所造成伤害的15%。', [
      ...repeat(5, blow('red', Target.main, damage(100))),
      spell('heal', Target.self, effect('last_skill_hurt_to_hp', { rate: 1500 })),
    ])],
    ['凛然', 'aim', innate('损失的生命越多，造成的伤害越高，最多提高35%。',
      effect('low_hp_affect_property', { property: P.hurtAdd, value: growing(3500) }))],
    ['花开不败', 'rage', limited(1, reaction('受到致命伤害时，若怒气不低于200点，则耗尽怒气免疫该伤害并恢复35%的生命。此后6秒攻击提高30%，每秒流失5%的生命，参与击败敌人可恢复20%的生命并加速。每场战斗限1次。',
      trigger('dieHurt_cost_anger', { anger: 200 }), 0, 'revive', Target.self, effect('recover_target_max_hp', { rate: 3500 }),
      inflict('lastBloom')))],
  ],
  101: [
    ['斩击', 'slash', melee()],
    ['晨光斩', 'swordSlice', d.sweep(SKILL, 'gold', 170)],
    ['破晓', 'holyLight', d.flurry(ULTIMATE, 'gold', 5, 90)],
    ['少年意气', 'warCry', passives.zeal],
    ['永不言弃', 'rage', reaction('受到致命伤害时有70%的概率保留1点生命，无敌1秒后恢复15%的生命。每次生效后概率降低35%。',
      trigger('nodie_by_random', { chance: 7000, drop: 3500 }), 0, 'revive', Target.self, inflict('secondWind'))],
  ],
  121: [
    ['沙枪', 'doubleSlash', { ...melee('gold'), band: [30, 55] }],
    ['琥珀旋枪', 'swordSpin', active(SKILL, '对前方的敌人造成110%攻击力的伤害并使其流血，紧接一记回马枪，对最近的敌人造成100%攻击力的伤害。', [
      blow('gold', Target.fan(260, 160), damage(110), inflict('bleed')),
      also(Target.self, effect('flash_link_skill', { skill: 1215 })),
    ]),
      called(ATTACK, [blow('gold', Target.main, damage(70),
        effect('add_coffient_by_skill', { skill: 1215, coefficient: 3000 }))])],
    ['烈日贯空', 'thunder', active(ULTIMATE, '对全体敌人造成180%攻击力的伤害，仅剩一名敌人时提高至360%；再对留在敌方半场的敌人造成110%攻击力的伤害。', [
      spell('thunderGold', Target.enemies, damage(180),
        effect('add_coffient_by_enemy_count', { count: 1, coefficient: growing(18_000) })),
      late(200, spell('meteor', among('enemy', 'enemy_square'), damage(110))),
    ])],
    ['沙场老练', 'aim', innate('对与自己处于同一横线的敌人，伤害提高15%。', effect('target_in_center_dis_addHurt', { depth: 60, rate: growing(1500) }))],
    ['乘胜追击', 'speed', passives.hunger],
  ],
  120: [
    ['雷枪', 'lightning', melee('thunder')],
    ['迅雷突', 'charge', active(SKILL, '向前突进，对正前方的敌人造成180%攻击力的伤害，并使其麻痹4秒，出手时可能僵住。',
      [blow('thunder', among('enemy', 'self_dir_rect_filter_selected', { length: 350, width: 300 }),
        damage(180), inflict('paralysed'))],
      { move: Move.ahead(100), band: [0, 50], reach: 200, aim: aimAt('enemy', 'least_angle_target') })],
    ['九天落雷', 'thunder', active(ULTIMATE, '降下4波落雷，每波对随机2至4名敌人造成110%攻击力的伤害。',
      repeat(4, spell('thunder', among('enemy', 'random_count', { least: 3, most: 5 }), damage(110))))],
    ['静电', 'chainBolt', passives.sharp],
    ['风驰电掣', 'speed', innate('亲手击败敌人后，加快行动8秒。', effect('kill_add_buff', { buff: buffOf('haste'), chance: CERTAIN }))],
  ],
  123: [
    ['斧劈', 'slash', melee('red')],
    ['血性', 'rage', d.drain(SKILL, 170)],
    ['狂战风暴', 'tornado', d.flurry(ULTIMATE, 'red', 6, 70)],
    ['越战越勇', 'attackUp', innate('获得相当于累计伤害4%的攻击，至多为基础攻击的20%；达到上限后，每6秒挥出一记旋风斧，对周围的敌人造成90%攻击力的伤害。',
      effect('change_attack_by_hurt', { rate: 400, most: growing(2000), state: Stance.frenzied })),
      active(SKILL, '', [blow('red', Target.aroundSelf(220), damage(90))], { seconds: 6, stance: Stance.frenzied })],
  ],
  125: [
    ['手斧', 'slash', melee('ice')],
    ['雪球轰击', 'snow', active(SKILL, '对目标及其身旁的敌人造成150%攻击力的伤害，并将其击退。',
      [blow('ice', among('enemy', 'mainTarget_rect', { width: 200, depth: 240 }), damage(150), inflict('knockBack'))])],
    ['雪崩', 'icicles', d.storm(ULTIMATE, 'slamIce', 90, 3, ['slow', '最后一波使其迟缓'])],
    ['热乎乎的汤', 'heal', reaction('未被控制时，每8秒恢复5%的生命。',
      trigger('no_buff_state', { states: [BuffState.backToReady] }), 8, 'heal', Target.self,
      effect('recover_self_max_hp', { rate: growing(500) }))],
    ['滚雪球', 'armourUp', reaction('敌人被己方击退时，对其造成60%攻击力的伤害并将其冰冻。每6秒限1次。',
      trigger('hitback_board', { group: groupOf('freeze') }), 6, 'hitIce', Target.main, damage(60), inflict('freeze'))],
  ],
}
