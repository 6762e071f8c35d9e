import { BuffState as B } from '#battle/buff/buffState'
import { PropertyId as P } from '#config/properties/propertyId.table'
import type { Buff } from './buffs'
import { buffNamed, effect, groupNamed, growing, joined, Mark, OF_HOLDER, OF_RELEASER, perStack, property, Stance } from './entries'
import { fieldId, SummonRole } from './ids'

/** Longer than any fight. */
const LASTING = 600

/** Buffs for the special skills of single heroes. The numbers in the skills' descriptions are those of level 1. */
export const HERO_BUFFS = {
  // tanks
  crown:      { name: '王冠之盾', seconds: 8, show: 'shieldGold', merge: 3, shield: effect('shield_by_hp', { rate: growing(1200), from: OF_HOLDER }) },
  sheltered:  { name: '王之庇护', seconds: 3, show: 'shieldGold', effects: joined(effect('translate_hurt', { rate: 5000 }), effect('buff_end_add_hp', { rate: growing(1500) })), each: effect('remove_with_release') },
  storing:    { name: '蓄势', seconds: 15, show: 'auraDefence', states: [B.storesDamage], effects: property('hurtAnti', growing(1000)) },
  shell:      { name: '玄武甲', seconds: 8, show: 'shield', merge: 3, shield: effect('storage_behit_add_shield', { rate: growing(4000), most: 2500 }) },
  twin:       { name: '双生誓约', seconds: 12, show: 'auraHoly', effects: joined(property('hurtAnti', growing(1500)), effect('add_hp_to_releaser', { rate: 3000 }), effect('share_anger_to_releaser', { rate: 2000 })) },
  hardened:   { name: '硬化', seconds: 6, merge: 5, effects: property('defenceRate', perStack(800)) },
  shackled:   { name: '锚链', seconds: 6, show: 'auraDark', effects: effect('share_hurt_link', { rate: growing(3000) }) },
  afterglow:  { name: '霞光盾', seconds: 10, show: 'shieldGold', merge: 3, shield: effect('shield_mix_hp', { currentRate: 500, totalRate: growing(1500) }) },
  deflected:  { name: '余晖', seconds: 6, merge: 1, shield: effect('aviod_to_add_shield', { rate: growing(5000) }) },
  // warriors
  radiant:    { name: '曜日形态', seconds: 8, show: 'auraHoly', states: [B.resized], effects: joined(property('attackRate', growing(2000)), effect('add_skill_select_state', { state: Stance.radiant }), effect('figure_size_change', { size: 9000 }), effect('use_passive_by_end', { skill: 1228 })) },
  tide:       { name: '涨潮', seconds: LASTING, each: effect('add_hp_by_buff_active_time', { perSecond: growing(100), most: 3000, defenceRate: 0 }) },
  surge:      { name: '怒潮', seconds: LASTING, show: 'auraAttack', each: effect('add_property_by_time', { property: P.hurtAdd, perTick: growing(200), time: 10_000 }) },
  ebb:        { name: '回潮', seconds: 3, show: 'auraHoly', each: effect('recover_lose_hp', { rate: growing(300), from: OF_HOLDER, most: 0 }) },
  dread:      { name: '梦魇', seconds: 4, show: 'auraDark', each: effect('sub_hp_by_fear', { rate: 30, most: growing(5000) }) },
  terror:     { name: '惊惧', seconds: 1.5, show: 'stun', states: [B.fleeing, B.backToReady], control: 1 },
  soulless:   { name: '失魂', seconds: 6, show: 'auraDark', states: [B.lostSouls] },
  lastBloom:  { name: '绝艳', seconds: 6, show: 'burning', effects: joined(property('attackRate', growing(3000)), effect('kill_assist_recover_hp', { rate: 2000 }), effect('kill_assist_reset_buff', { buff: buffNamed('haste') })), each: effect('recover_hp_no_to_result', { rate: -500, from: OF_HOLDER, most: 0 }) },
  secondWind: { name: '不弃', seconds: 1, show: 'auraHoly', states: [B.noHpLoss], effects: effect('buff_end_add_hp', { rate: growing(1500) }) },
  paralysed:  { name: '麻痹', seconds: 4, show: 'stun', states: [B.paralysed], control: 4 },
  // mages
  phoenix:    { name: '不灭之火', seconds: LASTING, marks: [Mark.outlastsDeath], effects: effect('relive_property', { hp: 4000, skill: 1335, egg: buffNamed('egg'), aoe: fieldId('nest'), group: () => groupNamed('phoenix') }) },
  egg:        { name: '涅槃', seconds: LASTING, show: 'burning', states: [B.hiddenFromEnemies], each: effect('recover_max_hp', { rate: growing(1000), from: OF_HOLDER, most: 0 }) },
  kindled:    { name: '引燃', seconds: 4, show: 'burning', each: joined(effect('recover_attack_hp', { rate: growing(-500), from: OF_RELEASER }), effect('befire_total_time')) },
  chill:      { name: '寒气', seconds: 10, merge: 5, marks: [Mark.chill], effects: property('rapid', perStack(-4)) },
  iceMirror:  { name: '冰镜', seconds: 3, show: 'shield', effects: effect('ignore_hurt_by_buff_special_state', { state: Mark.chill, scope: 1 }) },
  eclipse:    { name: '星蚀', seconds: 4, show: 'auraDark', states: [B.noAttackAnger, B.noBehitAnger], effects: effect('check_anger_by_target', { most: 900 }) },
  starlit:    { name: '星位', seconds: LASTING, show: 'auraAttack', each: effect('add_property_by_seconds', { attackRate: growing(1500), rapid: 1 }) },
  inked:      { name: '墨牢', seconds: 4, states: [B.noWalk, B.noReactivePassives, B.noTimedPassives], effects: effect('buff_call_aoe', { aoe: fieldId('ink') }) },
  sealed:     { name: '封卷', seconds: 5, show: 'auraDark', states: [B.noShields], effects: effect('lock_current_hp', { rate: 8000 }) },
  mirage:     { name: '蜃景', seconds: 5, show: 'auraSpeed', each: effect('sub_rapid_add_attack', { most: growing(4000), perSecond: 800, attackRate: 5000 }) },
  iceArmour:  { name: '冰甲', seconds: 12, show: 'shield', merge: 1, shield: effect('shield_new_type', { hits: 1, mostHits: 2 }) },
  // supports
  lured:      { name: '迷醉', seconds: 2.5, show: 'stun', states: [B.noAttack, B.noSkill, B.noUltimate], control: 1, effects: joined(effect('move_to_resear_can_break'), effect('stop_move_to_resear'), effect('buff_end_add_buff', { buff: buffNamed('smitten'), notWhenReplaced: 1 })) },
  smitten:    { name: '倾心', seconds: 4, states: [B.sparesReleaser] },
  tideSong:   { name: '潮歌', seconds: 6, show: 'auraSpeed', effects: joined(property('rapid', growing(20)), effect('add_hp_count_by_relear', { rate: 2000 }), effect('add_hp_to_releaser_by_buff', { time: 6000, rate: 1000 }), effect('add_anger_to_releaser_by_buff', { time: 6000, rate: 500 })) },
  pearl:      { name: '珍珠盾', seconds: 6, show: 'shield', merge: 3, shield: effect('shield_over', { rate: growing(4000) }) },
  hallowed:   { name: '圣辉', seconds: 8, effects: joined(effect('sub_hurt_at_roleId', { role: 1019, rate: 3000 }), effect('sub_hurt_at_roleId', { role: 1026, rate: 3000 })) },
  bloom:      { name: '花冠', seconds: 10, show: 'auraAttack', effects: joined(effect('rt_attack_by_releaser', { rate: growing(3000) }), effect('rt_crit_by_releaser', { rate: 10_000 })), each: joined(effect('add_default_by_relsear_die'), effect('dispose_by_distance', { distance: 500 })) },
  anthem:     { name: '史诗', seconds: 8, show: 'auraAttack', effects: joined(effect('save_property'), effect('add_attack_property', { rate: growing(1500), from: OF_HOLDER, most: 0 }), effect('add_defence_property', { rate: growing(1500), from: OF_HOLDER })), each: effect('recover_anger_by_value', { anger: 15 }) },
  chorus:     { name: '合唱', seconds: 8, each: effect('range_team_add_property', { rate: growing(300), mostMates: 3, radius: 250 }) },
  encore:     { name: '安可', seconds: 6, show: 'auraSpeed', effects: joined(property('rapid', growing(15)), effect('add_attack_by_gain', { rate: 5000, from: OF_HOLDER, most: 3000 }), effect('add_defence_by_gain', { rate: 5000, from: OF_HOLDER })) },
  purring:    { name: '呼噜', seconds: 5, show: 'auraHoly', each: effect('recover_hp_to_anger_buff', { rate: growing(200), anger: 5, buff: buffNamed('pearl') }) },
  feather:    { name: '白羽', seconds: 10, show: 'shieldGold', effects: joined(effect('get_property_in_base', { property: P.defence, rate: growing(5000) }), effect('hurt_high_by_ignore', { leastHurt: 1500, times: 2 })) },
  // rangers
  prey:       { name: '猎物', seconds: 8, show: 'auraDark', merge: 6, effects: joined(effect('buff_add_buff', { buff: buffNamed('hunting') }), effect('disappear_to_remove_buff', { group: () => groupNamed('hunting'), isOn: 1 }), effect('buff_add_use_skill', { skill: 1535 })) },
  hunting:    { name: '追猎', seconds: 8, show: 'auraAttack', merge: 3, effects: effect('add_hurt_by_releaser', { rate: growing(2500) }) },
  ethereal:   { name: '灵体', seconds: LASTING, states: [B.noWalk, B.hiddenFromEnemies, B.hiddenFromTeam, B.noHpLoss, B.noBloodBar] },
  pack:       { name: '头狼', seconds: 15, show: 'auraSpeed', effects: joined(property('rapid', growing(25)), effect('buff_end_remove_monster', { role: SummonRole.wolf })), each: effect('zero_call_monster_remove') },
  venom:      { name: '紫毒', seconds: 5, show: 'poison', each: joined(effect('recover_current_hp', { rate: -200, from: OF_HOLDER, most: growing(4000) }), effect('rate_add_buff', { chance: 2000, buff: buffNamed('wither') })) },
  drawn:      { name: '满弦', seconds: 8, show: 'auraSpeed', effects: property('rapid', growing(40)), each: effect('remove_buff_by_condition', { skill: 1511 }) },
  enthralled: { name: '失神', seconds: 5, show: 'auraDark', each: effect('buff_zero_enegy_remove', { anger: growing(50) }) },
  foxFire:    { name: '狐火', seconds: 8, show: 'auraAttack', effects: effect('add_buff_by_first_attack', { buff: buffNamed('burn'), chance: 4000, side: 0 }), each: joined(effect('recover_anger_by_percent', { rate: 500 }), effect('over_enegy_remove', { anger: 900 })) },
  bud:        { name: '花苞', seconds: 10, show: 'auraHoly', each: effect('add_property_by_runtime', { time: 3000, property: P.attackRate, value: growing(2500) }) },
  // assassins
  doom:       { name: '死兆', seconds: 15, show: 'auraDark', merge: 4, marks: [Mark.doom], effects: property('beCure', perStack(-1000)) },
  shade:      { name: '魂影', seconds: 6, show: 'auraDark', effects: effect('clear_shadow_count') },
  soulFire:   { name: '魂火', seconds: 8, merge: 4, effects: property('hurtAdd', perStack(400)) },
  leafVeil:   { name: '叶隐', seconds: 2, show: 'auraSpeed', effects: effect('must_dodge') },
  // bosses
  // Before the immunity, which would block the payment of the shield.
  stoneShield: { name: '石肤', seconds: 3, show: 'shield', merge: 3, shield: effect('sneak_shield_by_releaser_hp', { rate: 500 }) },
  stoneForm:  { name: '石化', seconds: 3, states: [B.physicalImmunity] },
  iceForm:    { name: '晶化', seconds: 3, show: 'shield', states: [B.magicImmunity] },
  molten:     { name: '熔蚀', seconds: 3, show: 'burning', each: effect('sub_hp_donot_transform', { rate: 100 }) },
} satisfies Record<string, Buff>
