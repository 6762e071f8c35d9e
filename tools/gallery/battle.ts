import { Effect3D, type Hierarchy, Node3D, openWorld, world } from '#engine/3d/index'
import type { BrowserServices } from '#engine/browser/index'
import type { EffectPart } from '#engine/formats'
import type { Screen } from '#engine/stage'
import { MAP_PLANES, MapPlane } from '#scene/map/mapPlane'
import { BATTLES, type Fighter } from './battles.table'
import { loadFile } from './openStage'

/** Shows a battle of battles.table.ts below the UI: the moment described in the table, or the running fight. */
export async function openBattle(
  name: string,
  still: boolean,
  { frame, loader }: BrowserServices,
  screen: Screen,
): Promise<void> {
  const battle = BATTLES[name]
  await openWorld(screen, frame, loader)

  const scene = world.root.addChild(new Node3D('scene'))

  const planes = MAP_PLANES.map((_, i) => new MapPlane(scene, i))

  function scroll(by: number): void {
    for (const [i, { speed }] of MAP_PLANES.entries()) planes[i].tilingOffset[2] = (by * speed) / MAP_PLANES[0].speed
  }

  function effect(x: number, y: number, z: number, ...parts: EffectPart[]): Effect3D {
    const node = scene.addChild(new Effect3D('effect', { length: 1600, loop: !still, parts }))
    node.setPosition(x, y, z)
    if (still) node.age = 800
    return node
  }

  async function enter({
    figure,
    x,
    z,
    left,
    scale = 1,
    state,
    at,
    flash = 0,
    height = 0,
    shadow = 0.5,
  }: Fighter): Promise<void> {
    const file = await loadFile<Hierarchy>(loader, `resources/res/role/${figure}.glb`, 'hierarchy')
    if (!file) return
    const fighter = scene.addChild(file.create())
    fighter.setPosition(x, height, z)
    if (left) {
      fighter.setScale(-scale, -scale, -scale)
      fighter.setRotation(155, 0, 0)
    } else {
      fighter.setScale(scale, scale, scale)
      fighter.setRotation(-25, 0, 0)
    }
    for (const name of ['body', 'weapon', 'ride']) {
      const look = fighter.childByName(name)?.look
      if (!look) continue
      look.flash = flash
      if (left) look.u_LightX = look.u_RimDirX = -1
    }
    effect(x, 0, z, { draw: 'shadow', size: shadow * 2 * scale })
    const { animator } = fighter
    if (!animator) return
    if (still) {
      animator.play(state)
      for (const mover of world.moving) if (mover.node === fighter) mover.step(at)
    } else if (state === 'stand') return
    else setInterval(() => animator.play(state, 0.15), 1500 + Math.abs(x) * 200)
  }

  await Promise.all([
    ...planes.map(async (plane, i) => {
      plane.picture = await loadFile(loader, `resources/res/gate/${battle.map}${i}.png`, 'picture')
    }),
    ...battle.fighters.map(enter),
  ])
  for (const { x, y = 0, z, at = 0, left, angle = 0, ...part } of battle.effects) {
    const node = effect(x, y, z, part)
    if (left) node.setScale(-1, 1, 1)
    node.setRotation(0, 0, angle)
    if (still) node.age = at
  }

  let walked = 0.18
  scroll(walked)
  frame.add(() => {
    walked += frame.delta * 0.00002
    scroll(walked)
  })
}
