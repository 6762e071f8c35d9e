import { PanelId } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { dataHub, managerHub } from '#hubs'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUILabel } from '#ui/kit/tuiLabel'
import { centreRow } from '#ui/widgets/centreRow'
import { LeaderText } from '../leaderText.table'
import { suitName } from '../wardrobe/wardrobeRules'

export const WARDROBE_SHEET = '31206401zhujuezhuangbeipinzhi/31206401zhujuezhuangbeipinzhi'
/** Effect id of a suit, to which its quality is added. */
export const SUIT_EFFECTS = 500077

/** Names of the shape types in texts. */
export const WEARER_NAMES: Readonly<Record<number, string>> = {
  [ShapeType.leader]: '角色',
  [ShapeType.mount]: '坐骑',
  [ShapeType.wing]: '翅膀',
}

/** The shape type as it appears in the names of the pictures. */
export const typeCode = (type: number): string => String(type).padStart(2, '0')

/** Colour and suffix of the lines that list a suit's rates. */
export const suitLineStyle = (isActive: boolean) =>
  isActive ? { color: '#86310b', suffix: '' } : { color: '#8c8c8c', suffix: '（未激活）' }

interface SuitNodes {
  core: TUIImage
  platform: TUIImage
  nameLabel: TUILabel
  suitLabel: TUILabel
}

/** Draws the active suit and returns its quality. */
export function drawSuit(type: number, { core, platform, nameLabel, suitLabel }: SuitNodes): number {
  const { curQuality, curCount, totalCount } = dataHub.mountInfo.getCurMinQuality(type)
  core.loadSheetPic(WARDROBE_SHEET, `hexin${typeCode(type)}`)
  platform.loadSheetPic(WARDROBE_SHEET, String(curQuality))
  nameLabel.setString(suitName(curQuality))
  suitLabel.setString(`(${curCount}/${totalCount})`)
  for (const label of [nameLabel, suitLabel]) label.setQuaityColor(curQuality, true, true)
  centreRow(core.getPosition().x + core.getSize().x / 2, nameLabel, suitLabel)
  return curQuality
}

export function showRules(textId: number, titleId = LeaderText.rulesTitle): void {
  managerHub.uiManager.showPanel(PanelId.playerRullerPanel, { title: text(titleId), desc: text(textId) })
}
