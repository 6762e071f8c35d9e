import { PropertyId as P } from '#config/properties/propertyId.table'
import type { SkillPicture } from '../../sheets/skills.table'
import type { BuffName } from './buffs'
import * as d from './designs'
import { fieldId } from './fields'
import { skill, Target } from './skill'

// Which skills heroes and monsters have: an attack, a skill, an ultimate, and what comes with the stages.

type Entry = readonly [name: string, pic: SkillPicture, design: d.Described]
const [SKILL, ULTIMATE] = [1, 2] as const

/** What a fighter of the kind has against its stage. */
const FIRST_PASSIVE = [2, 3, 5, 7, 9]
const SECOND_PASSIVE = [4, 6, 8, 10, 12]

const rate = (property: number, percent: number, growth: number) => (level: number) => `${property},${(percent + (level - 1) * growth) * 100}`
const give = (name: BuffName) => (level: number) => [d.inflict(name)(level)]

/** Passives that several share under names of their own. */
export const passives = {
  sharp:    d.trait('提高自身的暴击率', rate(P.critical, 8, 2)),
  cruel:    d.trait('提高自身的暴击伤害', rate(P.criticalAdd, 20, 5)),
  precise:  d.trait('提高自身的命中率', rate(P.hitRate, 10, 2)),
  nimble:   d.trait('提高自身的闪避率', rate(P.dodgeRate, 8, 2)),
  fierce:   d.trait('提高自身造成的伤害', rate(P.hurtAdd, 8, 2)),
  tough:    d.trait('降低自身受到的伤害', rate(P.hurtAnti, 8, 2)),
  mend:     d.reflex('每隔12秒，为自身恢复生命', '5', 12, Target.self, level => [`133,${600 + level * 100}`], 'heal'),
  ward:     d.reflex('每隔15秒，使自身获得护盾', '5', 15, Target.self, give('shield')),
  zeal:     d.reflex('怒气充满时，提高自身的攻击', '21', 10, Target.self, give('attackUp')),
  hunger:   d.reflex('击败敌人时，获得怒气并加快行动', '17,1', 3, Target.self, level => [`145,${120 + level * 20}`, d.inflict('haste')(level)]),
  avenge:   d.reflex('战友倒下时，怒气上涨且攻击大幅提高', '48', 1, Target.self, level => [`145,${250 + level * 30}`, d.inflict('attackUp')(level)]),
  stubborn: d.reflex('每损失三成生命，获得一次伤害减免', '26,3000', 4, Target.self, give('guard')),
  guardian: d.reflex('战友生命过低时，为其恢复生命', '53,3500', 10, Target.hurt(1), level => [`131,${9000 + level * 1000}`], 'heal'),
  rouse:    d.reflex('战友释放奥义时，为自身恢复怒气', '9', 6, Target.self, level => [`145,${60 + level * 10}`]),
  resolve:  d.reflex('即将被控制时，挣脱并免疫控制', '11', 18, Target.self, give('immune')),
  dodger:   d.reflex('每受到第六次攻击时，必定躲开', '33,6', 0, Target.self, give('haste')),
  combo:    d.reflex('战友控制敌人时，追加打击该敌人', '59,3000', 3, Target.main, level => [`101,${8000 + level * 800}`], 'hit'),
} satisfies Record<string, d.Described>

const { meleeAttack: melee, rangedAttack: ranged } = d

