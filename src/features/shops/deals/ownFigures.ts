import { Sex } from '#config/heroes/sex'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { configHub, dataHub } from '#hubs'

/** The figure of a mount or a wing without stars. */
function firstLook(shapeType: number): number {
  const shapeId = configHub.wardrobeStarTemplateList.getTempInfoByTypeStar(shapeType, 0)?.wardrobeTempId ?? 0
  return configHub.roleShapeTemplateList.getTemp(shapeId)?.getShowFigureId(Sex.male) ?? 0
}

/** The player's figures that offers show. If the player has none of a kind, the first figure of that kind is shown. */
export const ownFigure = {
  mount: (): number => dataHub.selfPlayerInfo.mountFigureId || firstLook(ShapeType.mount),
  wing: (): number => dataHub.selfPlayerInfo.roleWingFigureId || firstLook(ShapeType.wing),
  elf: (): number => dataHub.elfInfo.getHightLevelFigureId(),
}
