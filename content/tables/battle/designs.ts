import type { EffectName } from '../../effects/effects.table'
import type { BuffName } from './buffs'
import { aimAt, all, among, buffNamed, type Does, effect, growing, Move, property, trigger } from './entries'
import { type FieldName, fieldId } from './ids'
import type { Look, SoundName } from './presentation'
import { type Design, type Phase, Target } from './skill'

// Kinds of skills. Each design contains the words of its description; heroes and monsters add a name and a picture.

export interface Described extends Design {
  about: string
}

const growingPercent = (percent: number) => growing(percent * 100)
export const damage = (percent: number): Does => effect('hurt_coffient', { coefficient: growingPercent(percent) })
export const heal = (percent: number): Does => effect('recover_self_attack_hp', { rate: growingPercent(percent) })
export const [ENEMIES, FRIENDS, BOTH] = [0, 1, 2]
/** Applies a buff to the targets that are hit, with a chance in percent, on one side or on both. */
export const inflict = (name: BuffName, chance = 100, side = BOTH): Does => effect('normal_buff_add', { buff: buffNamed(name), chance: chance * 100, side })
export const toSelf = (name: BuffName): Does => effect('self_buff_add', { buff: buffNamed(name), chance: 10_000 })
/** Creates a field on the ground, such as a fire or a totem. */
export const leave = (name: FieldName): Does => effect('create_aoe', { aoe: fieldId(name) })

export type Colour = 'steel' | 'gold' | 'red' | 'fire' | 'ice' | 'magic' | 'nature' | 'holy' | 'thunder'
const strikes: Record<Colour, { slash: EffectName; hit: EffectName; sound: SoundName; hitSound: SoundName; bullet: EffectName }> = {
  steel:   { slash: 'slash',       hit: 'hit',       sound: 'swing',      hitSound: 'hit',      bullet: 'arrow' },
  gold:    { slash: 'slashGold',   hit: 'hitHoly',   sound: 'heavySwing', hitSound: 'heavyHit', bullet: 'star' },
  red:     { slash: 'slashRed',    hit: 'hit',       sound: 'heavySwing', hitSound: 'heavyHit', bullet: 'fireball' },
  fire:    { slash: 'slashRed',    hit: 'hit',       sound: 'fire',       hitSound: 'heavyHit', bullet: 'fireball' },
  ice:     { slash: 'slash',       hit: 'hitIce',    sound: 'ice',        hitSound: 'hit',      bullet: 'ice' },
  magic:   { slash: 'slashDouble', hit: 'hitMagic',  sound: 'magic',      hitSound: 'hit',      bullet: 'arcane' },
  nature:  { slash: 'slash',       hit: 'hitNature', sound: 'magic',      hitSound: 'hit',      bullet: 'leaf' },
  holy:    { slash: 'slashGold',   hit: 'hitHoly',   sound: 'blessing',   hitSound: 'hit',      bullet: 'light' },
  thunder: { slash: 'slashGold',   hit: 'hitHoly',   sound: 'thunder',    hitSound: 'heavyHit', bullet: 'star' },
}

export const blow = (colour: Colour, action: Look['action'], effectAt: number): Look => {
  const { slash, hit, sound, hitSound } = strikes[colour]
  return { action, effect: slash, effectAt, hit, sound, soundAt: effectAt, hitSound }
}
export const shot = (colour: Colour, action?: Look['action']): Look => {
  const { bullet, hit, sound, hitSound } = strikes[colour]
  return { action, bullet, hit, sound, hitSound }
}
export const BOLT = 12
export const FAR = 450
export const FOR_TEAM = { reach: 900, aim: aimAt('team_and_self', 'least_hp') }
export const BEHIND_WEAKEST = { reach: 900, aim: aimAt('enemy', 'least_hp'), move: Move.behind(140) }
/** Milliseconds until the shot: an archer shoots later than a caster. */
export const releaseOf = (colour: Colour): number => (colour === 'steel' ? 550 : 440)

// Normal attacks

export const meleeAttack = (colour: Colour = 'steel'): Described => ({
  about: '攻击最近的敌人。', kind: 0,
  phases: [{ at: 360, look: blow(colour, 1, 335), to: Target.main, does: all(damage(100)) }],
})
export const rangedAttack = (colour: Colour = 'steel'): Described => ({
  about: '从远处攻击敌人。', kind: 0, reach: FAR,
  phases: [{ at: releaseOf(colour), look: shot(colour, 1), to: Target.main, bullet: BOLT, does: all(damage(95)) }],
})

// Skills and ultimates: the kind decides how much they may do

type Kind = 1 | 2
const motion = (kind: Kind) => (kind === 1 ? 2 : 3) as Look['action']
/** Milliseconds until the landing: the leap of a skill lands later than the spin of an ultimate. */
const landing = (kind: Kind) => (kind === 1 ? 640 : 560)
export const heavyBlow = (kind: Kind, colour: Colour): Pick<Phase, 'at' | 'look'> => ({
  at: landing(kind), look: { ...blow(colour, motion(kind), landing(kind) - 35), ...(kind === 2 && { extra: ['finisher', 540] }) },
})
const [LEAP, SPIN] = [2, 3] as const