/** By role: attack, skill, ultimate and passives. */
const HEROES: Record<number, readonly [attack: Entry, skill: Entry, ultimate: Entry, ...passives: Entry[]]> = {
  // tanks
  111: [['剑击', 'slash', melee()],            ['坚守壁垒', 'wall', d.provoke(SKILL, 'guard')],                                ['不动如山', 'quake', d.quake(ULTIMATE, 220, ['stun', '并使其眩晕'])],                 ['钢铁之躯', 'armourUp', passives.tough],    ['誓死不退', 'shield', passives.stubborn]],
  112: [['锤击', 'hammer', melee()],           ['碎石重锤', 'hammer', d.quake(SKILL, 150, ['sunder', '并降低其防御'])],          ['裂地狂怒', 'quake', d.quake(ULTIMATE, 240, ['knockUp', '并将其击飞'])],              ['粗皮厚骨', 'stoneSkin', passives.tough]],
  113: [['抛锚', 'chains', melee()],           ['老船长的锁链', 'chains', d.hitWith(SKILL, 'steel', 160, 'pull', '并将其拉到身前')], ['怒海惊涛', 'wave', d.storm(ULTIMATE, 'slamIce', 95, 3, ['slow', '最后一波使其迟缓'])], ['见惯风浪', 'turtle', passives.resolve],    ['海的馈赠', 'purify', passives.mend]],
  114: [['霜枪突刺', 'iceArrow', melee('ice')], ['女武神之盾', 'holyShield', d.bless(SKILL, ['holyShield'], '为全体友方施加圣盾')], ['极光审判', 'holyLight', d.quake(ULTIMATE, 230, ['freeze', '并将其冰冻'], 'slamIce')], ['英灵庇佑', 'blessing', passives.ward],     ['雪国誓约', 'snow', passives.avenge]],
  115: [['熊掌', 'punch', melee()],            ['野性咆哮', 'taunt', d.provoke(SKILL, 'shield')],                              ['撼山', 'quake', d.quake(ULTIMATE, 230, ['knockBack', '并将其击退'])],                ['厚重皮毛', 'stoneSkin', passives.mend]],
  116: [['金锤', 'hammer', melee('gold')],     ['王者威压', 'lion', d.quake(SKILL, 170, ['weaken', '并降低其攻击'])],           ['黄金不灭', 'holyShield', d.bless(ULTIMATE, ['holyShield', 'guard', 'undying'], '为全体友方施加圣盾，使其短时间内不会倒下')], ['王的骄傲', 'lion', passives.tough], ['众望所归', 'healAll', passives.guardian]],
  117: [['敲敲', 'hammer', melee()],           ['小小勇气', 'shield', d.provoke(SKILL, 'guard')],                              ['滚滚冲撞', 'charge', d.hitWith(ULTIMATE, 'gold', 260, 'stun', '并使其眩晕')],          ['圆滚滚', 'turtle', passives.stubborn]],
  110: [['关刀', 'slash', melee('fire')],      ['霞光盾', 'shield', d.provoke(SKILL, 'guard')],                                ['万夫莫开', 'wall', d.quake(ULTIMATE, 225, ['weaken', '并降低其攻击'])],              ['落日余晖', 'fireRing', passives.ward],     ['守关人', 'wall', passives.tough]],
  118: [['大勺', 'hammer', melee()],           ['开饭啦', 'taunt', d.provoke(SKILL, 'shield')],                                ['铁锅乱炖', 'quake', d.quake(ULTIMATE, 210, ['burn', '并将其点燃'])],                 ['吃饱再打', 'heal', passives.mend]],
  119: [['重斩', 'swordSlice', melee()],       ['铁壁', 'stoneSkin', d.bless(SKILL, ['guard'], '降低全体友方受到的伤害')],        ['玄武镇岳', 'turtle', d.quake(ULTIMATE, 240, ['taunt', '并使其只能攻击自己'])],       ['百战之甲', 'armourUp', passives.tough],    ['面不改色', 'wall', passives.stubborn]],
  // warriors
  101: [['斩击', 'slash', melee()],            ['晨光斩', 'swordSlice', d.sweep(SKILL, 'gold', 170)],                           ['破晓', 'holyLight', d.flurry(ULTIMATE, 'gold', 5, 90)],                              ['少年意气', 'warCry', passives.zeal],       ['永不言弃', 'rage', passives.avenge]],
  121: [['沙枪', 'doubleSlash', melee('gold')], ['琥珀旋枪', 'swordSpin', d.sweep(SKILL, 'gold', 150, ['bleed', '并使其流血'])], ['烈日贯空', 'thunder', d.storm(ULTIMATE, 'thunderGold', 100, 3)],                    ['沙场老练', 'aim', passives.precise],       ['乘胜追击', 'speed', passives.hunger]],
  122: [['圣剑', 'swordSlice', melee('holy')], ['晨曦裁决', 'swordRain', d.hitWith(SKILL, 'holy', 210, 'sunder', '并降低其防御')], ['曜日天降', 'meteor', d.storm(ULTIMATE, 'meteor', 120, 3, ['burn', '最后一波将其点燃'])], ['圣光护体', 'holyShield', passives.ward], ['王者之剑', 'attackUp', passives.cruel]],
  123: [['斧劈', 'slash', melee('red')],       ['血性', 'rage', d.drain(SKILL, 170)],                                          ['狂战风暴', 'tornado', d.flurry(ULTIMATE, 'red', 6, 70)],                             ['越战越勇', 'rage', passives.stubborn]],
  124: [['居合', 'swordSlice', melee()],       ['听风', 'wind', d.hunt(SKILL, 'steel', 180, 'farthest')],                       ['岚破', 'tornado', d.sweep(ULTIMATE, 'nature', 260, ['knockUp', '并将其击飞'])],       ['心如止水', 'moon', passives.dodger],       ['一刀两断', 'doubleSlash', passives.sharp]],
  125: [['手斧', 'slash', melee('ice')],       ['雪球轰击', 'snow', d.hitWith(SKILL, 'ice', 160, 'freeze', '并将其冰冻')],       ['雪崩', 'icicles', d.storm(ULTIMATE, 'slamIce', 90, 3, ['slow', '最后一波使其迟缓'])], ['不怕冷', 'armourUp', passives.resolve],    ['热乎乎的汤', 'heal', passives.mend]],
  126: [['三叉戟', 'wave', melee('ice')],      ['潮涌', 'wave', d.pierce(SKILL, 'ice', 170)],                                   ['海神之怒', 'purify', d.quake(ULTIMATE, 250, ['pull', '并将其卷向自己'], 'slamIce')],  ['潮汐之力', 'drain', passives.mend],        ['逆流而上', 'charge', passives.zeal]],
  127: [['渊刃', 'curse', melee('magic')],     ['噬魂', 'drain', d.drain(SKILL, 230)],                                         ['永夜降临', 'skull', d.storm(ULTIMATE, 'slam', 115, 3, ['despair', '最后一波封锁其怒气'])], ['黑暗契约', 'skull', passives.fierce], ['死亡盛宴', 'drain', passives.hunger]],
  120: [['雷枪', 'lightning', melee('thunder')], ['迅雷突', 'charge', d.hitWith(SKILL, 'thunder', 180, 'stun', '并使其眩晕')],    ['九天落雷', 'thunder', d.storm(ULTIMATE, 'thunder', 95, 4)],                          ['静电', 'chainBolt', passives.sharp],       ['风驰电掣', 'speed', passives.hunger]],
  128: [['弯刀', 'slash', melee()],            ['掠影', 'doubleSlash', d.stealAnger(SKILL, 155, 90)],                          ['鹰击长空', 'swordSpin', d.flurry(ULTIMATE, 'gold', 5, 75)],                          ['大漠孤鹰', 'owl', passives.precise]],
  129: [['椿斩', 'swordSlice', melee('red')],  ['落花', 'butterfly', d.sweep(SKILL, 'red', 185, ['bleed', '并使其流血'])],       ['一树红椿', 'swordRain', d.flurry(ULTIMATE, 'red', 6, 88)],                           ['花开不败', 'rage', passives.avenge],       ['凛然', 'aim', passives.cruel]],
  // mages
  131: [['月光弹', 'moon', ranged('magic')],   ['绯红新月', 'moon', d.bolt(SKILL, 'magic', 170, 180)],                          ['星月交辉', 'star', d.storm(ULTIMATE, 'thunder', 95, 4, ['silence', '最后一波使其沉默'])], ['魔力涌动', 'time', passives.fierce], ['月之祝福', 'moon', passives.rouse]],
  132: [['冰棱', 'ice', ranged('ice')],        ['霜语', 'icicles', d.bolt(SKILL, 'ice', 150, 200, ['slow', '并使其迟缓'])],      ['极寒领域', 'snow', d.field(ULTIMATE, fieldId('frost'), '在敌人密集处展开霜域，持续伤害并迟缓其中的敌人')], ['老而弥坚', 'stoneSkin', passives.ward], ['寒意彻骨', 'ice', passives.combo]],
  133: [['火球', 'fireball', ranged('fire')],  ['烈焰之歌', 'flame', d.bolt(SKILL, 'fire', 165, 200, ['burn', '并将其点燃'])],   ['焚天', 'meteor', d.storm(ULTIMATE, 'meteor', 130, 3, ['burn', '最后一波将其点燃'])], ['余烬不灭', 'fireRing', passives.fierce],    ['火上浇油', 'flame', passives.zeal]],
  134: [['沙弹', 'wind', ranged()],            ['流沙陷阱', 'quake', d.bolt(SKILL, 'steel', 140, 220, ['knockUp', '并将其抛起'])], ['沙暴', 'tornado', d.storm(ULTIMATE, 'dust', 90, 4, ['weaken', '最后一波降低其攻击'])], ['沙漠行者', 'speed', passives.precise],      ['海市蜃楼', 'eye', passives.dodger]],
  135: [['藤刺', 'thorns', ranged('nature')],  ['荆棘缠绕', 'roots', d.bolt(SKILL, 'nature', 130, 160, ['poison', '并使其中毒'])], ['腐沼', 'poisonCloud', d.field(ULTIMATE, fieldId('miasma'), '在敌人密集处召来毒沼，持续毒害其中的敌人')], ['自然之友', 'lifeTree', passives.mend]],
  136: [['星光', 'star', ranged('gold')],      ['星盘推演', 'time', d.stealAnger(SKILL, 150, 120)],                             ['群星坠落', 'star', d.storm(ULTIMATE, 'thunderGold', 85, 5)],                        ['早有预料', 'eye', passives.nimble],        ['观星', 'star', passives.rouse]],
  137: [['寒晶', 'crystal', ranged('ice')],    ['凝霜新星', 'icicles', d.storm(SKILL, 'slamIce', 150, 1, ['slow', '并使其迟缓'])], ['永冻王座', 'snow', d.storm(ULTIMATE, 'slamIce', 110, 4, ['freeze', '最后一波将其冰冻'])], ['冰霜之心', 'crystal', passives.ward], ['绝对零度', 'ice', passives.combo]],
  130: [['墨点', 'curse', ranged('magic')],    ['画地为牢', 'silence', d.bolt(SKILL, 'magic', 150, 170, ['slow', '并使其迟缓'])], ['泼墨山河', 'wave', d.storm(ULTIMATE, 'slam', 95, 3, ['silence', '最后一波使其沉默'])], ['胸有成竹', 'eye', passives.rouse],        ['笔走龙蛇', 'dragon', passives.fierce]],
  138: [['萤光', 'bee', ranged('nature')],     ['流萤', 'fairy', d.volley(SKILL, 'nature', 4, 60)],                            ['漫天萤火', 'bee', d.storm(ULTIMATE, 'thunderGold', 75, 4)],                          ['夜里不怕黑', 'moon', passives.nimble]],
  139: [['电球', 'lightning', ranged('thunder')], ['连锁闪电', 'chainBolt', d.bolt(SKILL, 'thunder', 165, 210, ['stun', '并可能使其眩晕', 40])], ['紫电狂潮', 'thunder', d.storm(ULTIMATE, 'thunder', 105, 4, ['sunder', '最后一波降低其防御'])], ['过载', 'rage', passives.fierce], ['导电体质', 'speed', passives.zeal]],
  // supports
  141: [['圣光弹', 'holyLight', ranged('holy')], ['铃兰祈愿', 'heal', d.healOne(SKILL, 260, 2)],                                ['天使降临', 'rebirth', d.healAll(ULTIMATE, 240, ['holyShield', '并为其施加圣盾'])],   ['慈悲', 'healAll', passives.guardian],       ['神圣之名', 'purify', passives.resolve]],
  142: [['铃音', 'fairy', ranged('nature')],   ['治愈铃音', 'heal', d.healAll(SKILL, 110)],                                    ['猫猫魔法', 'cat', d.healAll(ULTIMATE, 190, ['regrowth', '并持续为其恢复生命'])],       ['九条命', 'cat', passives.dodger],          ['元气满满', 'speed', passives.rouse]],
  143: [['音波', 'warCry', ranged('gold')],    ['激昂战歌', 'warCry', d.bless(SKILL, ['attackUp'], '提高全体友方的攻击')],        ['英雄史诗', 'blessing', d.bless(ULTIMATE, ['attackUp', 'haste', 'focus'], '大幅提高全体友方的攻击、急速与暴击')], ['余音绕梁', 'bee', passives.rouse], ['安魂曲', 'sleep', passives.mend]],
  144: [['灯火', 'flame', ranged('fire')],     ['长明', 'healAll', d.cheer(SKILL, 120)],                                       ['万家灯火', 'holyLight', d.healAll(ULTIMATE, 200)],                                   ['引路人', 'fireRing', passives.guardian]],
  145: [['棉花球', 'butterfly', ranged('magic')], ['软绵绵', 'sleep', d.bolt(SKILL, 'magic', 110, 150, ['sleep', '并使其沉睡'])], ['兔兔护盾', 'holyShield', d.bless(ULTIMATE, ['shield'], '为全体友方施加护盾')],   ['胡萝卜', 'heal', passives.mend]],
  146: [['花瓣', 'butterfly', ranged('nature')], ['繁花之泉', 'lifeTree', d.field(SKILL, fieldId('spring'), '种下生命泉，持续为全体友方恢复生命')], ['春回大地', 'lifeTree', d.healAll(ULTIMATE, 230, ['immune', '并使其免疫控制'])], ['花语', 'butterfly', passives.ward], ['落红成泥', 'roots', passives.guardian]],
  140: [['竹叶', 'thorns', ranged('nature')],  ['竹露', 'heal', d.healOne(SKILL, 220)],                                        ['竹林听雨', 'purify', d.healAll(ULTIMATE, 180, ['regrowth', '并持续为其恢复生命'])],    ['节节高', 'lifeTree', passives.ward]],
  147: [['糖果', 'star', ranged('gold')],      ['甜甜鼓励', 'healAll', d.cheer(SKILL, 110)],                                   ['下午茶时间', 'heal', d.healAll(ULTIMATE, 195)],                                      ['再来一块', 'heal', passives.guardian]],
  148: [['羽落', 'holyLight', ranged('holy')], ['白羽庇护', 'blessing', d.bless(SKILL, ['holyShield'], '为全体友方施加圣盾')],     ['一行白鹭', 'rebirth', d.healAll(ULTIMATE, 205, ['immune', '并使其免疫控制'])],        ['轻如鸿羽', 'wind', passives.dodger],       ['涤尘', 'purify', passives.resolve]],
  149: [['潮音', 'wave', ranged('ice')],       ['人鱼之歌', 'sleep', d.bolt(SKILL, 'ice', 140, 200, ['charm', '并将其魅惑'])],     ['月下海潮', 'moon', d.healAll(ULTIMATE, 250, ['haste', '并加快其行动'])],             ['海的馈赠', 'purify', passives.guardian],   ['珍珠泪', 'crystal', passives.rouse]],
  // rangers
  151: [['箭矢', 'arrow', ranged()],           ['枫叶连射', 'arrowRain', d.volley(SKILL, 'steel', 4, 65)],                      ['霜红箭雨', 'arrowRain', d.volley(ULTIMATE, 'fire', 9, 75)],                          ['百步穿杨', 'aim', passives.sharp],         ['轻装上阵', 'speed', passives.nimble]],
  152: [['暗影箭', 'arrow', ranged('magic')],  ['紫毒箭', 'poison', d.bolt(SKILL, 'magic', 170, 120, ['poison', '并使其中毒'])],  ['幽影贯穿', 'iceArrow', d.pierce(ULTIMATE, 'magic', 300)],                            ['猎手本能', 'eye', passives.cruel],         ['林间暗影', 'backstab', passives.hunger]],
  153: [['灵鹿箭', 'arrow', ranged('holy')],   ['猎物标记', 'aim', d.hitWith(SKILL, 'holy', 190, 'mark', '并使其受到更多伤害')],   ['万灵奔涌', 'wolf', d.storm(ULTIMATE, 'thunderGold', 105, 4, ['sunder', '最后一波降低其防御'])], ['森林之心', 'lifeTree', passives.mend], ['鹿神之眼', 'aim', passives.sharp]],
  154: [['狐火箭', 'fireArrow', ranged('fire')], ['魅惑之瞳', 'eye', d.bolt(SKILL, 'magic', 130, 100, ['charm', '并将其魅惑'])], ['九尾狐火', 'fireArrow', d.volley(ULTIMATE, 'fire', 9, 72)],                        ['狡黠', 'eye', passives.nimble],            ['火尾', 'flame', passives.fierce]],
  155: [['烈阳箭', 'fireArrow', ranged('fire')], ['逐日一箭', 'fireArrow', d.pierce(SKILL, 'fire', 150)],                       ['落日', 'meteor', d.bolt(ULTIMATE, 'fire', 280, 260, ['burn', '并将其点燃'])],          ['鹰眼', 'aim', passives.precise]],
  156: [['弩箭', 'arrow', ranged()],           ['齿轮炸弹', 'bomb', d.bolt(SKILL, 'fire', 150, 200, ['knockBack', '并将其击退'])], ['发条骑士', 'crystal', d.summon(ULTIMATE, 1011, '苔石巨像', 1)],                    ['精密校准', 'aim', passives.precise]],
  150: [['青羽箭', 'arrow', ranged()],         ['校准射击', 'aim', d.hitWith(SKILL, 'steel', 185, 'mark', '并使其受到更多伤害')],    ['一镜穿云', 'iceArrow', d.pierce(ULTIMATE, 'ice', 270)],                              ['心细如发', 'eye', passives.precise],       ['弱点分析', 'armourDown', passives.cruel]],
  157: [['狼牙箭', 'wolf', ranged()],          ['群狼之势', 'wolf', d.summon(SKILL, 1008, '灰脊狼', 1)],                       ['苍狼啸月', 'moon', d.volley(ULTIMATE, 'red', 9, 80)],                                ['孤狼', 'wolf', passives.hunger],           ['嗅觉', 'aim', passives.sharp]],
  158: [['麦秆箭', 'arrow', ranged('nature')], ['五谷丰登', 'arrowRain', d.volley(SKILL, 'nature', 4, 60)],                    ['金色麦浪', 'wind', d.volley(ULTIMATE, 'gold', 8, 68)],                               ['早睡早起', 'heal', passives.mend]],
  159: [['花箭', 'butterfly', ranged('nature')], ['芬芳', 'poisonCloud', d.bolt(SKILL, 'nature', 150, 160, ['sleep', '并使其沉睡'])], ['雏菊之雨', 'arrowRain', d.volley(ULTIMATE, 'nature', 9, 74)],                     ['向阳而生', 'holyLight', passives.ward],    ['春风', 'speed', passives.nimble]],
  // assassins
  161: [['匕首', 'daggers', melee()],          ['夜袭', 'backstab', d.hunt(SKILL, 'steel', 180, 'farthest')],                   ['千刃', 'daggers', d.flurry(ULTIMATE, 'steel', 8, 62)],                               ['暗夜行者', 'moon', passives.nimble],       ['一击脱离', 'speed', passives.hunger]],
  162: [['利爪', 'claws', melee('red')],       ['撕裂', 'claws', d.hitWith(SKILL, 'red', 180, 'bleed', '并使其流血')],           ['影袭', 'backstab', d.hunt(ULTIMATE, 'red', 330, 'weakest')],                         ['嗜血本性', 'drain', passives.cruel],       ['捕猎时刻', 'wolf', passives.hunger]],
  163: [['镰刃', 'skull', melee('magic')],     ['收割', 'skull', d.sweep(SKILL, 'magic', 180, ['wither', '并使其无法受到治疗'])], ['死神之约', 'skull', d.execute(ULTIMATE, 360)],                                       ['冥河引渡', 'curse', passives.hunger],      ['凋零之美', 'butterfly', passives.cruel]],
  164: [['双刀', 'doubleSlash', melee('gold')], ['赤帆劫掠', 'daggers', d.stealAnger(SKILL, 170, 100)],                         ['跳帮突袭', 'swordRain', d.flurry(ULTIMATE, 'red', 7, 70)],                           ['海盗的运气', 'star', passives.sharp],      ['自由之风', 'wind', passives.dodger]],
  165: [['猫爪', 'claws', melee()],            ['玄影步', 'cat', d.hunt(SKILL, 'steel', 160, 'weakest')],                       ['百爪挠心', 'claws', d.flurry(ULTIMATE, 'steel', 7, 62)],                             ['落地无声', 'cat', passives.nimble]],
  166: [['拔刀', 'swordSlice', melee()],       ['白刃一闪', 'slash', d.hunt(SKILL, 'steel', 155, 'weakest')],                   ['无影', 'swordSpin', d.execute(ULTIMATE, 290)],                                       ['剑心', 'aim', passives.sharp]],
  160: [['细剑', 'swordSlice', melee('red')],  ['假面之舞', 'swordSpin', d.hunt(SKILL, 'red', 175, 'farthest')],               ['玫瑰谢幕', 'backstab', d.execute(ULTIMATE, 320)],                                    ['带刺', 'thorns', passives.sharp],          ['最后一曲', 'moon', passives.dodger]],
  167: [['苦无', 'daggers', melee('fire')],    ['霜叶红于火', 'flame', d.hitWith(SKILL, 'fire', 185, 'burn', '并将其点燃')],        ['红叶乱舞', 'tornado', d.flurry(ULTIMATE, 'fire', 8, 68)],                            ['隐于林间', 'cat', passives.nimble],        ['秋意', 'wind', passives.cruel]],
  168: [['冥镰', 'skull', melee('magic')],     ['引魂', 'drain', d.drain(SKILL, 215)],                                         ['青灯照冥', 'curse', d.sweep(ULTIMATE, 'magic', 330, ['wither', '并使其无法受到治疗'])], ['忘川', 'wave', passives.hunger],          ['不灭魂火', 'flame', passives.fierce]],
  169: [['小刀', 'daggers', melee()],          ['顺手牵羊', 'backstab', d.stealAnger(SKILL, 145, 100)],                         ['叽叽喳喳', 'daggers', d.flurry(ULTIMATE, 'gold', 7, 60)],                            ['溜得快', 'speed', passives.dodger]],
}

