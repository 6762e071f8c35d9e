import { EFFECTS } from '../../effects/effects.table'
import type { SkillPicture } from '../../sheets/skills.table'
import type { BuffName } from './buffs'
import * as d from './designs'
import { aimAt, all, among, condition, effect, growing } from './entries'
import { ASSASSINS } from './heroes/assassins'
import { MAGES } from './heroes/mages'
import { RANGERS } from './heroes/rangers'
import { SUPPORTS } from './heroes/supports'
import { TANKS } from './heroes/tanks'
import { WARRIORS } from './heroes/warriors'
import { SummonRole } from './ids'
import { passives } from './passives'
import { MELEE_REACH, skill, Target } from './skill'
import { ATTACK, active, also, blow, type Entry, groupOf, type Kit, SKILL, spell, ULTIMATE } from './steps'

// The skills of heroes and monsters: an attack, a skill, an ultimate, and passives.

/** Stages at which the levels of a passive skill are unlocked. */
const FIRST_PASSIVE = [2, 3, 5, 7, 9]
const SECOND_PASSIVE = [4, 6, 8, 10, 12]

const { meleeAttack: melee, rangedAttack: ranged } = d

/** By role: attack, skill, ultimate and passives. Heroes of higher quality have special skills, see `heroes/`. */
const HEROES: Record<number, Kit> = {
  ...TANKS, ...WARRIORS, ...MAGES, ...SUPPORTS, ...RANGERS, ...ASSASSINS,
  // tanks
  112: [
    ['锤击', 'hammer', melee()],
    ['碎石重锤', 'hammer', d.quake(SKILL, 150, ['sunder', '并降低其防御'])],
    ['裂地狂怒', 'quake', d.quake(ULTIMATE, 240, ['knockUp', '并将其击飞'])],
    ['粗皮厚骨', 'stoneSkin', passives.tough],
  ],
  115: [
    ['熊掌', 'punch', melee()],
    ['野性咆哮', 'taunt', d.provoke(SKILL, 'shield')],
    ['撼山', 'quake', d.quake(ULTIMATE, 230, ['knockBack', '并将其击退'])],
    ['厚重皮毛', 'stoneSkin', passives.mend],
  ],
  117: [
    ['敲敲', 'hammer', melee()],
    ['小小勇气', 'shield', active(SKILL, '嘲讽周围的敌人，将5%的生命化为等量护盾，并免疫物理伤害3秒。',
      [spell('hit', Target.aroundSelf(300), d.inflict('taunt'), d.toSelf('stoneShield'), d.toSelf('stoneForm'))], { reach: MELEE_REACH })],
    ['滚滚冲撞', 'charge', d.hitWith(ULTIMATE, 'gold', 260, 'stun', '并使其眩晕')],
    ['圆滚滚', 'turtle', passives.stubborn],
  ],
  118: [
    ['大勺', 'hammer', melee()],
    ['开饭啦', 'taunt', d.provoke(SKILL, 'shield')],
    ['铁锅乱炖', 'quake', d.quake(ULTIMATE, 210, ['burn', '并将其点燃'])],
    ['吃饱再打', 'heal', passives.mend],
  ],
  // warriors
  128: [
    ['弯刀', 'slash', melee()],
    ['掠影', 'doubleSlash', d.stealAnger(SKILL, 155, 90)],
    ['鹰击长空', 'swordSpin', d.flurry(ULTIMATE, 'gold', 5, 75)],
    ['大漠孤鹰', 'owl', passives.precise],
  ],
  // mages
  135: [
    ['藤刺', 'thorns', ranged('nature')],
    ['荆棘缠绕', 'roots', d.bolt(SKILL, 'nature', 130, 160, ['poison', '并使其中毒'])],
    ['腐沼', 'poisonCloud', d.field(ULTIMATE, 'miasma', '在敌人密集处召来毒沼，持续毒害其中的敌人')],
    ['自然之友', 'lifeTree', passives.mend],
  ],
  138: [
    ['萤光', 'bee', ranged('nature')],
    ['流萤', 'fairy', d.volley(SKILL, 'nature', 4, 60, '放出{0}只流萤')],
    ['漫天萤火', 'bee', d.storm(ULTIMATE, 'thunderGold', 75, 4)],
    ['夜里不怕黑', 'moon', passives.nimble],
  ],
  // supports
  144: [
    ['灯火', 'flame', ranged('fire')],
    ['长明', 'healAll', d.cheer(SKILL, 120)],
    ['万家灯火', 'holyLight', d.healAll(ULTIMATE, 200)],
    ['引路人', 'fireRing', passives.guardian],
  ],
  145: [
    ['棉花球', 'butterfly', ranged('magic')],
    ['软绵绵', 'sleep', d.bolt(SKILL, 'magic', 110, 150, ['sleep', '并使其沉睡'])],
    ['兔兔护盾', 'holyShield', d.bless(ULTIMATE, ['shield'], '为全体友方施加护盾')],
    ['胡萝卜', 'heal', passives.mend],
  ],
  140: [
    ['竹叶', 'thorns', ranged('nature')],
    ['竹露', 'heal', d.healOne(SKILL, 220)],
    ['竹林听雨', 'purify', d.healAll(ULTIMATE, 180, ['regrowth', '并持续为其恢复生命'])],
    ['节节高', 'lifeTree', passives.ward],
  ],
  147: [
    ['糖果', 'star', ranged('gold')],
    ['甜甜鼓励', 'healAll', d.cheer(SKILL, 110)],
    ['下午茶时间', 'heal', d.healAll(ULTIMATE, 195)],
    ['再来一块', 'heal', passives.guardian],
  ],
  // rangers
  155: [
    ['烈阳箭', 'fireArrow', ranged('fire')],
    ['逐日一箭', 'fireArrow', d.pierce(SKILL, 'fire', 150)],
    ['落日', 'meteor', d.bolt(ULTIMATE, 'fire', 280, 260, ['burn', '并将其点燃'])],
    ['鹰眼', 'aim', passives.precise],
  ],
  158: [
    ['麦秆箭', 'arrow', ranged('nature')],
    ['五谷丰登', 'arrowRain', d.volley(SKILL, 'nature', 4, 60)],
    ['金色麦浪', 'wind', d.volley(ULTIMATE, 'gold', 8, 68)],
    ['早睡早起', 'heal', passives.mend],
  ],
  // assassins
  165: [
    ['猫爪', 'claws', melee()],
    ['玄影步', 'cat', d.hunt(SKILL, 'steel', 160)],
    ['百爪挠心', 'claws', d.flurry(ULTIMATE, 'steel', 7, 62)],
    ['落地无声', 'cat', passives.nimble],
  ],
  166: [
    ['拔刀', 'swordSlice', melee()],
    ['白刃一闪', 'slash', d.hunt(SKILL, 'steel', 155)],
    ['无影', 'swordSpin', d.execute(ULTIMATE, 290)],
    ['剑心', 'aim', passives.sharp],
  ],
  169: [
    ['小刀', 'daggers', melee()],
    ['顺手牵羊', 'backstab', d.stealAnger(SKILL, 145, 100)],
    ['叽叽喳喳', 'daggers', d.flurry(ULTIMATE, 'gold', 7, 60)],
    ['溜得快', 'speed', passives.dodger],
  ],
}

