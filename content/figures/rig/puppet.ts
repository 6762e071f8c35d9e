import { Euler, Matrix4, Quaternion, Vector3 } from 'three'
import { DEGREE, SIDES, type Vec3 } from '../sculpt/math'
import type { Pose } from './pose'
import { EXPRESSIONS, type Rig, type Spring } from './skeleton'

class Joint {
  readonly rest = new Vector3()
  readonly position = new Vector3()
  readonly rotation = new Quaternion()
  readonly scale = new Vector3(1, 1, 1)
  readonly matrix = new Matrix4()
  /** Rotation in the world, without the squashing that matrices carry. */
  readonly turn = new Quaternion()

  constructor(
    readonly name: string,
    readonly parent: Joint | null,
    readonly at: Vec3,
    readonly spring?: Spring,
  ) {
    this.rest.set(...at)
    if (parent) this.rest.sub(new Vector3(...parent.at))
  }

  place(): Vector3 {
    return new Vector3().setFromMatrixPosition(this.matrix)
  }
}

/** Degrees, y before x before z. */
export const angles = (x: number, y: number, z: number) =>
  new Quaternion().setFromEuler(new Euler(x * DEGREE, y * DEGREE, z * DEGREE, 'YXZ'))

/**
 * How files of wings lie against the back that carries them. Screens that show wings alone turn them by (-90, 145, 45)
 * or by (-90, 0, 0): the first shows them from the front, the second from behind.
 */
export const WING_MOUNT = angles(-90, 0, 180)

const vector = ([x, y, z]: Vec3) => new Vector3(x, y, z)

/** A skeleton that can be put into poses. */
export class Puppet {
  readonly joints: Joint[] = []
  private readonly byName = new Map<string, Joint>()
  private readonly swing = new Map<Joint, { place: Vector3; speed: Vector3 }>()

  constructor(private readonly rig: Rig) {
    for (const { name, parent, at, spring } of rig.bones) {
      const joint = new Joint(name, parent === null ? null : this.joint(parent), at, spring)
      this.joints.push(joint)
      this.byName.set(name, joint)
    }
  }

  joint(name: string): Joint {
    const joint = this.byName.get(name)
    if (!joint) throw new Error(`No bone ${name}`)
    return joint
  }

  has(name: string): boolean {
    return this.byName.has(name)
  }

  update(): void {
    const local = new Matrix4()
    for (const j of this.joints) {
      local.compose(j.position, j.rotation, j.scale)
      if (j.parent) {
        j.matrix.multiplyMatrices(j.parent.matrix, local)
        j.turn.multiplyQuaternions(j.parent.turn, j.rotation)
      } else {
        j.matrix.copy(local)
        j.turn.copy(j.rotation)
      }
    }
  }

  /** Turns a joint to a rotation in the world, whatever its parents do. */
  turnTo(joint: Joint, turn: Quaternion): void {
    joint.rotation.copy(joint.parent!.turn).invert().multiply(turn)
    this.update()
  }

  /** Turns a joint so that what points along `rest` in the standing figure points along `direction`. */
  private aim(joint: Joint, rest: Vector3, direction: Vector3): void {
    const parent = joint.parent!.turn
    const now = rest.clone().applyQuaternion(parent).normalize()
    const by = new Quaternion().setFromUnitVectors(now, direction.clone().normalize())
    this.turnTo(joint, by.multiply(parent))
  }

  /** Bends a limb of two parts so that its end reaches the target; the middle points towards `pole`. */
  private bend(upper: Joint, lower: Joint, end: Joint, target: Vector3, pole: Vector3): void {
    const from = upper.place()
    const [l1, l2] = [lower.rest.length(), end.rest.length()]
    const way = target.clone().sub(from)
    const far = Math.max(Math.min(way.length(), (l1 + l2) * 0.999), Math.abs(l1 - l2) + 0.01)
    const direction = way.normalize()
    const along = (l1 * l1 - l2 * l2 + far * far) / (2 * far)
    const out = Math.sqrt(Math.max(0, l1 * l1 - along * along))
    const side = pole.clone().addScaledVector(direction, -pole.dot(direction)).normalize()
    const middle = from.clone().addScaledVector(direction, along).addScaledVector(side, out)
    this.aim(upper, lower.rest, middle.clone().sub(from))
    this.aim(lower, end.rest, from.clone().addScaledVector(direction, far).sub(middle))
  }