export const flurry = (kind: Kind, colour: Colour, hits: number, percent: number): Described => ({
  about: `连续攻击目标${hits}次，每次造成${percent}%攻击力的伤害。`, kind,
  phases: Array.from({ length: hits }, (_, i): Phase => ({
    at: 300 + i * 180, look: i ? blow(colour, i === 2 && hits > 3 ? SPIN : undefined, -25) : blow(colour, SPIN, 275), to: Target.main, does: all(damage(percent)),
  })),
})

export const sweep = (kind: Kind, colour: Colour, percent: number): Described => ({
  about: `对前方的敌人造成${percent}%攻击力的伤害。`, kind,
  phases: [{ ...heavyBlow(kind, colour), to: Target.fan(260, 160), does: all(damage(percent)) }],
})

/** Hits the ground. */
export const quake = (kind: Kind, percent: number, extra: readonly [BuffName, string], ground: EffectName = 'slam'): Described => ({
  about: `重击地面，对周围的敌人造成${percent}%攻击力的伤害，${extra[1]}。`, kind,
  phases: [{ at: 640, look: { action: LEAP, effect: ground, effectAt: 620, hit: 'hit', sound: 'heavySwing', soundAt: 560, hitSound: 'heavyHit' }, to: Target.aroundSelf(240), does: all(damage(percent), inflict(extra[0])) }],
})

export const hitWith = (kind: Kind, colour: Colour, percent: number, name: BuffName, words: string): Described => ({
  about: `对目标造成${percent}%攻击力的伤害，${words}。`, kind,
  phases: [{ ...heavyBlow(kind, colour), to: Target.main, does: all(damage(percent), inflict(name)) }],
})

export const hunt = (kind: Kind, colour: Colour, percent: number): Described => ({
  about: `闪现至生命最低的敌人身边，造成${percent}%攻击力的伤害，并提高自身暴击。`, kind, ...BEHIND_WEAKEST,
  phases: [{ at: 420, look: blow(colour, kind === 1 ? 1 : SPIN, 385), to: Target.main, does: all(property('critical', 3000), damage(percent), toSelf('focus')) }],
})

export const execute = (kind: Kind, percent: number): Described => ({
  about: `对生命最低的敌人造成${percent}%攻击力的伤害，目标损失的生命越多，伤害越高。`, kind, aim: aimAt('enemy', 'least_hp'),
  phases: [{ ...heavyBlow(kind, 'red'), to: Target.main, does: all(effect('hurt_lose_hp', { rate: level => 600 + level * 100, most: 20_000 }), damage(percent)) }],
})

export const bolt = (kind: Kind, colour: Colour, percent: number, radius: number, extra?: readonly [BuffName, string]): Described => ({
  about: `向目标投出法弹，对其周围的敌人造成${percent}%攻击力的伤害${extra ? `，${extra[1]}` : ''}。`, kind, reach: FAR,
  phases: [{ at: 440, look: shot(colour, motion(kind)), to: Target.aroundMain(radius), bullet: BOLT, does: extra ? all(damage(percent), inflict(extra[0])) : all(damage(percent)) }],
})

/** Hits all enemies, or some of them one after another. */
export const storm = (kind: Kind, ground: EffectName, percent: number, waves: number, extra?: readonly [BuffName, string]): Described => ({
  about: `召来${waves}波攻势，每波对全体敌人造成${percent}%攻击力的伤害${extra ? `，${extra[1]}` : ''}。`, kind, reach: FAR,
  phases: Array.from({ length: waves }, (_, i): Phase => ({
    at: 520 + i * 350,
    look: { ...(i === 0 && { action: motion(kind), effect: 'chargeMagic' as const, extra: ['downpour', 200] as const }), hit: ground, sound: 'magic', hitSound: 'heavyHit' },
    to: Target.enemies,
    does: extra && i === waves - 1 ? all(damage(percent), inflict(extra[0])) : all(damage(percent)),
  })),
})

export const volley = (kind: Kind, colour: Colour, shots: number, percent: number, words = '射出{0}支箭'): Described => ({
  about: `${words.replace('{0}', String(shots))}，随机命中敌人，每${words.includes('支') ? '支' : '只'}造成${percent}%攻击力的伤害。`, kind, reach: FAR,
  phases: Array.from({ length: shots }, (_, i): Phase => ({
    at: 400 + i * 130, look: shot(colour, i ? undefined : motion(kind)), to: Target.random(1), bullet: 16, does: all(damage(percent)),
  })),
})

export const pierce = (kind: Kind, colour: Colour, percent: number): Described => ({
  about: `穿透一条直线上的敌人，造成${percent}%攻击力的伤害，有概率无视防御。`, kind, reach: FAR,
  phases: [{ at: 540, look: { ...shot(colour, motion(kind)), extra: ['rowOfLight', 560] }, to: Target.ahead(900, 120), bullet: 18, does: all(effect('ignore_defence_rate', { chance: level => 3000 + level * 500 }), damage(percent)) }],
})