/** Monsters of a kind fight alike; bosses have an ultimate too. */
const MONSTERS: readonly [roles: readonly number[], attack: Entry, ...more: Entry[]][] = [
  [[1001, 1004], ['弹撞', 'punch', melee()]],
  [[1002], ['冰晶弹', 'ice', ranged('ice')]],
  [[1003], ['岩浆弹', 'fireball', ranged('fire')]],
  [[1005], ['王之弹撞', 'punch', melee()], ['团团跳', 'quake', d.quake(SKILL, 150, ['stun', '并使其眩晕'])], ['团团大军', 'frog', d.summon(ULTIMATE, 1001, '芽芽团', 2)]],
  [[1006, 1007], ['啃咬', 'claws', melee('magic')]],
  [[1008], ['狼咬', 'wolf', melee()]],
  [[1009], ['霜咬', 'wolf', melee('ice')], ['狼群', 'wolf', d.summon(SKILL, 1008, '灰脊狼', 2)], ['冰封嚎叫', 'icicles', d.storm(ULTIMATE, 'slamIce', 90, 2, ['freeze', '最后一波将其冰冻'])]],
  [[1010], ['獠牙', 'charge', melee()], ['猛冲', 'charge', d.hitWith(SKILL, 'steel', 150, 'knockBack', '并将其击退')]],
  [[1011, 1012, 1013], ['石拳', 'punch', melee()], ['震地', 'quake', d.quake(SKILL, 140, ['sunder', '并降低其防御'])]],
  [[1014], ['孢子', 'poison', ranged('nature')], ['毒孢子', 'poisonCloud', d.bolt(SKILL, 'nature', 90, 180, ['poison', '并使其中毒'])]],
  [[1015], ['金孢子', 'poison', ranged('gold')], ['催眠孢子', 'sleep', d.bolt(SKILL, 'gold', 90, 160, ['sleep', '并使其沉睡'])]],
  [[1016], ['骨斧', 'slash', melee()]],
  [[1017], ['骨箭', 'arrow', ranged()]],
  [[1018], ['咒弹', 'curse', ranged('magic')], ['枯萎诅咒', 'curse', d.bolt(SKILL, 'magic', 110, 150, ['weaken', '并降低其攻击'])]],
  [[1019], ['王之骨刃', 'skull', melee('magic')], ['亡者号令', 'skull', d.summon(SKILL, 1016, '骨斧兵', 2)], ['骸骨风暴', 'skull', d.storm(ULTIMATE, 'slam', 100, 3, ['despair', '最后一波封锁其怒气'])]],
  [[1020], ['火息', 'dragon', ranged('fire')], ['烈焰吐息', 'dragon', d.bolt(SKILL, 'fire', 130, 200, ['burn', '并将其点燃'])], ['龙炎', 'meteor', d.storm(ULTIMATE, 'meteor', 110, 2, ['burn', '最后一波将其点燃'])]],
  [[1021], ['酸液', 'dragon', ranged('nature')], ['腐蚀吐息', 'poisonCloud', d.bolt(SKILL, 'nature', 120, 200, ['sunder', '并降低其防御'])], ['毒雾', 'poisonCloud', d.field(ULTIMATE, fieldId('miasma'), '召来毒沼')]],
  [[1022], ['电息', 'dragon', ranged('thunder')], ['雷霆吐息', 'chainBolt', d.bolt(SKILL, 'thunder', 130, 180, ['silence', '并使其沉默'])], ['雷暴', 'thunder', d.storm(ULTIMATE, 'thunder', 100, 3)]],
  [[1023], ['枝条', 'roots', melee('nature')], ['果实治疗', 'heal', d.healOne(SKILL, 200)]],
  [[1024, 1025], ['老枝', 'roots', melee('nature')], ['盘根', 'roots', d.quake(SKILL, 140, ['slow', '并使其迟缓'])], ['森林之怒', 'lifeTree', d.storm(ULTIMATE, 'slam', 100, 2, ['knockUp', '最后一波将其抛起'])]],
  [[1026], ['幽火', 'flame', ranged('magic')], ['噬魂灯', 'drain', d.drain(SKILL, 140)]],
  [[1027], ['尖刺', 'thorns', ranged('nature')]],
  [[1028], ['短刀', 'daggers', melee()], ['背刺', 'backstab', d.hunt(SKILL, 'steel', 140, 'weakest')]],
  [[1029], ['沙枪', 'slash', melee()]],
  [[1030], ['重锚', 'chains', melee()], ['抛锚', 'chains', d.hitWith(SKILL, 'steel', 160, 'pull', '并将其拉到身前')], ['黑帆炮击', 'bomb', d.storm(ULTIMATE, 'meteor', 100, 3, ['knockBack', '最后一波将其击退'])]],
]