const GOLEM: Kit = [
  ['石拳', 'punch', melee()],
  ['震地', 'quake', d.quake(SKILL, 140, ['sunder', '并降低其防御'])],
]

/** Monsters of the same kind have the same skills. Bosses also have an ultimate. */
const MONSTERS: readonly [roles: readonly number[], attack: Entry, ...more: Entry[]][] = [
  [[1001, 1004], ['弹撞', 'punch', melee()]],
  [[1002], ['冰晶弹', 'ice', ranged('ice')]],
  [[1003], ['岩浆弹', 'fireball', ranged('fire')]],
  [[1005],
    ['王之弹撞', 'punch', melee()],
    ['团团跳', 'quake', d.quake(SKILL, 150, ['stun', '并使其眩晕'])],
    ['团团大军', 'frog', d.summon(ULTIMATE, 1001, '芽芽团', 2)],
  ],
  [[1006, 1007], ['啃咬', 'claws', melee('magic')]],
  [[1008], ['狼咬', 'wolf', melee()]],
  [[1009],
    ['霜咬', 'wolf', melee('ice')],
    ['狼群', 'wolf', d.summon(SKILL, 1008, '灰脊狼', 2)],
    ['冰封嚎叫', 'icicles', d.storm(ULTIMATE, 'slamIce', 90, 2, ['freeze', '最后一波将其冰冻'])],
  ],
  [[1010],
    ['獠牙', 'charge', melee()],
    ['猛冲', 'charge', d.hitWith(SKILL, 'steel', 150, 'knockBack', '并将其击退')],
  ],
  [[1011],
    ...GOLEM,
    ['石化', 'stoneSkin', active(ULTIMATE, '将5%的生命化为等量护盾，并免疫物理伤害3秒。',
      [spell('dust', Target.self, d.inflict('stoneShield'), d.inflict('stoneForm'))])],
  ],
  [[1012],
    ...GOLEM,
    ['熔心喷发', 'meteor', active(ULTIMATE, '不分敌我，对周围造成120%攻击力的伤害，使其3秒内每秒损失1%的生命，并在战场中央留下熔岩。', [
      spell('meteor', among('all_no_self', 'self_radiu', { radius: 220 }), d.damage(120), d.inflict('molten')),
      also(Target.self, d.leave('lava')),
    ], { reach: MELEE_REACH })],
  ],
  [[1013],
    ...GOLEM,
    ['晶化', 'crystal', active(ULTIMATE, '免疫法术伤害3秒。', [spell('hitIce', Target.self, d.inflict('iceForm'))],
      { condition: condition('has_buff_by_groupId', { groups: [groupOf('iceForm')] }) })],
  ],
  [[1014],
    ['孢子', 'poison', ranged('nature')],
    ['毒孢子', 'poisonCloud', d.bolt(SKILL, 'nature', 90, 180, ['poison', '并使其中毒'])],
  ],
  [[1015],
    ['金孢子', 'poison', ranged('gold')],
    ['催眠孢子', 'sleep', d.bolt(SKILL, 'gold', 90, 160, ['sleep', '并使其沉睡'])],
  ],
  [[1016], ['骨斧', 'slash', melee()]],
  [[1017], ['骨箭', 'arrow', ranged()]],
  [[1018],
    ['咒弹', 'curse', ranged('magic')],
    ['枯萎诅咒', 'curse', d.bolt(SKILL, 'magic', 110, 150, ['weaken', '并降低其攻击'])],
  ],
  [[1019],
    ['王之骨刃', 'skull', melee('magic')],
    ['亡者号令', 'skull', d.summon(SKILL, 1016, '骨斧兵', 2)],
    ['骸骨风暴', 'skull', d.storm(ULTIMATE, 'slam', 100, 3, ['despair', '最后一波封锁其怒气'])],
  ],
  [[1020],
    ['火息', 'dragon', ranged('fire')],
    ['烈焰吐息', 'dragon', d.bolt(SKILL, 'fire', 130, 200, ['burn', '并将其点燃'])],
    ['龙炎', 'meteor', d.storm(ULTIMATE, 'meteor', 110, 2, ['burn', '最后一波将其点燃'])],
  ],
  [[1021],
    ['酸液', 'dragon', ranged('nature')],
    ['腐蚀吐息', 'poisonCloud', d.bolt(SKILL, 'nature', 120, 200, ['sunder', '并降低其防御'])],
    ['毒雾', 'poisonCloud', d.field(ULTIMATE, 'miasma', '召来毒沼')],
  ],
  [[1022],
    ['电息', 'dragon', ranged('thunder')],
    ['雷霆吐息', 'chainBolt', d.bolt(SKILL, 'thunder', 130, 180, ['silence', '并使其沉默'])],
    ['雷暴', 'thunder', d.storm(ULTIMATE, 'thunder', 100, 3)],
  ],
  [[1023],
    ['枝条', 'roots', melee('nature')],
    ['果实治疗', 'heal', d.healOne(SKILL, 200)],
  ],
  [[1024, 1025],
    ['老枝', 'roots', melee('nature')],
    ['盘根', 'roots', d.quake(SKILL, 140, ['slow', '并使其迟缓'])],
    ['森林之怒', 'lifeTree', d.storm(ULTIMATE, 'slam', 100, 2, ['knockUp', '最后一波将其抛起'])],
  ],
  [[1026],
    ['幽火', 'flame', ranged('magic')],
    ['噬魂灯', 'drain', { ...d.drain(SKILL, 140), reach: d.FAR }],
  ],
  [[1027], ['尖刺', 'thorns', ranged('nature')]],
  [[1028],
    ['短刀', 'daggers', melee()],
    ['背刺', 'backstab', d.hunt(SKILL, 'steel', 140)],
  ],
  [[1029], ['沙枪', 'slash', melee()]],
  [[1030],
    ['重锚', 'chains', melee()],
    ['抛锚', 'chains', d.hitWith(SKILL, 'steel', 160, 'pull', '并将其拉到身前')],
    ['黑帆炮击', 'bomb', d.storm(ULTIMATE, 'meteor', 100, 3, ['knockBack', '最后一波将其击退'])],
  ],
  // summons
  [[SummonRole.tree],
    ['枝条', 'roots', melee('nature')],
    ['林荫', 'lifeTree', active(SKILL, '为召唤者施加护盾。', [spell('heal', Target.caller, d.inflict('shield'))],
      { reach: 900, aim: aimAt('team', 'self_caller') })],
  ],
  [[SummonRole.wisp],
    ['灵火', 'flame', ranged('holy')],
    ['灵光', 'heal', active(SKILL, '为召唤者恢复4%的生命。', [spell('heal', Target.caller, effect('recover_target_max_hp', { rate: 400 }))],
      { seconds: 4, aim: aimAt('caller'), condition: condition('self_called_state') })],
  ],
  [[SummonRole.bomb],
    ['自爆', 'bomb', active(ATTACK, '自爆，伤害并击退周围的敌人，再使目标燃烧。', [
      blow('fire', Target.aroundSelf(200), d.damage(260), d.inflict('knockBack')),
      also(among('team_and_self', 'caller_by_target'), d.inflict('burn'), effect('remove_self')),
    ], { aim: aimAt('self') })],
  ],
]

