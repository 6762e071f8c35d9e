import { OnPaper } from '#config/panels/paperColors.table'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { LastingEffect } from '#features/heroes/widgets/lastingEffect'
import { configHub, dataHub, managerHub } from '#hubs'
import type { TUIButton } from '#ui/kit/tuiButton'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TreasureTemplateInfo as Piece, TreasureSuitTemplateInfo } from './treasureTemplateLists'

// Shared by the screens of the collection.

export const SUIT_PLACES = [1, 2, 3] as const
export const AT_MAXIMUM = '已满级'
const COVERED_COLOR = '#7c4a21'
const BEST_QUALITY = 5

export const levelOf = (piece: Piece): number => dataHub.collectionInfo.getLevelById(piece.id)
export const nameOf = (piece: Piece): string => piece.itemTempInfo?.name ?? ''

/** The piece's property at a level, as text. */
export function valueAt(piece: Piece, level: number): string {
  const fight = configHub.treasureUpTemplateList.getTemp(piece.quality, level)?.fight ?? 0
  return shortNumber(fight / (piece.propertyTempInfo?.score || 1))
}

export const rateLines = (suit: TreasureSuitTemplateInfo): string[] =>
  suit.ratePropItemInfoList.map(property => `${property.getName()}+${property.getValueStr()}`)

export const curtainOf = (quality: number): string => managerHub.pathManager.getOutPic(`collectionPanel-lianziquanlity${quality}`)

/** The glow on the first large picture of a complete suit. */
export const suitGlow = (quality: number) => new LastingEffect(quality === BEST_QUALITY ? 500097 : 500096, 125, 150)

export function drawPiece(image: TUIImage, { itemTempInfo: item }: Piece): void {
  if (item) image.loadSheetPic(item.sheet_pic, item.pic)
}

/** `place` counts from 1. */
export function drawLargePiece(image: TUIImage, { quality, suitId }: Piece, place: number): void {
  const sheet = dataHub.collectionInfo.getSheetPic(quality)
  if (sheet) image.loadSheetPic(sheet, `${String(suitId).padStart(2, '0')}_${place}`)
}

/** Draws the cost of the next level and the upgrade button. */
export function drawCost(piece: Piece, icon: TUIImage, label: TUILabel, button: TUIButton): void {
  const cost = dataHub.collectionInfo.getCost(piece)
  drawPiece(icon, piece)
  icon.setVisible(cost !== null)
  label.setString(cost ? `${cost.owned}/${cost.needed}` : '')
  label.setColor(cost?.isCovered ? COVERED_COLOR : OnPaper.short)
  button.setString(levelOf(piece) === 0 ? '激活' : cost ? '升级' : AT_MAXIMUM)
  button.setGray(cost === null)
}

/** Requests the next level, or tells the player why it is not possible. Returns whether the request was sent. */
export function raisePiece(piece: Piece): boolean {
  const { tipsManager, commonMessageSender } = managerHub
  const cost = dataHub.collectionInfo.getCost(piece)
  if (!cost) tipsManager.showFloatDesc(SharedText.atTop)
  else if (!cost.isCovered) tipsManager.showFloatTip(`${nameOf(piece)}不足`)
  else commonMessageSender.sendCollectionUpLevel(piece.id)
  return cost?.isCovered ?? false
}
