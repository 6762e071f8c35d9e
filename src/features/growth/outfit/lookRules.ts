import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import { STARS_A_STAGE } from '#features/leader/wardrobe/mountItemInfo'
import { configHub, dataHub } from '#hubs'
import type { RoleShapeTemplateInfo as Look } from './roleShapeTemplateList'
import { ShapeType } from './shapeType.table'
import { supremeProperties } from './supremeBoost'

/** Outfits and bullets belong to the leader; wings and mounts have screens of their own. */
export const isLeaderLook = (type: number): boolean => type === ShapeType.shape || type === ShapeType.bullet

/** Looks that are unlocked by a stage of the leader, mount or wing and have no stars. */
export const isStageLook = (look: Look): boolean => configHub.wardrobeStarTemplateList.getHasByID(look.id) || look.quality === 0

export const maxStarOf = (look: Look): number => configHub.wardrobeHxTemplateList.getMaxStarByquality(look.type, look.quality)

export const isBelowMaxStar = (look: Look): boolean => dataHub.roleShapeInfo.getStarNum(look.id) < maxStarOf(look)

/** The stage that is still needed to unlock a stage look, else 0. */
export function missingStage(look: Look): number {
  const stage = Math.floor((configHub.wardrobeStarTemplateList.getMinStarById(look.id) ?? 0) / STARS_A_STAGE) + 1
  return isLeaderLook(look.type) || dataHub.mountInfo.getStageByType(look.type) >= stage ? 0 : stage
}

/** The first look that can gain a star now, else the worn one, else the first. */
export function defaultLook(type: number, looks: readonly Look[]): Look | undefined {
  const wornId = dataHub.roleShapeInfo.getCurWearId(type)
  const ready = looks.find(look => look.quality && isBelowMaxStar(look) && look.isSatisfyUpdateStar())
  return ready ?? looks.find(look => look.id === wornId) ?? looks[0]
}

export interface PropertyLine {
  value: PropertyItem
  /** The increase from the next star; undefined before the first star and at the maximum. */
  gain?: PropertyItem
}

/** The fixed properties of a look and its rates other than 0, with the boost for its type. Without stars, those of star 1. */
export function propertyLines(look: Look): { fixed: PropertyLine[]; rates: PropertyLine[] } {
  const { wardrobeHxTemplateList: table } = configHub
  const stars = dataHub.roleShapeInfo.getStarNum(look.id)
  const linesOf = (at: (star: number) => PropertyItem[]) => {
    const now = at(Math.max(stars, 1))
    const steps = stars > 0 && isBelowMaxStar(look) ? PropertyType.addPropertysList(at(stars + 1), now, true) : []
    const gains = supremeProperties(look.type, steps)
    return supremeProperties(look.type, now).map((value, i): PropertyLine => ({ value, gain: gains[i] }))
  }
  return {
    fixed: linesOf(star => table.getFixPorByTypeStar(look.id, star)),
    rates: linesOf(star => table.getRatePropByTypeStar(look.id, star)).filter(({ value }) => value.proValue !== 0),
  }
}

/** The summed properties of the looks of a tab and of the related tab. All use the boost of the tab's own type. */
export function tabTotals(type: number): PropertyItem[] {
  const kinds = isLeaderLook(type) ? [ShapeType.shape, ShapeType.bullet] : [ShapeType.wing, ShapeType.mount]
  const totals = kinds.flatMap(kind => configHub.wardrobeHxTemplateList.getAllProp(kind))
  return supremeProperties(type, totals)
}