  /** Everything as it was sculpted. */
  reset(): void {
    for (const j of this.joints) {
      j.position.copy(j.rest)
      j.rotation.identity()
      j.scale.set(1, 1, 1)
    }
  }

  pose(p: Pose): void {
    this.reset()
    this.poseTrunk(p)
    const { fourLegged } = this.rig.build
    if (this.has('legL')) this.poseLegs(p)
    if (this.has('armL')) {
      if (fourLegged) this.poseForelegs(p)
      else this.poseArms(p)
    }
    if (this.has('eyes')) this.poseFace(p)
    this.rig.live?.(this, p)
    this.update()
  }

  private poseTrunk(p: Pose): void {
    const [turn, hips, chest] = [this.joint('turn'), this.joint('hips'), this.joint('chest')]
    turn.position.set(Math.sin(p.yaw * DEGREE) * p.lunge, p.jump, Math.cos(p.yaw * DEGREE) * p.lunge)
    turn.rotation.copy(angles(0, p.yaw, 0)).multiply(angles(p.fall, 0, 0))
    hips.position.add(vector(p.body))
    hips.rotation.copy(angles(...p.hips))
    const wide = 1 / Math.sqrt(p.stretch)
    chest.scale.set(wide, p.stretch, wide)
    chest.rotation.copy(angles(...p.chest))
    this.update()
    // The head follows the squash by about half: faces stay likeable.
    const stretch = 1 + (p.stretch - 1) * 0.55
    const head = this.joint('head')
    head.scale.set(1 / Math.sqrt(stretch) / wide, stretch / p.stretch, 1 / Math.sqrt(stretch) / wide)
    // Turned far towards the enemy, the head comes back by most of the way: both eyes stay visible.
    const profile = p.yaw > 46 && p.yaw < 110 && !this.rig.build.fourLegged
    const back = profile ? (p.yaw - 46) * -0.75 : 0
    this.turnTo(head, turn.turn.clone().multiply(angles(p.head[0], p.head[1] + back, p.head[2])))
    const wings = this.joint('CB_GD')
    // So does the near wing, or it would hide the face.
    if (p.yaw > 28 && p.yaw < 110) {
      this.turnTo(wings, turn.turn.clone().multiply(angles(p.chest[0] * 0.5, 28 - p.yaw, 0)))
    }
    wings.rotation.multiply(WING_MOUNT)
  }

  /** A place given in the figure's own directions. */
  private world(x: number, y: number, z: number): Vector3 {
    return new Vector3(x, y, z).applyMatrix4(this.joint('turn').matrix)
  }

  private direction(x: number, y: number, z: number): Vector3 {
    return new Vector3(x, y, z).applyQuaternion(this.joint('turn').turn)
  }

  private poseLegs(p: Pose): void {
    const { fourLegged } = this.rig.build
    for (const [n, side] of SIDES) {
      const foot = this.joint(`foot${n}`)
      const [x, y, z, heel] = n === 'L' ? p.footL : p.footR
      const target = this.world(foot.at[0] + x, foot.at[1] + y, foot.at[2] + z)
      const knee = this.direction(side * 0.25, 0, fourLegged ? -1 : 1)
      this.bend(this.joint(`leg${n}`), this.joint(`shin${n}`), foot, target, knee)
      this.turnTo(
        foot,
        this.joint('turn')
          .turn.clone()
          .multiply(angles(heel, fourLegged ? 0 : side * 12, 0)),
      )
    }
  }