/** The leader stands behind the team. A tap on the field makes the leader shoot. */
const LEADER: readonly Entry[] = [
  ['旅者之光', 'star', {
    about: '向敌人射出一道光，造成固定伤害。', kind: 0, reach: 1200, seconds: 1.2, stiff: 100,
    phases: [{
      at: 60, look: { action: 1, hit: 'hitHoly', bullet: 'light', sound: 'bow' }, to: Target.main, bullet: 12,
      does: all(effect('hurt_coffient', { coefficient: 10_000 })),
    }],
  }],
  ['勇者号令', 'warCry', active(SKILL, '提高全体友方的攻击。', [
    spell('appear', Target.team, d.inflict('attackUp'),
      effect('leader_play', { effect: EFFECTS.powerUp.figure, sex: 1, effectOfSex: EFFECTS.powerUpBlue.figure })),
  ], d.FOR_TEAM)],
  ['晨曦庇护', 'holyShield', d.bless(SKILL, ['immune'], '使全体友方免疫控制')],
  ['星辉箭雨', 'arrowRain', { ...d.volley(SKILL, 'holy', 6, 60), reach: 1200 }],
]

/** Skills of elves for the team, in the order of the elf table. Elves have no properties of their own. */
const ELVES: readonly Entry[] = [
  ['炽焰鼓舞', 'flame', d.bless(SKILL, ['elfAttackUp'], '提高全体友方的攻击')],
  ['清泉洗涤', 'purify', percentHeal(700, '恢复生命')],
  ['新芽庇护', 'lifeTree', d.bless(SKILL, ['elfGuard'], '降低全体友方受到的伤害')],
  ['电光加速', 'lightning', d.bless(SKILL, ['elfHaste'], '加快全体友方的行动')],
  ['霜息', 'snow', hex('elfSlow', '使全体敌人迟缓')],
  ['星愿', 'star', d.bless(SKILL, ['elfFocus'], '提高全体友方的暴击')],
  ['月之低语', 'moon', hex('silence', '使全体敌人沉默')],
  ['花蕊复苏', 'butterfly', percentHeal(1000, '恢复大量生命')],
]