export const drain = (kind: Kind, percent: number): Described => ({
  about: `对目标造成${percent}%攻击力的伤害，并将其中一半转为自身生命。`, kind,
  phases: [{ ...heavyBlow(kind, 'magic'), to: Target.main, does: all(property('suckBloodLv', 5000), damage(percent)) }],
})

export const stealAnger = (kind: Kind, percent: number, amount: number): Described => ({
  about: `对目标造成${percent}%攻击力的伤害，并夺取${amount}点怒气。`, kind,
  phases: [{ ...heavyBlow(kind, 'magic'), to: Target.main, does: all(effect('steal_enegy', { anger: growing(amount) }), damage(percent)) }],
})

const cast = (kind: Kind, effect: EffectName, sound: SoundName, hit: EffectName): Look => ({ action: motion(kind), effect, effectAt: 80, sound, hit })

export const healOne = (kind: Kind, percent: number): Described => ({
  about: `为生命最低的友方恢复生命，数值为自身攻击力的${percent}%。`, kind, ...FOR_TEAM,
  phases: [{ at: 480, look: cast(kind, 'chargeMagic', 'heal', 'heal'), to: Target.hurt(1), does: all(heal(percent), effect('need_play_behit')) }],
})

export const healAll = (kind: Kind, percent: number, extra?: readonly [BuffName, string]): Described => ({
  about: `为全体友方恢复生命，数值为自身攻击力的${percent}%${extra ? `，${extra[1]}` : ''}。`, kind, ...FOR_TEAM,
  phases: [{ at: 560, look: { ...cast(kind, 'powerUp', 'heal', 'healGold'), ...(kind === 2 && { extra: ['dawn', 200] }) }, to: Target.team, does: extra ? all(heal(percent), effect('need_play_behit'), inflict(extra[0])) : all(heal(percent), effect('need_play_behit')) }],
})

export const bless = (kind: Kind, names: readonly BuffName[], words: string): Described => ({
  about: `${words}。`, kind, ...FOR_TEAM,
  phases: [{ at: 480, look: cast(kind, 'powerUpBlue', 'blessing', 'blessed'), to: Target.team, does: all(effect('need_play_behit'), ...names.map(name => inflict(name))) }],
})

export const cheer = (kind: Kind, amount: number): Described => ({
  about: `鼓舞全体战友，使其获得${amount}点怒气。`, kind, ...FOR_TEAM,
  phases: [{ at: 480, look: cast(kind, 'powerUp', 'roar', 'blessed'), to: among('team'), does: all(effect('add_enegy_by_value', { anger: growing(amount) }), effect('need_play_behit')) }],
})

/** Makes all enemies nearby attack this fighter. */
export const provoke = (kind: Kind, guard: 'shield' | 'guard'): Described => ({
  about: `嘲讽周围的敌人，${guard === 'shield' ? '为自身施加护盾' : '降低自身受到的伤害'}并提高防御。`, kind,
  phases: [{ at: 400, look: cast(kind, 'powerUpBlue', 'roar', 'hit'), to: Target.aroundSelf(400), does: all(effect('need_play_behit'), inflict('taunt'), toSelf(guard), toSelf('defenceUp')) }],
})

export const summon = (kind: Kind, role: number, name: string, count: number): Described => ({
  about: `召唤${count === 1 ? '一尊' : `${count}只`}${name}协助战斗15秒，${count === 1 ? '它' : '它们'}继承召唤者的部分属性。`, kind, reach: 900,
  phases: [{ at: 480, look: cast(kind, 'chargeMagic', 'roar', 'appear'), to: Target.self, does: all(effect('create_monster', { role, count, most: count, life: 15_000, offset: 120 })) }],
})

export const field = (kind: Kind, name: FieldName, words: string): Described => ({
  about: `${words}。`, kind, reach: FAR,
  phases: [{ at: 480, look: { ...cast(kind, 'chargeMagic', 'magic', 'dust'), extra: ['mark', 100] }, to: Target.main, does: all(leave(name)) }],
})

// Passives

/** A passive skill that always has an effect. */
export const trait = (words: string, entries: Does): Described => ({
  about: `${words}。`, kind: 1, passive: trigger('load'),
  phases: [{ at: 0, look: {}, to: Target.self, does: all(entries) }],
})

/** A passive skill that is used automatically when its condition is fulfilled. */
export const reflex = (words: string, passive: string, seconds: number, to: Target, does: readonly Does[], hit: EffectName = 'blessed'): Described => ({
  about: `${words}。${seconds > 1 ? `每${seconds}秒限1次。` : ''}`, kind: 1, passive, seconds, reach: 900,
  phases: [{ at: 0, look: { hit }, to, does: all(effect('need_play_behit'), ...does) }],
})
