import { Node3D } from '../node3d'
import { Plane3D } from '../plane3d'
import { clamp, easeOut } from './brush'

/** Milliseconds to slide in, and out again. */
const SLIDE = 220
/** From the middle of the screen to outside it, in units. */
const AWAY = 9
/** Towards the main camera, so that no figure stands before it. */
const NEARER = 20

/**
 * Two pictures that slide over the scene while an effect runs. The code that plays the effect gives them to the planes "role" and
 * "name".
 */
export class CutIn extends Node3D {
  constructor() {
    super('bj')
    const add = (name: string, width: number, depth: number, x: number, y: number) => {
      const plane = this.addChild(new Plane3D(name, width, depth))
      // Lies across the view of the main camera.
      plane.setRotation(65, 0, 0)
      plane.setPosition(x, y * 0.906 + NEARER * 0.423, NEARER * 0.906 - y * 0.423)
    }
    // Both fit between the icons of the main screen and the bars of the rear row.
    add('role', 2, 2, 1.6, 0.45)
    add('name', 2.85, 0.9, -0.8, -0.1)
    this.show(0, 0)
  }

  show(age: number, length: number): void {
    this.active = age < length
    const entering = 1 - easeOut(clamp(age / SLIDE))
    const leaving = clamp((age - length + SLIDE) / SLIDE) ** 3
    this.x = (leaving - entering) * AWAY + (age / length || 0) * 0.4
    // Names stay readable on the side of the enemy.
    const mirrored = this.parent !== null && this.parent.right.x < 0
    this.setScale(mirrored ? -1 : 1, 1, 1)
  }
}
