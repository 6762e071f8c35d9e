import { getCenterPoint, hundredth, isInSector, isPosInRect, type Point2 } from '#core/math/geometry'
import type { RoleInfo } from '../fighter/roleInfo'
import { FighterPicks, type Fighters, withoutElves } from './fighterPicks'

/** A fighter on the rim of an area must not fall out by rounding. */
const RIM = 1e-9
/** Rectangles along x begin at this distance from their origin. */
const RECT_GAP = 0.1

/** The fighter's place as a point of the ground, whose y is the depth z. */
export const groundOf = ({ position }: RoleInfo): Point2 => ({ x: position.x, y: position.z })

const facingOf = (fighter: RoleInfo) => (fighter.scale.x > 0 ? 1 : -1)

function inSector(list: Fighters, origin: RoleInfo, aimX: number, aimZ: number, radius: number, angle: number): RoleInfo[] {
  const aim = { x: aimX, y: aimZ }
  const { x, z } = origin.position
  return list.filter(
    fighter =>
      !fighter.isElf &&
      fighter.distanceTo(origin) <= radius + RIM &&
      isInSector({ x: fighter.position.x - x, y: fighter.position.z - z }, aim, angle),
  )
}

const inRect = (list: Fighters, x: number, z: number, aimX: number, aimZ: number, length: number, width: number) =>
  list.filter(({ isElf, position }) => !isElf && isPosInRect(position.x, position.z, aimX, aimZ, x, z, length, width))

/** The others in the rectangle from a fighter toward an angle, which runs from +z toward +x. */
function inRectAt(list: Fighters, from: RoleInfo, degrees: number, length: number, width: number): RoleInfo[] {
  const { x, z } = from.position
  const radians = (degrees * Math.PI) / 180
  const endX = hundredth(x + length * Math.sin(radians) + RIM)
  const endZ = hundredth(z + length * Math.cos(radians) + RIM)
  return inRect(list, x, z, endX, endZ, length, width).filter(fighter => fighter !== from)
}

/** The queries of the fighter list that choose by area. Results keep the order of the list; angles are degrees. */
export class FighterAreas extends FighterPicks {
  getInCircleObjList(list: Fighters, centre: RoleInfo | null, radius: number, skipSummons = false): RoleInfo[] {
    if (!centre) return []
    return list.filter(
      fighter => !fighter.isElf && !(skipSummons && fighter.isCallMonster) && fighter.distanceTo(centre) <= radius + RIM,
    )
  }

  getInSectorObjList(list: Fighters, origin: RoleInfo, aim: RoleInfo, radius: number, angle: number): RoleInfo[] {
    return inSector(list, origin, aim.position.x - origin.position.x, aim.position.z - origin.position.z, radius, angle)
  }

  getInSectorHorizontalObjList(list: Fighters, origin: RoleInfo, radius: number, angle: number): RoleInfo[] {
    return inSector(list, origin, facingOf(origin), 0, radius, angle)
  }

  /** Unlike in the other queries, the angle comes before the radius. */
  getInSectorBehindHorizontalObjList(list: Fighters, origin: RoleInfo, angle: number, radius: number): RoleInfo[] {
    return inSector(list, origin, -facingOf(origin), 0, radius, angle)
  }

  getInRectObjList(list: Fighters, origin: RoleInfo, aim: RoleInfo, length: number, width: number): RoleInfo[] {
    return inRect(list, origin.position.x, origin.position.z, aim.position.x, aim.position.z, length, width)
  }

  /** Along x toward the side of the aim, from just behind the origin. */
  getInRectObjListByDir(list: Fighters, origin: RoleInfo, aim: RoleInfo, length: number, width: number): RoleInfo[] {
    const { x, z } = origin.position
    const direction = aim.position.x > x ? 1 : -1
    return inRect(list, x - direction * RECT_GAP, z, x + direction, z, length, width)
  }

  /** Along x as the origin faces, from just in front of it. */
  getInHorizalRectByDirObjList(list: Fighters, origin: RoleInfo, length: number, width: number): RoleInfo[] {
    const { x, z } = origin.position
    const direction = facingOf(origin)
    return inRect(list, x + direction * RECT_GAP, z, x + direction, z, length, width)
  }

  /** The main fighter, then the others in a strip that runs `length` to both sides of it. */
  getListByInsideRectByMain(list: Fighters, main: RoleInfo, angle: number, length: number, width: number): RoleInfo[] {
    const inside = [...inRectAt(list, main, angle, length, width), ...inRectAt(list, main, angle + 180, length, width)]
    return [main, ...list.filter(fighter => inside.includes(fighter))]
  }

  getTargetRectObjList(list: Fighters, centre: RoleInfo, sizeX: number, sizeZ: number): RoleInfo[] {
    const { x, z } = centre.position
    return list.filter(
      ({ isElf, position }) =>
        !isElf && Math.abs(position.x - x) <= sizeX / 2 + RIM && Math.abs(position.z - z) <= sizeZ / 2 + RIM,
    )
  }

  /** The fighters in the half of the field that lies far from the chooser's side. */
  getEnemySquareTargetList(list: Fighters, chooser: RoleInfo): RoleInfo[] {
    return chooser.isElf ? [] : list.filter(({ position }) => (chooser.isEnemy ? position.x < 0 : position.x > 0))
  }

  /** The fighter with the most others on an X through it; of several, the nearest to the chooser. */
  getMaxCountByXObj(list: Fighters, angle: number, length: number, width: number, chooser: RoleInfo): RoleInfo | null {
    const fighters = withoutElves(list)
    const arms = [angle, 180 - angle, angle + 180, 360 - angle]
    const counts = fighters.map(fighter =>
      arms.reduce((sum, arm) => sum + inRectAt(fighters, fighter, arm, length, width).length, 0),
    )
    const top = Math.max(...counts)
    return this.getNearestObjFunc(
      fighters.filter((_, i) => counts[i] === top),
      chooser,
    )
  }

  /** The centre of the circle that covers the most fighters; the first fighter's place when none covers two. */
  getMostCrowdedEnemyPoint(list: Fighters, radius: number): Point2 | null {
    const points = withoutElves(list).map(groundOf)
    let best = points[0] ?? null
    let bestCount = 1
    for (let i = 0; i < points.length; i++) {
      for (let j = i + 1; j < points.length; j++) {
        for (const centre of getCenterPoint(points[i], points[j], radius)) {
          let count = 0
          for (const { x, y } of points) if ((x - centre.x) ** 2 + (y - centre.y) ** 2 <= radius * radius + RIM) count++
          if (count <= bestCount) continue
          best = centre
          bestCount = count
        }
      }
    }
    return best
  }
}
