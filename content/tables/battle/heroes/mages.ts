/*
 * Builds the skill kits of one group of heroes as plain data when the module loads: each key is a
 * hero number, and each kit is an ordered list of rows with a name, a short key and one or more
 * skills. A row is put together from step helpers that wrap targets and effects, from ready-made
 * designs or from shared passives. Skills of one kit meet through shared state: one puts a buff on
 * a fighter and another finds it by groupOf or a Mark, and some name a sibling skill by its
 * number. The order of effects in a step, and of steps in a skill, therefore carries meaning.
 */
import { EFFECTS } from '../../../effects/effects.table'
import * as d from '../designs'
import { aimAt, among, effect, growing, Mark, trigger } from '../entries'
import { fieldId } from '../ids'
import { passives } from '../passives'
import { Target } from '../skill'
import {
  ATTACK, active, also, answer, buffOf, CERTAIN, groupOf, innate, type Kit, limited, onEntering, oneStack, reaction, remove,
  repeat, SKILL, shot, spell, stack, ULTIMATE,
} from '../steps'

/**
 * The scales differ between these helpers and raw effects, so a number copied from one to the
 * other can be off by a hundred. damage and the chance of inflict are percentages: damage(110) is
 * 110% of attack, and inflict('stun', 40) lands 40% of the time. Raw rates count in
 * ten-thousandths, so ratePerLevel 800 is 8% and a chance of 3000 is 30%. Time fields inside
 * effects are milliseconds, 2000 being two seconds, while the number after a reaction's trigger is
 * a cooldown in seconds. inflict acts on the targets of its step; toSelf puts the buff on the
 * caster even when the step hits enemies.
 */
const { damage, inflict, leave, rangedAttack: ranged, toSelf } = d
/**
 * Each pair ties a bullet figure to the buff it brings, and position plus one is the element
 * number, so both halves of a pair move together when the list is reordered. elements(1500)
 * flattens the list into nine values, 1, 1500, fireball figure, 2, 1500, ice figure, 3, 1500,
 * arcane figure, then adds three entries that map element 1 to burn, 2 to slow and 3 to weaken.
 * The last entry's coefficient of 2000 is the extra 20% damage per element. Callers spread the
 * result ahead of damage, which lets the hit count the elements its bullet has drawn.
 */
const ELEMENTS = [['fireball', 'burn'], ['ice', 'slow'], ['arcane', 'weaken']] as const
/** Each element is added to the bullet with its own chance. These entries must be the first of their phase. */
const elements = (chance: number) => [
  effect('creat_effect_by_random', { elements: ELEMENTS.flatMap(([bullet], i) => [i + 1, chance, EFFECTS[bullet].figure]) }),
  ...ELEMENTS.map(([, buff], i) => effect('add_buff_by_elment_effectId', { element: i + 1, buff: buffOf(buff) })),
  effect('add_coffient_by_flag', { coefficient: 2000 }),
]

/**
 * In 137 the ultimate reads chill before a later step lowers it. An enemy at 3 stacks takes 24%
 * more damage and is frozen, one at 2 takes 16% more and is slowed; lowering first would turn the
 * 3 into a 2. In 139 the anger cut likewise follows both waves, whose damage grows with the
 * target's anger. In 136 the numbers 1360 and 1361 match the key times ten plus the row's
 * position, so moving the first two rows means changing them. In 133 the second revive skill keeps
 * the fields of its first answer but joins two phase lists, clearing the egg and nest before the
 * burst.
 */