  private poseForelegs(p: Pose): void {
    const { wrist } = this.rig.build
    for (const [n, side] of SIDES) {
      const hand = this.joint(`hand${n}`)
      const [x, y, z] = n === 'L' ? p.left : p.right
      const target = this.world(wrist[0] * side + x, wrist[1] + y, wrist[2] + z)
      this.bend(this.joint(`arm${n}`), this.joint(`fore${n}`), hand, target, this.direction(0, 0, -1))
      this.turnTo(hand, this.joint('turn').turn.clone())
    }
  }

  private poseArms(p: Pose): void {
    const { reach, shoulder } = this.rig.build
    const [bx, by, bz] = p.body.map(v => v * 0.6)
    for (const [n, side] of SIDES) {
      const [x, y, z] = n === 'L' ? p.left : p.right
      // Clips are written for a hero's shoulders, .8 above the ground.
      const target = this.world(x * reach + bx, (y - 0.8) * reach + shoulder[1] + by, z * reach + bz)
      const elbow = this.direction(side * 0.7, -0.5, -0.5)
      this.bend(this.joint(`arm${n}`), this.joint(`fore${n}`), this.joint(`hand${n}`), target, elbow)
    }
    const turn = this.joint('turn').turn
    const [lean, about, out] = p.blade
    this.turnTo(
      this.joint('weaponR'),
      turn
        .clone()
        .multiply(angles(0, about, 0))
        .multiply(angles(lean, 0, out)),
    )
    this.turnTo(this.joint('weaponL'), turn.clone().multiply(angles(...p.offhand)))
  }

  private poseFace(p: Pose): void {
    const shown = {
      eyes: p.face === 'calm' || p.face === 'shout',
      happy: p.face === 'happy',
      hurt: p.face === 'hurt',
      mouth: p.face === 'calm',
      shout: p.face !== 'calm',
    }
    for (const name of EXPRESSIONS) this.joint(name).scale.setScalar(shown[name] ? 1 : 0.001)
    if (p.blink && shown.eyes) {
      const eyes = this.joint('eyes')
      eyes.scale.set(1, 0.12, 1)
      eyes.position.z += 0.02
    }
  }

  /** Lets loose ends follow for a short time. */
  swingOn(seconds: number, clock: number, wind: number): void {
    const steps = 4
    const h = seconds / steps
    for (const joint of this.joints) {
      if (!joint.spring) continue
      const { rest, stiffness, damping, weight = 1.2, wind: share = 1, limit } = joint.spring
      const arm = vector(rest)
      const from = joint.place()
      const parent = joint.parent!.turn
      const goal = arm.clone().applyQuaternion(parent).add(from)
      const straight = goal.clone().sub(from).normalize()
      const end = this.swing.get(joint) ?? { place: goal.clone(), speed: new Vector3() }
      this.swing.set(joint, end)
      for (let i = 0; i < steps; i++) {
        const pull = goal.clone().sub(end.place).multiplyScalar(stiffness)
        pull.y -= weight
        if (wind) {
          const gust = wind * share * (1 + 0.25 * Math.sin(clock * 13 + joint.at[1] * 9))
          pull.add(this.direction(0, 0, -gust))
          pull.y += wind * share * 0.25
        }
        end.speed.addScaledVector(pull, h).multiplyScalar(Math.exp(-damping * h))
        end.place.addScaledVector(end.speed, h)
        const way = end.place.clone().sub(from).setLength(arm.length())
        // Nothing bends by more than a right angle, or a landing would fold hair over the head and a cape over itself.
        if (way.dot(straight) < 0) way.reflect(straight)
        if (limit !== undefined) {
          way.applyQuaternion(parent.clone().invert())
          way.z = Math.min(way.z, limit)
          way.applyQuaternion(parent)
        }
        end.place.copy(from).add(way)
      }
      this.aim(joint, arm, end.place.clone().sub(from))
    }
  }
}
