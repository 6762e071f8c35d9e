/*
 * Puts an effect where its figure's `parentType` says. The code selects a short list of steps from
 * a table, and `attachEffect` runs them in order on one shared `Placing`. The first step chooses
 * the parent: a part of the model, or the world. Later steps set position, turn or scale relative
 * to that parent, and some build on what an earlier step wrote.
 */
import type { FigureTemplateInfo } from '#config/battle/figureTemplateList'
import { SceneConst as C } from '#config/battle/sceneConst.table'
import { getOffsetPos, type Point3 } from '#core/math/geometry'
import { platform } from '#core/platform'
import type { Node3D } from '#engine/3d/index'
import { managerHub } from '#hubs'
import type { Tl3DEffect } from './tl3DEffect'

type Place = Readonly<Point3>

/** The view of a scene object, as far as effects are put on it. */
export interface EffectHost {
  /** Under the bone if it exists; else under the model's container if asked for, or under its figure instance. */
  addEffect(effect: Tl3DEffect, bone?: string, inContainer?: boolean): void
  /**
   * Null leads to a log entry. `atBoneInContainer` then leaves the effect where it is, while
   * `besideBone` falls back to the bare offset.
   */
  getBone(name: string): Node3D | null
  getOffsetPos(offset: Place): Place
  getPosition(): Place
  getRotation(): Place
  getScale(): Place
}

/** The fighter or area object behind that view. */
export interface EffectOwner {
  /**
   * Selects the group of fixed places and the mirroring in `atPlaceOfSide`.
   */
  readonly isEnemy: boolean
  /**
   * `facingTarget` compares its x with the target's, and `inRowOfOwner` adds its y and z.
   */
  getPosition(): Place
}

/**
 * The input of one attachment. The steps change only `effect`; the rest tells them where it
 * belongs.
 */
export interface Placing {
  view: EffectHost
  owner: EffectOwner
  effect: Tl3DEffect
  figure: FigureTemplateInfo
  /** Only x and z count. */
  target?: Place | null
  /** Replaces the figure's offset in the modes at the model's root. */
  position?: Place | null
  /**
   * Parent in the modes that start with `inWorld`. Their positions are set relative to it.
   */
  worldParent: Node3D
}

type Step = (placing: Placing) => void

const moveTo = (effect: Tl3DEffect, { x, y, z }: Place) => effect.setPosition(x, y, z)
/**
 * Writes the whole scale, so a scale set on the effect earlier is replaced, even when it is not
 * mirrored.
 */
const mirror = (effect: Tl3DEffect, isMirrored: boolean) => effect.setScale(isMirrored ? -1 : 1, 1, 1)

function boneOf({ view, figure }: Placing): Node3D | null {
  const bone = view.getBone(figure.bone)
  if (!bone) managerHub.log('#########特效挂点为空', figure.bone)
  return bone
}

/** Three numbers of one group of the figure's fixed places. */
function fixedPlace({ bulletSlot }: FigureTemplateInfo, group: number, first = 0): Point3 {
  // The table holds hundredths, and a missing group or number counts as 0. With the row
  // 100,200,300,400 and `first` 1, the place is (2, 3, 4).
  const number = (i: number) => (bulletSlot[group]?.[first + i] ?? 0) / 100
  return { x: number(0), y: number(1), z: number(2) }
}

// ---- parents

const onInstance: Step = ({ view, effect }) => view.addEffect(effect)
const onContainer: Step = ({ view, effect }) => view.addEffect(effect, '', true)
const onBone: Step = ({ view, effect, figure }) => view.addEffect(effect, figure.bone)
const inWorld: Step = ({ effect, worldParent }) => effect.setParent(worldParent)

// ---- places

const atOffset: Step = ({ effect, figure }) => moveTo(effect, figure.offset)
/**
 * A position from the caller replaces the offset and is not added to it.
 */
const atPosition: Step = ({ effect, figure, position }) => moveTo(effect, position ?? figure.offset)
const atView: Step = ({ effect, view }) => moveTo(effect, view.getPosition())
const besideView: Step = ({ effect, view, figure }) => moveTo(effect, view.getOffsetPos(figure.offset))
const atFixedPlace: Step = ({ effect, figure }) => moveTo(effect, fixedPlace(figure, 0, 1))

/**
 * The target's y is ignored, so the height comes from the offset alone. Target (4, 9, 5) with
 * offset (1, 2, 3) gives (5, 2, 8). Without a target, the offset counts from 0.
 */