/** The leader stands behind the team; a tap on the field sends its bullet. */
const LEADER: readonly Entry[] = [
  ['旅者之光', 'star', { about: '点击战场时，向敌人射出一道光，造成固定伤害。', kind: 0, reach: 1200, seconds: 1.2, stiff: 100, phases: [{ at: 60, look: { action: 1, hit: 'hitHoly', bullet: 'light', sound: 'bow' }, to: Target.main, bullet: 12, does: () => ['101,10000'] }] }],
  ['勇者号令', 'warCry', d.bless(SKILL, ['attackUp'], '提高全体友方的攻击')],
  ['晨曦庇护', 'holyShield', d.bless(SKILL, ['shield'], '为全体友方施加护盾')],
  ['星辉箭雨', 'arrowRain', { ...d.volley(SKILL, 'holy', 6, 60), reach: 1200 }],
]

/** What elves do for the team, in the order of the elf table. They have no stats of their own. */
const ELVES: readonly Entry[] = [
  ['炽焰鼓舞', 'flame', d.bless(SKILL, ['attackUp'], '提高全体友方的攻击')],
  ['清泉洗涤', 'purify', percentHeal(700, '恢复生命')],
  ['新芽庇护', 'lifeTree', d.bless(SKILL, ['guard'], '降低全体友方受到的伤害')],
  ['电光加速', 'lightning', d.bless(SKILL, ['haste'], '加快全体友方的行动')],
  ['霜息', 'snow', hex('slow', '使全体敌人迟缓')],
  ['星愿', 'star', d.bless(SKILL, ['focus'], '提高全体友方的暴击')],
  ['月之低语', 'moon', hex('silence', '使全体敌人沉默')],
  ['花蕊复苏', 'butterfly', percentHeal(1000, '恢复大量生命')],
]

