import type { ItemTemplateInfo } from '#config/items/itemTemplateList'
import type { PropertyItem } from '#config/properties/propertyItem'
import { StarMode } from '#ui/cells/itemGrid'
import { showItem } from '#ui/cells/showItem'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUINode } from '#ui/kit/tuiNode'
import type { StarPatternItemInfo } from './starPatternItemInfo'

const GLOW = { quality: 8, effect: 500074 }

const glows = new WeakMap<TUIImage, EffectObj2D | null>()

/** Shows the sign of a pattern. The best patterns also glow around `centre`, if it is given. */
export function drawSign(image: TUIImage, item: ItemTemplateInfo | null | undefined, centre?: number, scale = 1): void {
  const before = glows.get(image)
  if (before && !before.destroyed) before.dispose()
  glows.delete(image)
  image.setVisible(!!item)
  if (!item) return
  image.loadSheetPic(item.sheet_pic, item.pic)
  if (centre && item.quality >= GLOW.quality) glows.set(image, image.spawnEffect(GLOW.effect, centre, centre, scale))
}

/** `outlined` adds an outline for dark or coloured backgrounds. */
export function drawName(label: TUILabel, pattern: StarPatternItemInfo, outlined = false): void {
  label.setString(pattern.getItemInfo().getItemName())
  label.setQuaityColor(pattern.getTemp(1)?.quality ?? 0, outlined, outlined)
}

export function drawKind(image: TUIImage, pattern: StarPatternItemInfo): void {
  image.loadSheetPic('starPatterns/starPatterns', `XCTHJMlxtb0${pattern.getStarPropType() ?? 1}`)
}

/** An item cell of the pattern's piece. */
export function showPattern(place: TUINode, pattern: StarPatternItemInfo, stars = pattern.starLevel) {
  const cell = showItem(place, pattern.getItemInfo())
  cell.setStar(stars, StarMode.tiers)
  return cell
}

export function drawProperty(line: { nameLabel: TUILabel; valueLabel: TUILabel }, property: PropertyItem, sign = '+'): void {
  line.nameLabel.setString(property.getName())
  line.valueLabel.setString(sign + property.getValueStr())
}