const atTarget: Step = ({ effect, target, figure: { offset } }) =>
  effect.setPosition((target?.x ?? 0) + offset.x, offset.y, (target?.z ?? 0) + offset.z)

const atBoneInContainer: Step = placing => {
  const bone = boneOf(placing)?.worldPosition()
  const { x, y, z } = placing.view.getPosition()
  // Subtracting the view's position makes the bone's world position relative to the model: (5, 1,
  // 0) less (0, 0.5, 2) is (5, 0.5, -2).
  if (bone) placing.effect.setPosition(bone.x - x, bone.y - y, bone.z - z)
}

const besideBone: Step = placing => {
  const bone = boneOf(placing)
  const { offset } = placing.figure
  // The offset is measured along the bone's own right and forward directions, so it turns with the
  // bone.
  const place = bone && getOffsetPos({ position: bone.worldPosition(), right: bone.right, forward: bone.forward }, offset)
  moveTo(placing.effect, place ?? offset)
}

const atPlaceOfSide: Step = ({ effect, owner, figure }) => {
  mirror(effect, owner.isEnemy)
  // Group 1 holds the enemy's places and group 0 those of the other side.
  moveTo(effect, fixedPlace(figure, owner.isEnemy ? 1 : 0))
}

/**
 * Must follow a step that sets the position, because it adds to it. The fixed place (1, 2, 3) and
 * an owner at y 0.5, z 2 give (1, 2.5, 5); x stays that of the fixed place.
 */
const inRowOfOwner: Step = ({ effect, owner }) => {
  const { y, z } = owner.getPosition()
  effect.setPosition(effect.x, effect.y + y, effect.z + z)
}

// ---- turns

const turnedAtRandom: Step = ({ effect }) => effect.setRotation(0, platform.random() * 360, 0)
/**
 * Mirrored when the target is to the left of the owner or level with it. A missing target counts
 * as standing at x 0.
 */
const facingTarget: Step = ({ effect, owner, target }) => mirror(effect, (target?.x ?? 0) <= owner.getPosition().x)

/**
 * Copies the scale along with the rotation, so an effect outside the model still matches its size.
 */
const turnedLikeView: Step = ({ effect, view }) => {
  const rotation = view.getRotation()
  const scale = view.getScale()
  effect.setRotation(rotation.x, rotation.y, rotation.z)
  effect.setScale(scale.x, scale.y, scale.z)
}

/** By a figure's `parentType`. With any other code the effect stays where its caller put it. */
const ATTACH_MODES: Record<number, readonly Step[]> = {
  [C.pos_modelRoot]: [onInstance, atPosition],
  [C.pos_modelRootRandRot]: [onInstance, turnedAtRandom],
  [C.pos_modelRootInitRot]: [onContainer, atPosition],
  [C.pos_modelBone]: [onBone],
  [C.pos_modelBoneRandRot]: [onBone, turnedAtRandom],
  [C.pos_modelBoneSetPos]: [onBone, atOffset],
  [C.pos_modelContainerInitRot]: [onContainer, turnedLikeView],
  [C.pos_modelContainerNotRot]: [onContainer],
  [C.pos_modelContainerNotRotHide]: [onContainer],
  [C.pos_modelContainerBonePos]: [onContainer, atBoneInContainer],
  [C.pos_containerRoot]: [inWorld, besideView, turnedLikeView],
  [C.pos_containerRootPos]: [inWorld, besideView],
  [C.pos_containerBonePos]: [inWorld, besideBone],
  [C.pos_worldTarget]: [inWorld, atTarget],
  [C.pos_worldRolePos]: [inWorld, atView],
  [C.pos_worldCustom]: [inWorld, atOffset],
  [C.pos_worldFixPos]: [inWorld, atPlaceOfSide],
  [C.pos_worldFix_CampPos]: [inWorld, atPlaceOfSide, inRowOfOwner],
  [C.pos_worldFixNotCampPos]: [inWorld, atFixedPlace],
  [C.pos_worldTargetPos]: [inWorld, facingTarget, atTarget],
}

/**
 * The order in the table matters: the parent comes first, and steps that add to a position come
 * after the one that sets it. An unlisted code runs no step and raises no error.
 */
export function attachEffect(placing: Placing): void {
  for (const step of ATTACH_MODES[placing.figure.parentType] ?? []) step(placing)
}
