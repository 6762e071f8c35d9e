import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { EffectFile, EffectPart } from '#engine/formats'

/** The position of an effect, as in the figure table. Offsets are in thousandths of a unit, fixed positions in hundredths. */
interface Place {
  parentType: number
  bone: string
  offset?: string
  bulletSlot?: string
}

const at = (parentType: number, bone = '', more: Partial<Place> = {}): Place => ({ parentType, bone, ...more })
// Left behind where the fighter stood
const AT_FEET        = at(S.pos_worldRolePos)
const AT_TOES        = at(S.pos_containerRootPos, '', { offset: '0,0,300' })
const AHEAD          = at(S.pos_containerRoot)
const AT_BODY        = at(S.pos_containerBonePos, 'hit_GD')
// Moving with the fighter
const ON_FIGURE      = at(S.pos_modelContainerNotRot)
const ON_FIGURE_DARK = at(S.pos_modelContainerNotRotHide)
const OVER_HEAD      = at(S.pos_modelRootInitRot, '', { offset: '0,-300,0' })
const FACING         = at(S.pos_modelContainerInitRot)
const AT_ANY_TURN    = at(S.pos_modelRootRandRot)
const AT_CHEST       = at(S.pos_modelContainerBonePos, 'hit_GD')
const ON_BODY        = at(S.pos_modelBone, 'hit_GD')
const ON_BODY_TURNED = at(S.pos_modelBoneRandRot, 'hit_GD')
const ABOVE_BODY     = at(S.pos_modelBoneSetPos, 'hit_GD', { offset: '0,150,0' })
// On the field
const AT_TARGET      = at(S.pos_worldTarget)
const AGAINST_TARGET = at(S.pos_worldTargetPos, '', { offset: '0,800,0' })
const OTHER_HALF     = at(S.pos_worldFixPos, '', { bulletSlot: '200,0,300|-200,0,300' })
const IN_OWN_ROW     = at(S.pos_worldFix_CampPos, '', { bulletSlot: '-150,0,0|150,0,0' })
const MID_FIELD      = at(S.pos_worldFixNotCampPos, '', { bulletSlot: '0,0,0,300' })
const IN_SCENE       = at(S.pos_worldCustom)

export interface Effect extends EffectFile, Place {
  figure: number
  /** Speed of a bullet in units a second. */
  speed?: number
}

const once = (figure: number, place: Place, length: number, ...parts: EffectPart[]): Effect => ({ figure, ...place, length, parts })
const loop = (figure: number, place: Place, length: number, ...parts: EffectPart[]): Effect => ({ figure, ...place, length, loop: true, parts })
const bullet = (figure: number, speed: number, ...parts: EffectPart[]): Effect => ({
  figure, speed, ...at(S.pos_worldCustom, 'shoot_GD'), length: 1000, loop: true, parts,
})

/** A wide area in low patches beside and before its middle. Effects are drawn over figures, and would hide a face. */
const patches = (draw: EffectPart['draw'], size: number): EffectPart[] =>
  [[-1.1, 0], [1.1, 0.1], [-0.5, 1.1], [0.55, 1.2]].map(([x, z], i) => ({ draw, size, x, z, at: i * 70 }))

/** A crescent before the fighter, where the weapon lands. */
const cut = (more: Partial<EffectPart> = {}): EffectPart => ({ draw: 'slash', x: 1.05, y: 0.75, size: 0.72, ...more })
/** The ultimate of a blade follows the spin, and ends in one wide cut. */
const grandCut = (figure: number, color: number): Effect =>
  once(figure, AHEAD, 900, { draw: 'whirl', color, at: 200 }, cut({ color, at: 480, size: 1.9, x: 1 }))
const grandCast = (figure: number, color: number): Effect =>
  once(figure, AT_FEET, 1650, { draw: 'levelUp', color, at: 250, size: 0.9 })
const blast = (figure: number, color: number): Effect =>
  once(figure, AT_FEET, 650, { draw: 'hit', color, y: 0.8, size: 1.5 }, { draw: 'slam', color, size: 0.8 })