function percentHeal(share: number, words: string, to = Target.team, whom = '全体友方'): d.Described {
  return {
    about: `为${whom}${words}，数值为其生命上限的${share / 100}%。`, kind: SKILL, ...d.FOR_TEAM,
    phases: [{ at: 100, look: { hit: 'heal', sound: 'heal' }, to, does: all(effect('need_play_behit'), effect('recover_target_max_hp', { rate: growing(share) })) }],
  }
}

function hex(name: BuffName, words: string): d.Described {
  return {
    about: `${words}。`, kind: SKILL, reach: 900,
    phases: [{ at: 100, look: { hit: 'hitMagic', sound: 'magic' }, to: Target.enemies, does: all(effect('need_play_behit'), d.inflict(name)) }],
  }
}

/** Shows the elf over the battle when it acts. */
function shown(design: d.Described, elf: number): d.Described {
  const [first, ...more] = design.phases
  return { ...design, phases: [{ ...first, look: { ...first.look, elf } }, ...more] }
}

/** Skills that the leader gets from food. All are active, since the leader has no timed passives. */
const FOOD: readonly Entry[] = [
  ['暖胃', 'heal', { ...percentHeal(800, '恢复生命', Target.hurt(1), '生命最低的友方'), seconds: 8 }],
  ['热血', 'rage', d.bless(SKILL, ['attackUp', 'haste'], '提高全体友方的攻击与急速')],
]

