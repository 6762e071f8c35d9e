import { stage, startSettings } from '#engine'
import { gliding, running } from '#engine/2d/running'
import type { Node3D } from '#engine/3d/index'
import { world } from '#engine/3d/world'
import { CellMaker } from '#ui/kit/cellMaker'

// Stage and 3D world outlive their client. Whatever is left in them would keep it in memory.

export function clearStage(): void {
  stage.pointers.cancelAll()
  for (const child of [...stage.root.children]) child.destroy()
  stage.root.offAll()
  stage.sheets.clear()
  stage.fit(startSettings.designWidth, startSettings.designHeight)
  running.clear()
  gliding.clear()
  CellMaker['busy'].clear()
}

export function clearWorld(kept: ReadonlySet<Node3D>): void {
  for (const child of world.root.children) if (!kept.has(child)) child.destroy()
  // Nodes that are kept in a pool have no parent, so they are not among those children.
  for (const node of [...world.effects, ...[...world.moving].map(mover => mover.node)]) node.destroy()
}