/** Effects of the battle scenes. Skills and buffs refer to them by these names. */
export const EFFECTS = {
  // blows
  slash:        once(100201, FACING,    240,  cut()),
  slashGold:    once(100202, FACING,    240,  cut({ color: 0xffc83a, size: 0.82 })),
  slashRed:     once(100203, FACING,    240,  cut({ color: 0xff5a4a, size: 0.78 })),
  slashDouble:  once(100204, FACING,    420,  cut({ color: 0xb08aff }), cut({ color: 0xff8ac8, at: 160, size: 0.78 })),
  hit:          once(100211, ON_BODY,   340,  { draw: 'hit', size: 0.8 }),
  hitIce:       once(100212, AT_CHEST,  340,  { draw: 'hit', color: 0x58b8ff, size: 0.75 }),
  hitMagic:     once(100213, ON_BODY_TURNED, 340, { draw: 'hit', color: 0xc07aff, size: 0.8 }),
  hitNature:    once(100214, AT_BODY,   340,  { draw: 'hit', color: 0x7ad84a, size: 0.75 }),
  hitHoly:      once(100215, ABOVE_BODY, 340, { draw: 'hit', color: 0xffe07a, size: 0.8 }),
  slam:         once(100221, AT_TOES,   600,  { draw: 'slam' }, { draw: 'dust', size: 1.4 }),
  slamIce:      once(100222, AT_FEET,   700,  { draw: 'slam', color: 0x6ac0ff }, { draw: 'frost' }),
  meteor:       once(100223, AT_FEET,   900,  { draw: 'slam', color: 0xff7a2a }, { draw: 'burn', at: 150, size: 0.7 }, { draw: 'dust', at: 60, size: 1.2 }),
  thunder:      once(100224, AT_FEET,   500,  { draw: 'lightning' }, { draw: 'hit', color: 0x9ac8ff, at: 80 }),
  thunderGold:  once(100225, AT_FEET,   500,  { draw: 'lightning', color: 0xffe05a }, { draw: 'slam', color: 0xffe05a, at: 80 }),
  dust:         once(100226, AT_ANY_TURN, 450,  { draw: 'dust' }),
  // signs above the acting fighter
  heal:         once(100231, AT_FEET,   1100, { draw: 'heal' }),
  healGold:     once(100232, AT_FEET,   1100, { draw: 'heal', color: 0xffe07a }),
  powerUp:      once(100233, AT_FEET,   1400, { draw: 'levelUp' }),
  powerUpBlue:  once(100234, AT_FEET,   1400, { draw: 'levelUp', color: 0x5ab8ff }),
  charge:       once(100235, AT_FEET,   700,  { draw: 'aura', color: 0xff8a3a }),
  chargeMagic:  once(100236, AT_FEET,   700,  { draw: 'aura', color: 0xa87aff }),
  blessed:      once(100237, AT_FEET,   800,  { draw: 'aura', color: 0xffc030, size: 1.1 }),
  // while a buff lasts
  auraAttack:   loop(100241, ON_FIGURE, 1600, { draw: 'aura', color: 0xff7a3a }),
  auraDefence:  loop(100242, ON_FIGURE, 1600, { draw: 'aura', color: 0x5ab0ff }),
  auraSpeed:    loop(100243, ON_FIGURE, 1600, { draw: 'aura', color: 0x7ae08a }),
  auraHoly:     loop(100244, ON_FIGURE, 1600, { draw: 'aura', color: 0xffe07a }),
  auraDark:     loop(100245, ON_FIGURE_DARK, 1600, { draw: 'aura', color: 0x8a5ac8 }),
  shield:       loop(100246, ON_FIGURE, 1600, { draw: 'shield', size: 0.8 }),
  shieldGold:   loop(100247, ON_FIGURE, 1600, { draw: 'shield', color: 0xffc030, size: 0.85 }),
  stun:         loop(100248, OVER_HEAD, 1600, { draw: 'stun' }),
  frozen:       loop(100249, ON_FIGURE, 1600, { draw: 'frost', size: 0.8 }),
  poison:       loop(100250, ON_FIGURE, 1600, { draw: 'poison', size: 0.8 }),
  burning:      loop(100251, ON_FIGURE, 1600, { draw: 'burn', size: 0.48 }),
  // on the ground
  fireField:    loop(100261, AT_FEET,   1600, ...patches('burn', 0.55)),
  iceField:     loop(100262, AT_FEET,   1600, ...patches('frost', 0.65)),
  poisonField:  loop(100263, AT_FEET,   1600, { draw: 'poison', size: 1.5 }),
  totem:        loop(100264, AT_FEET,   1600, { draw: 'aura', color: 0x6dff8a, size: 1.4 }),
  sandField:    loop(100265, AT_FEET,   550,  { draw: 'whirl', color: 0xb87a38, size: 0.85 }, { draw: 'dust', color: 0xc89a58, size: 1.7 }),
  // bullets
  fireball:     bullet(100271, 12, { draw: 'fireball' }),
  ice:          bullet(100272, 12, { draw: 'ice' }),
  arrow:        bullet(100273, 16, { draw: 'arrow' }),
  star:         bullet(100274, 11, { draw: 'star' }),
  arcane:       bullet(100275, 12, { draw: 'orb' }),
  leaf:         bullet(100276, 12, { draw: 'star', color: 0x7ad84a }),
  light:        bullet(101301, 12, { draw: 'star', color: 0xffe8a0 }),
  // ultimates: one effect holds the whole look, since a fighter may show only one a second
  grandSlash:     grandCut(100301, 0x5ab8ff),
  grandSlashGold: grandCut(100302, 0xffb020),
  grandSlashRed:  grandCut(100303, 0xff4a30),
  grandSlashDark: grandCut(100304, 0xa86aff),
  grandSlam:      once(100305, AT_FEET, 1250, { draw: 'slam', at: 620, size: 1.6 }),
  grandSlamIce:   once(100306, AT_FEET, 1400, { draw: 'slam', color: 0x6ac0ff, at: 620, size: 1.6 }, { draw: 'frost', at: 620, size: 1.8 }),
  grandCast:      grandCast(100307, 0xa86aff),
  grandCastGold:  grandCast(100308, 0xffb020),
  grandCastBlue:  grandCast(100309, 0x38a8ff),
  blast:          blast(100311, 0xff7a2a),
  blastIce:       blast(100312, 0x58b8ff),
  blastMagic:     blast(100313, 0xc07aff),
  blastNature:    blast(100314, 0x7ad84a),
  blastHoly:      blast(100315, 0xffd04a),
  grandFireball:  bullet(100321, 12, { draw: 'fireball', size: 1.9 }),
  grandIce:       bullet(100322, 12, { draw: 'ice', size: 1.9 }),
  grandArrow:     bullet(100323, 16, { draw: 'fireball', color: 0xffb020, size: 1.1 }, { draw: 'arrow', size: 1.7 }),
  grandStar:      bullet(100324, 11, { draw: 'star', size: 1.9 }),
  grandArcane:    bullet(100325, 12, { draw: 'orb', size: 1.9 }),
  grandLeaf:      bullet(100326, 12, { draw: 'star', color: 0x7ad84a, size: 1.9 }),
  // additional effects of ultimates on the field
  downpour:     once(100331, OTHER_HALF,     1500, { draw: 'downpour' }),
  dawn:         once(100332, MID_FIELD,      1500, { draw: 'downpour', color: 0xb8ffb0, x: -2 }),
  rowOfLight:   once(100333, IN_OWN_ROW,     900,  ...[0, 1, 2, 3].map((i): EffectPart => ({ draw: 'dust', color: 0xfff0b0, x: i * 1.5, at: i * 90, size: 1.3 }))),
  mark:         once(100334, AT_TARGET,      900,  { draw: 'surge', color: 0xff5a4a, size: 0.7 }),
  finisher:     once(100335, AGAINST_TARGET, 400,  { draw: 'slash', color: 0xfff0b0, size: 1.5 }),
  // an elf shows itself and the name of its skill
  elfSkill:     { figure: 100281, ...IN_SCENE, offset: '0,2600,0', length: 1500, cutIn: true, parts: [{ draw: 'wind' }] },
  // effects whose numbers are used by the code
  coins:        once(5001,   AT_FEET,   900,  { draw: 'coins' }),
  shadow:       loop(5004,   AT_FEET,   1000, { draw: 'shadow' }),
  appear:       once(100121, ON_FIGURE, 1400, { draw: 'surge', color: 0xff9a10, size: 0.7 }, { draw: 'levelUp', size: 0.55 }),
  vanish:       once(100122, AT_FEET,   450,  { draw: 'dust', color: 0xb8a0e0 }),
  revive:       once(100102, AT_FEET,   1400, { draw: 'levelUp', color: 0xfff0b0 }, { draw: 'heal', color: 0xfff0b0 }),
  entrance:     once(310101, AT_FEET,   1600, { draw: 'levelUp', size: 1.3 }, { draw: 'slam', at: 250 }),
  podium:       loop(500003, AT_FEET,   1600, { draw: 'aura', color: 0xffc83a }),
  wind:         loop(400001, IN_SCENE, 1600, { draw: 'wind' }),
} as const satisfies Record<string, Effect>

export type EffectName = keyof typeof EFFECTS

export const effectPath = (figure: number): string => `resources/res/effect/${figure}.json`
