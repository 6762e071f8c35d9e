import { PropertyId } from '#config/properties/propertyId.table'
import { type PropertyItem, sumsOf } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import { text } from '#core/text/yuyanbaoManager'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { supremeValue } from '#features/growth/outfit/supremeBoost'
import { configHub, dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { LeaderText } from '../leaderText.table'
import { piecesOf, recipesOf } from './mountInfo'
import { growthSums, pieceProperty } from './wardrobeGrowth'

export const BASE_PROPERTIES = [PropertyId.attack, PropertyId.defence, PropertyId.hp] as const
/** In the order of the base properties to which they apply. */
export const RATE_PROPERTIES = [PropertyId.attackRate, PropertyId.defenceRate, PropertyId.hpRate] as const

const SUIT_NAMES = LeaderText.plainSuit

export const suitName = (quality: number): string => text(quality > 0 ? SUIT_NAMES + quality : LeaderText.noSuit)
export const propertyName = (id: number): string => configHub.propertyTemplateList.getInfo(id)?.getPropName() ?? ''

export const wornPieces = (type: number): ItemInfo[] => piecesOf(type).filter(piece => piece.place > 0)
export const freePieces = (type: number): ItemInfo[] => piecesOf(type).filter(piece => piece.place === 0)

export const placeLevel = (type: number, place: number): number =>
  dataHub.mountInfo.getItemInfo(type).getPlaceInfo(place)?.level ?? 0

/** How many of the pieces have at least this quality and so count for its suit. */
export const countReaching = (pieces: Iterable<ItemInfo>, quality: number): number =>
  [...pieces].filter(piece => piece.getQuality() >= quality).length

const asWorn = ({ wardrobeTemp, level }: ItemInfo) => {
  const row = wardrobeTemp!
  return { row, placeLevel: placeLevel(row.type, row.place), stars: level }
}

/** The property of a piece at the level of its place. */
export function propertyOf(piece: ItemInfo): PropertyItem {
  const { id, proValue } = pieceProperty(asWorn(piece))
  return PropertyType.createPropertyItem(id, proValue)
}

/** The three rates of the active suit; empty without one. */
export function suitRates(type: number): PropertyItem[] {
  const { curQuality } = dataHub.mountInfo.getCurMinQuality(type)
  return curQuality > 0 ? (configHub.wardrobeSuitTemplateList.getTemp(type, curQuality)?.propList ?? []) : []
}

/** For each place the best unworn piece, if it is better than the worn one. Stars are only compared for the leader's pieces. */
export function betterPieces(type: number): ItemInfo[] {
  const score = (piece: ItemInfo) => piece.getQuality() * 100 + (type === ShapeType.leader ? piece.level : 0)
  const best = new Map(wornPieces(type).map(piece => [piece.place, piece]))
  for (const piece of freePieces(type)) {
    const place = piece.wardrobeTemp?.place
    if (!place) continue
    const rival = best.get(place)
    if (!rival || score(piece) > score(rival)) best.set(place, piece)
  }
  return [...best.values()].filter(piece => piece.place === 0)
}

/** Returns a function for the total of a property of the mount or wing: pieces, suit, stars, pills, outfits and supreme boost. */
export function growthTotals(type: number): (propertyId: number) => number {
  const record = dataHub.mountInfo.getItemInfo(type)
  const sums = growthSums(type, wornPieces(type).map(asWorn), record.star, kind => record.getPillCount(kind))
  sumsOf(configHub.wardrobeHxTemplateList.getAllProp(type), sums)
  return id => supremeValue(type, sums.get(id) ?? 0)
}

/** The recipes needed to make a star item; empty if the bag has not enough items for any of them. */
export function recipesTowards(type: number, itemId: number): (readonly number[])[] {
  const recipes = recipesOf(type).filter(([source]) => source < itemId)
  return recipes.some(([source, , ratio]) => dataHub.itemInfoList.getItemCount(source) >= ratio) ? recipes : []
}