function percentHeal(share: number, words: string, to = Target.team, whom = '全体友方'): d.Described {
  return {
    about: `为${whom}${words}，数值为其生命上限的${share / 100}%。`, kind: SKILL, reach: 900, aim: [6, '2'],
    phases: [{ at: 100, look: { hit: 'heal', sound: 'heal' }, to, does: level => ['102', `132,${Math.round(share * (0.9 + level * 0.1))}`] }],
  }
}

function hex(name: BuffName, words: string): d.Described {
  return {
    about: `${words}。`, kind: SKILL, reach: 900,
    phases: [{ at: 100, look: { hit: 'hitMagic', sound: 'magic' }, to: Target.enemies, does: level => ['102', d.inflict(name)(level)] }],
  }
}

/** The elf shows itself when it acts. */
function shown(design: d.Described, elf: number): d.Described {
  const [first, ...more] = design.phases
  return { ...design, phases: [{ ...first, look: { ...first.look, elf } }, ...more] }
}

/** Skills that the leader has while a food works. All are active: the leader has no timed passives. */
const FOOD: readonly Entry[] = [
  ['暖胃', 'heal', { ...percentHeal(800, '恢复生命', Target.hurt(1), '生命最低的友方'), seconds: 8 }],
  ['热血', 'rage', d.bless(SKILL, ['attackUp', 'haste'], '提高全体友方的攻击与急速')],
  ['甜蜜', 'holyShield', d.bless(SKILL, ['shield', 'regrowth'], '为全体友方施加护盾并持续恢复生命')],
]

