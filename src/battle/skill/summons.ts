import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import { clamp } from '#core/math/geometry'
import type { RoleInfo } from '../fighter/roleInfo'
import { exactShare, WHOLE } from '../shares'

export const Placement = { fixedPoint: 1, onTarget: 2, behind: 3, inFront: 4 } as const
export type Placement = (typeof Placement)[keyof typeof Placement]

/** A role's property row with a first number below this gives a property; any other gives a share of the summoner's. */
const FIRST_DERIVED_ROW = 100

/** `count` summons for each target; then the side keeps the newest `most` of the role. Lengths are in hundredths. */
export interface SummonOrder {
  readonly role: number
  readonly count: number
  readonly most: number
  /** Milliseconds; 0 has no end. */
  readonly life?: number
  readonly offset?: number
  readonly placement: Placement
  readonly depth?: number
}

/** Where a summon appears; `y` is the depth. Offset and depth are in scene units. */
export function placeSummon(summoner: RoleInfo, target: RoleInfo, placement: Placement, offset: number, depth: number) {
  let { x, z } = target.position
  if (placement === Placement.fixedPoint) {
    x = summoner.isEnemy ? offset : -offset
    z = depth
  } else if (placement !== Placement.onTarget) {
    const facing = target.scale.x > 0 ? 1 : -1
    x += Math.abs(offset) * (placement === Placement.inFront ? facing : -facing)
    z += summoner.sceneInfo.jitter()
  }
  return { x: clamp(x, S.SCENE_MIN_X, S.SCENE_MAX_X), y: clamp(z, S.SCENE_MAX_Z, S.SCENE_MIN_Z) }
}

/** The properties of a summon by the rows of its role. A property that the summoner lacks counts as 0. */
export function deriveProperties(summoner: RoleInfo, rows: readonly (readonly number[])[]): PropertyItem[] {
  const base = summoner.getPropertys()
  let list: PropertyItem[] = []
  for (const [id, value, ratio] of rows) {
    if (id < FIRST_DERIVED_ROW) list.push(PropertyType.createPropertyItem(id, value))
    else if (id === PropertyType.inheritProperty) {
      list = PropertyType.addPropertysList(list, PropertyType.getPercentList(base.getBaseTotalList(), ratio / WHOLE))
    } else list.push(PropertyType.createPropertyItem(id, exactShare(base.getBasePropertyById(value)?.proValue ?? 0, ratio)))
  }
  return list
}
