// What scenes, effects and models in the UI use of the 3D half. It only holds state, so it is light and runs without a
// screen; the library that draws it comes with `openWorld`, once the player has logged in.

export { Camera3D } from './camera3d'
export { Effect3D } from './effect3d'
export type { Animator, FigureLook, Hierarchy } from './figure'
export { Node3D, type Point3 } from './node3d'
export { openWorld } from './openWorld'
export { Plane3D } from './plane3d'
export { world } from './world'
