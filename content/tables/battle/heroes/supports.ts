/*
 * Builds the kits of heroes who heal, shield and strengthen their team, as data keyed by hero
 * number. A typical skill has two parts: options that decide when it may start and whom it aims
 * at, and steps that say what happens to the targets. Healing, buffs and anger are linked through
 * buff groups, so a condition can pass over a team mate who still carries the effect, and a later
 * reaction can find the one who wears it.
 */
import * as d from '../designs'
import { aimAt, among, condition, effect, growing, trigger } from '../entries'
import { passives } from '../passives'
import { Target } from '../skill'
import {
  ATTACK, active, also, buffOf, groupOf, innate, type Kit, limited, reaction, remove, SKILL, shot, spell, ULTIMATE,
} from '../steps'

/**
 * heal takes a percentage of the healer's attack, as damage does, so heal(230) restores 230% of
 * it. FOR_TEAM is an options object for the end of active, while FRIENDS and ENEMIES are the third
 * argument of inflict and narrow a buff to one side. 143's ultimate needs them because its single
 * step covers everyone: anthem and chorus go to friends and weaken to enemies. The chance of 100
 * is spelled out there just to reach that third place.
 */
const { damage, ENEMIES, FOR_TEAM, FRIENDS, heal, inflict, leave, rangedAttack: ranged, toSelf } = d
/**
 * Shared options for skills that help one needy team mate. Each user spreads them first and adds
 * its own condition, such as HP below 7000 (70%) without regrowth in 141, or anger from 650 to 900
 * without encore in 143. Those conditions search a radius of 900, the same as the reach here, so a
 * mate who meets the condition can also be reached; change the two together.
 */
const FOR_CHOSEN = { reach: 900, aim: aimAt('team', 'select_before_random') }

/**
 * Limits sit at different levels. In 141 the rescue works twice per battle through limited, once
 * per mate through times: 1, and at most every 5 seconds. In 149 the 5000 millisecond pause is
 * inside the trigger and the reaction's own cooldown is 0, because the wait counts for each friend
 * apart; a cooldown on the skill would let one friend's heal block the others. In 142 the bell has
 * 2 uses, given back by the ultimate's last step. In 148 burn, poison and bleed are removed before
 * the heal in the same step.
 */