export const MAGES: Record<number, Kit> = {
  // Collects stacks of chill and turns them into ice.
  137: [
    ['寒晶', 'crystal', active(ATTACK, '从远处攻击敌人，并叠加1层寒气。寒气持续10秒，最多5层，每层都会减慢行动。',
      [shot('ice', Target.main, damage(95), stack('chill'))])],
    ['凝霜新星', 'icicles', active(SKILL, '在敌人最密集处划出十字冰痕，每道造成110%攻击力的伤害并叠加寒气。',
      [45, 135].map(angle => spell('slamIce', among('enemy', 'rect_inside_by_main', { angle, length: 600, width: 140 }),
        effect('upgrade_buff_level', { buff: oneStack('chill'), levels: 1 }), damage(110))),
      { aim: aimAt('enemy', 'obj_X_max_count', { angle: 45, length: 600, width: 140 }) })],
    ['永冻王座', 'snow', active(ULTIMATE, '对全体敌人造成290%攻击力的伤害，每层寒气使伤害提高8%。寒气达到3层的敌人被冰冻，不足3层的变得迟缓，随后寒气减少1层。', [
      spell('slamIce', Target.enemies, effect('add_hurt_by_buff', { state: Mark.chill, ratePerLevel: 800 }),
        effect('add_buff_by_specialstate',
          { state: Mark.chill, level: 3, buffBelow: buffOf('slow'), buffFrom: buffOf('freeze'), chance: CERTAIN, side: 0 }),
        damage(290)),
      also(Target.enemies, effect('lower_buff_level', { group: groupOf('chill') })),
    ])],
    ['冰霜之心', 'crystal', limited(1, reaction('受到致命伤害时，若有敌人带有寒气，则免疫该伤害，冰冻寒气最重的敌人，并在3秒内不受带寒气敌人的伤害。每场战斗限1次。',
      trigger('max_buff_state_enemy', { state: Mark.chill }), 0, 'slamIce', Target.main,
      inflict('freeze'), toSelf('iceMirror')))],
    ['绝对零度', 'ice', reaction('敌方累计被叠加6次寒气后，再获得寒气的敌人会受到80%攻击力的伤害。每4秒限1次。',
      trigger('has_counter', { landings: 6, group: groupOf('chill') }), 4, 'hitIce', Target.main, damage(80))],
  ],
  // Returns to life after her death.
  133: [
    ['火球', 'fireball', ranged('fire')],
    ['烈焰之歌', 'flame', active(SKILL, '对目标周围的敌人造成150%攻击力的伤害并将其点燃；每命中一名被点燃的敌人，恢复4%的已损生命。',
      [shot('fire', Target.aroundMain(200), effect('hit_buff_add_hp', { group: groupOf('burn'), rate: 400 }),
        damage(150), inflict('burn'))])],
    ['焚天', 'meteor', d.storm(ULTIMATE, 'meteor', 95, 3, ['burn', '最后一波将其点燃'])],
    ['浴火重生', 'phoenix', limited(1, reaction('首次倒下时化为火种，灼烧周围并每秒恢复10%的生命；恢复到40%时重生，对周围的敌人造成150%攻击力的伤害。',
      trigger('second_nobuff'), 0, 'powerUp', Target.self, inflict('phoenix'))),
      { ...answer('revive', Target.self), phases: [
        ...answer('revive', Target.self, remove('egg'), effect('remove_aoe_by_self', { aoe: fieldId('nest') })).phases,
        ...answer('meteor', Target.aroundSelf(300), damage(150)).phases,
      ] }],
    ['火上浇油', 'fireRing', innate('命中的敌人被引燃4秒，持续受到伤害；累计燃烧6秒后，引燃还会降低其防御。被引燃的敌人攻击焰歌时，有30%的概率被降低攻击。',
      effect('fire_effect',
        { burn: buffOf('kindled'), time: 6000, longBurn: buffOf('sunder'), chance: 3000, attackerBuff: buffOf('weaken') }))],
  ],
  // Her bullets carry elements by chance.
  131: [
    ['月光弹', 'moon', active(ATTACK, '从远处攻击敌人。火、冰、暗三种月相各有15%的概率附着，分别点燃、迟缓目标或降低其攻击，每种追加20%攻击力的伤害。',
      [shot('magic', Target.main, ...elements(1500), damage(90))])],
    ['绯红新月', 'moon', active(SKILL, '对目标周围的敌人造成130%攻击力的伤害，每种月相有50%的概率附着。',
      [shot('magic', Target.aroundMain(180), ...elements(5000), damage(130))])],
    ['星月交辉', 'star', active(ULTIMATE, '向敌人轮流射出7枚月光弹，每枚造成125%攻击力的伤害，每种月相有50%的概率附着。',
      repeat(7, shot('magic', among('enemy', 'average_to_enemy'), ...elements(5000), damage(125))))],
    ['魔力涌动', 'time', passives.fierce],
    ['月之祝福', 'blessing', reaction('自己或身边的战友释放奥义时，提高释放者的攻击。每5秒限1次。',
      trigger('team_ultimate', { radius: 350 }), 5, 'powerUp', Target.main, inflict('attackUp'))],
  ],
  // Uses anger: her own and that of her enemies.
  139: [
    ['电球', 'lightning', ranged('thunder')],
    ['连锁闪电', 'chainBolt', active(SKILL, '对目标造成165%攻击力的伤害，有40%的概率使其眩晕，再弹向另外两名最近的敌人，造成100%攻击力的伤害。', [
      spell('thunder', among('mains'), damage(165), inflict('stun', 40)),
      spell('thunder', among('enemy_no_main', 'to_self_nearest_targets', { count: 2 }), damage(100)),
    ])],
    ['紫电狂潮', 'thunder', active(ULTIMATE, '降下2波雷霆，每波对全体敌人造成135%攻击力的伤害，目标每有100点怒气，伤害提高3%；最后削减其20%的怒气。', [
      ...repeat(2, spell('thunder', Target.enemies, effect('target_enegy_addHurt', { step: 1000, rate: 300 }), damage(135))),
      also(Target.enemies, effect('add_enegy_by_percent', { rate: -2000 })),
    ])],
    ['过载', 'rage', innate('首次释放奥义只需700点怒气；获得的怒气提高10%。',
      effect('need_anger_in_first', { uses: 1, anger: 700, cost: 700 }), effect('add_enegy_pecent', { rate: growing(1000) }))],
    ['导电体质', 'speed', innate('单次伤害达到生命上限的15%时，改为损失至多300点怒气。每12秒限1次，主线以外的战斗从第12秒起生效。',
      effect('enegy_replace_hurt', { leastHurt: 1500, angerPerStep: 100, mostAnger: 300, pause: 12_000 }))],
  ],
  136: [
    ['星光', 'star', active(ATTACK, '从远处攻击敌人。战斗12秒后群星归位，自身攻击提高15%且行动加快，战友进入会心状态。', [shot('gold', Target.main, damage(95))]),
      innate('', effect('add_buff_by_backtime', { steps: [12_000, 0, buffOf('starlit'), buffOf('focus'), 0, 0] })),
      onEntering(effect('start_play_time_effect'))],
    ['星盘推演', 'time', active(SKILL, '对攻击最高的敌人造成140%攻击力的伤害并夺取120点怒气，使其4秒内无法靠攻击与受击获得怒气，怒气也不会涨过900点；群星归位提前2秒。',
      [spell('thunderGold', Target.main, effect('add_active_time_to_buff', { time: 2000 }),
        effect('steal_enegy', { anger: growing(120) }), damage(140), inflict('eclipse'))],
      { reach: 900, aim: aimAt('enemy', 'highest_attack') })],
    ['群星坠落', 'meteor', d.storm(ULTIMATE, 'thunderGold', 65, 4)],
    ['早有预料', 'eye', passives.nimble],
    ['观星', 'crystal', reaction('每进行6次普通攻击，星盘推演立即冷却完毕。',
      trigger('single_skill_use', { skill: 1360, uses: 6 }), 0, 'powerUpBlue', Target.self,
      effect('change_skill_cd', { skill: 1361, time: 0 }))],
  ],
  130: [
    ['墨点', 'curse', ranged('magic')],
    ['画地为牢', 'silence', active(SKILL, '对目标造成130%攻击力的伤害，并将其困在墨牢中4秒：无法移动，部分被动技能失效，墨迹持续伤害其身边的敌人。',
      [shot('magic', Target.main, damage(130), inflict('inked'))])],
    ['泼墨山河', 'wave', active(ULTIMATE, '对包括隐匿者在内的全体敌人造成200%攻击力的伤害并使其沉默。5秒内他们无法获得护盾，首领以外的敌人生命不能高于80%。',
      [spell('slam', among('enemy_ignore_notsel'), damage(200), inflict('silence'), inflict('sealed'))])],
    ['胸有成竹', 'eye', passives.rouse],
    ['笔走龙蛇', 'dragon', passives.fierce],
  ],
  134: [
    ['沙弹', 'wind', ranged()],
    ['流沙陷阱', 'quake', active(SKILL, '在随机两名敌人脚下布下流沙，造成140%攻击力的伤害并将其抛起。', [spell('dust', Target.random(2), leave('quicksand'))])],
    ['沙暴', 'tornado', active(ULTIMATE, '对全体敌人造成170%攻击力的伤害并降低其攻击，再于战场中部卷起持续6秒的沙旋，不断伤害附近的敌人。',
      [spell('dust', Target.enemies, damage(170), inflict('weaken')), also(Target.self, leave('whirl'))])],
    ['海市蜃楼', 'eye', reaction('每损失25%的生命，化作蜃景5秒：闪避提高40%，攻击提高20%，两者逐秒消退。每6秒限1次。',
      trigger('lose_hp_to_clear', { hp: 2500 }), 6, 'dust', Target.self, inflict('mirage'))],
    ['沙漠行者', 'speed', reaction('化作蜃景时必定闪避一次攻击，并对攻击者造成90%攻击力的伤害。每3秒限1次。',
      trigger('miss_has_buff', { group: groupOf('mirage') }), 3, 'dust', Target.main, damage(90))],
  ],
  132: [
    ['冰棱', 'ice', ranged('ice')],
    ['霜语', 'icicles', active(SKILL, '对所有未免疫控制的敌人造成90%攻击力的伤害，并使其迟缓。',
      [spell('hitIce', among('enemy', 'no_control'), damage(90), inflict('slow'))], { aim: aimAt('enemy', 'anti_Controll') })],
    ['极寒领域', 'snow', d.field(ULTIMATE, 'frost', '在敌人密集处展开霜域，持续伤害并迟缓其中的敌人')],
    ['老而弥坚', 'stoneSkin', reaction('每10秒凝结一层冰甲，最多2层；每层抵挡一次超过生命上限10%的伤害。',
      trigger('second'), 10, 'hitIce', Target.self, inflict('iceArmour'))],
    ['寒意彻骨', 'ice', passives.combo],
  ],
}