export const LEADER_SKILLS = LEADER.map((_, i) => 10001 + i)
export const ELF_SKILLS = ELVES.map((_, i) => 11021 + i)
export const FOOD_SKILLS = FOOD.map((_, i) => 12001 + i)

/** The skills of each role, the attack first. `active` is 1 for active skills and 0 for passive ones. */
const skillsOf = new Map<number, [id: number, active: number][]>()
/** The skills of each role that are not shown to players. */
const partsOf = new Map<number, number[]>()
const FIRST_PART = 5

function teach(role: number, entries: readonly Entry[]): void {
  const partIds: number[] = []
  const kit = entries.map(([name, pic, design, ...parts], i): [number, number] => {
    const id = role * 10 + i
    const stages = design.passive === undefined ? undefined : i === 3 ? FIRST_PASSIVE : SECOND_PASSIVE
    const levels = skill(id, name, pic, design.about, stages ? { ...design, stages } : design, parts).skillList
    for (const part of parts) {
      if (FIRST_PART + partIds.length > 9) throw new Error(`Role ${role} has more skills than ids`)
      const partId = role * 10 + FIRST_PART + partIds.length
      skill(partId, name, pic, design.about, { ...part, stages: levels.map(level => level.needStage) })
      partIds.push(partId)
    }
    return [id, design.passive === undefined ? 1 : 0]
  })
  skillsOf.set(role, kit)
  partsOf.set(role, partIds)
}

for (const [role, kit] of Object.entries(HEROES)) teach(Number(role), kit)
for (const [roles, ...kit] of MONSTERS) for (const role of roles) teach(role, kit)
for (const [i, [name, pic, design]] of ELVES.entries()) always(ELF_SKILLS[i], name, pic, shown(design, i + 1))
for (const [ids, entries] of [[LEADER_SKILLS, LEADER], [FOOD_SKILLS, FOOD]] as const)
  for (const [i, [name, pic, design]] of entries.entries()) always(ids[i], name, pic, design)

/** A skill that needs no stage. */
export function always(id: number, name: string, pic: SkillPicture, design: d.Described, levels = 5): void {
  skill(id, name, pic, design.about, { ...design, stages: Array.from({ length: levels }, () => 0) })
}

export const unlistedOf = (role: number): readonly number[] => partsOf.get(role) ?? []
export const kitOf = (role: number): readonly [id: number, active: number][] => skillsOf.get(role) ?? []