export const LEADER_SKILLS = LEADER.map((_, i) => 10001 + i)
export const ELF_SKILLS = ELVES.map((_, i) => 11021 + i)
export const FOOD_SKILLS = FOOD.map((_, i) => 12001 + i)

/** The skills of each role, the attack first, with 1 for those that are used and 0 for passive ones. */
const skillsOf = new Map<number, [id: number, active: number][]>()

function teach(role: number, entries: readonly Entry[]): void {
  const kit = entries.map(([name, pic, design], i): [number, number] => {
    const id = role * 10 + i
    const stages = design.passive === undefined ? undefined : i === 3 ? FIRST_PASSIVE : SECOND_PASSIVE
    skill(id, name, pic, design.about, stages ? { ...design, stages } : design)
    return [id, design.passive === undefined ? 1 : 0]
  })
  skillsOf.set(role, kit)
}

for (const [role, kit] of Object.entries(HEROES)) teach(Number(role), kit)
for (const [roles, ...kit] of MONSTERS) for (const role of roles) teach(role, kit)
for (const [i, [name, pic, design]] of ELVES.entries()) always(ELF_SKILLS[i], name, pic, shown(design, i + 1))
for (const [ids, entries] of [[LEADER_SKILLS, LEADER], [FOOD_SKILLS, FOOD]] as const)
  for (const [i, [name, pic, design]] of entries.entries()) always(ids[i], name, pic, design)

/** A skill that asks for no stage. */
export function always(id: number, name: string, pic: SkillPicture, design: d.Described, levels = 5): void {
  skill(id, name, pic, design.about, { ...design, stages: Array.from({ length: levels }, () => 0) })
}

export const kitOf = (role: number): readonly [id: number, active: number][] => skillsOf.get(role) ?? []