export const SUPPORTS: Record<number, Kit> = {
  // Healing beyond full HP also has an effect.
  149: [
    ['潮音', 'wave', ranged('ice')],
    ['人鱼之歌', 'sleep', active(SKILL, '对攻击最高的敌人造成140%攻击力的伤害，使其迷醉2.5秒，停手走向海歌；醒来后4秒内不会选中海歌。',
      [spell('hitIce', Target.strongest(1), damage(140), inflict('lured'))])],
    ['月下海潮', 'moon', active(ULTIMATE, '为全体友方恢复相当于攻击力230%的生命，并赋予6秒潮歌：行动加快，受海歌的治疗提高20%；结束时，海歌获得其间所受治疗的10%与所得怒气的5%。',
      [spell('healGold', Target.team, heal(230), inflict('tideSong'))], FOR_TEAM)],
    ['珍珠泪', 'crystal', innate('治疗受伤的友方时，溢出部分的40%化为持续6秒的护盾。', effect('over_recover_add_buff', { buff: buffOf('pearl') }))],
    ['海的馈赠', 'purify', reaction('友方每累计损失或恢复35%的生命，为其恢复10%的已损生命。对同一友方，两者每5秒各限1次。',
      trigger('hp_update', { hp: 3500, withSelf: 1, pause: 5000 }), 0, 'heal', Target.main,
      effect('recover_target_lost_hp', { rate: growing(1000) }))],
  ],
  // Saves dying team mates.
  141: [
    ['圣光弹', 'holyLight', ranged('holy')],
    ['铃兰祈愿', 'heal', active(SKILL, '有战友的生命低于70%且没有再生效果时，为他们恢复相当于攻击力110%的生命，并持续治疗6秒。',
      [spell('heal', among('select_before'), heal(110), inflict('regrowth'))],
      { ...FOR_CHOSEN, condition: condition('circle_hp_low_no_buff', { radius: 900, hp: 7000, group: groupOf('regrowth') }) })],
    ['天使降临', 'rebirth', active(ULTIMATE, '为全体友方恢复相当于攻击力180%的生命并施加圣盾；圣辉还会使骸王与提灯幽灵的伤害降低30%，持续8秒。',
      [spell('healGold', Target.team, heal(180), inflict('holyShield')), also(Target.enemies, inflict('hallowed'))], FOR_TEAM)],
    ['慈悲', 'healAll', passives.guardian],
    ['神圣之名', 'purify', limited(2, reaction('战友或召唤物受到致命伤害时将其救下，恢复25%的生命并使其免疫控制。每人限1次，每场战斗限2次，每5秒限1次。',
      trigger('dead_hurt', { summonerRate: 0, savesAll: 1, mateRate: 2500, times: 1 }), 5, 'revive', Target.main,
      inflict('immune')))],
  ],
  // Stays at the side of the strongest team mate.
  146: [
    ['花瓣', 'butterfly', active(ATTACK, '跟随基础攻击最高的战友，优先攻击其目标；在其身边时，自身受到的伤害降低20%。',
      [shot('nature', Target.main, damage(95))], { aim: aimAt('enemy', 'follower_target_first') }),
      innate('', effect('follow_property', { distance: 280, mode: 0 }), effect('follow_anti_hurt', { value: 2000 }))],
    ['花冠', 'fairy', active(SKILL, '为跟随的战友恢复相当于攻击力180%的生命并戴上花冠10秒，使其获得花信30%的攻击与全部暴击率。两人远离时花冠凋落；花信倒下时加成永久保留。',
      [spell('heal', among('team', 'follower'), heal(180), inflict('bloom'))],
      { reach: 900, aim: aimAt('team', 'follower'), condition: condition('follow_type', { radius: 0, isHungry: 0 }) })],
    ['春回大地', 'lifeTree', active(ULTIMATE, '为全体友方恢复相当于攻击力150%的生命并使其免疫控制，再种下生命泉，持续治疗全体友方8秒。',
      [spell('healGold', Target.team, heal(150), inflict('immune'), leave('spring'))], FOR_TEAM)],
    ['花语', 'butterfly', passives.ward],
    ['落红成泥', 'roots', reaction('倒下时，为戴着花冠的战友施加圣盾。',
      trigger('dead_to_add_target_buff', { group: groupOf('bloom'), buff: buffOf('holyShield'), bossBuff: buffOf('holyShield') }),
      0, 'heal', Target.self)],
  ],
  143: [
    ['音波', 'warCry', ranged('gold')],
    ['激昂战歌', 'warCry', active(SKILL, '有战友的怒气在650至900点之间时，用自己的怒气（至少150点）为其中一人补满，并赋予6秒安可：行动加快，史诗、花冠、白羽等已带来的攻击与防御再提高一半。',
      [spell('powerUp', Target.main, effect('special_cost_enegy', { leastCost: 150 }), inflict('encore'))],
      { ...FOR_CHOSEN, condition: condition('circle_enegy_no_buff',
        { radius: 900, leastAnger: 650, mostAnger: 900, group: groupOf('encore') }) })],
    ['英雄史诗', 'blessing', active(ULTIMATE, '歌声响彻全场8秒：友方的攻击与防御提高15%，每秒获得15点怒气，身边每有一名战友，攻击再提高3%（最多3名）；敌人的攻击降低6秒。',
      [spell('appear', among('all'),
        inflict('anthem', 100, FRIENDS), inflict('chorus', 100, FRIENDS), inflict('weaken', 100, ENEMIES))], FOR_TEAM)],
    ['余音绕梁', 'bee', passives.rouse],
    ['安魂曲', 'sleep', reaction('场上有召唤物以外的角色倒下时，为全体友方恢复相当于攻击力60%的生命。每3秒限1次。',
      trigger('hero_die'), 3, 'heal', Target.team, heal(60))],
  ],
  142: [
    ['铃音', 'fairy', ranged('nature')],
    ['治愈铃音', 'heal', active(SKILL, '为全体友方恢复相当于攻击力110%的生命。铃铛只能摇响2次，释放奥义后重置。',
      [spell('heal', Target.team, heal(110))], { ...FOR_TEAM, seconds: 6, times: 2 })],
    ['猫猫魔法', 'cat', active(ULTIMATE, '为全体友方恢复相当于攻击力150%的生命，此后5秒每秒再恢复碧铃生命上限的2%；治疗量超过碧铃已损生命的部分，化为她的怒气与护盾。',
      [spell('healGold', Target.team, heal(150), inflict('purring')), also(Target.self, effect('reset_skill_times'))], FOR_TEAM)],
    ['九条命', 'rebirth', innate('生命不低于15%时受到致命伤害，会保留1点生命并无敌2秒。',
      effect('no_dead_by_hp_rect', { fromHp: 1500, toHp: 10_000, buff: buffOf('unhurt') }))],
    ['元气满满', 'speed', passives.rouse],
  ],
  148: [
    ['羽落', 'holyLight', ranged('holy')],
    ['白羽庇护', 'blessing', active(SKILL, '为两名战友披上白羽10秒，使其获得白鹭50%的基础防御，并抵挡2次达到当前生命15%的伤害；战力高者优先。自身获得护盾。',
      [spell('healGold', among('sel_team_noSCM', 'highest_fight', { count: 2 }), inflict('feather'), toSelf('shield'))],
      { ...FOR_TEAM, seconds: 11 })],
    ['一行白鹭', 'rebirth', active(ULTIMATE, '为全体友方恢复相当于攻击力205%的生命，并使其免疫控制。',
      [spell('healGold', among('self_ignore_notsel'), heal(205), inflict('immune'))], FOR_TEAM)],
    ['轻如鸿羽', 'wind', passives.dodger],
    ['涤尘', 'purify', reaction('自身免疫控制或己方仅剩两人时，每4秒驱散全体友方的灼烧、中毒与流血，并恢复相当于攻击力30%的生命。',
      trigger('hasbuff_or_teamcount', { group: groupOf('immune'), mostLeft: 2, exceptRole: 0, standingOnly: 0, mateRole: 0 }),
      4, 'heal', Target.team, remove('burn'), remove('poison'), remove('bleed'), heal(30))],
  ],
}
