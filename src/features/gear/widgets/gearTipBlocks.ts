import { ItemStateType } from '#config/items/itemStateType'
import { UIConst } from '#config/panels/uiConst'
import type { PropertyItem } from '#config/properties/propertyItem'
import { text } from '#core/text/yuyanbaoManager'
import { showHeroCell } from '#features/heroes/widgets/heroCell'
import { managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import type { TUIButton } from '#ui/kit/tuiButton'
import type { TUINode } from '#ui/kit/tuiNode'
import type { Layout } from '#view'

// Tips made of stacked blocks: a `growingTip` with a `tipHeader`, `tipHeading`s and `tipLines`. The view grows with them.

const VALUE_COLOR = '#3f9a22'
/** Colour of properties that have no effect at present. */
export const INACTIVE_COLOR = '#857b72'
/** The highest quality with a background for gems, soul stones and star patterns. */
export const BEST_STONE_GROUND = 7

export const propertyLine = (property: PropertyItem): string => `${property.getName()}：+${property.getValueStr()}`

/** One property a line, as rich text. */
export const propertyLines = (properties: readonly PropertyItem[]): string =>
  properties
    .map(property => `${property.getName()}：${UIConst.getColorString(`+${property.getValueStr()}`, VALUE_COLOR)}`)
    .join('\n')

interface TipHead {
  name: string
  quality: number
  kind: string
  level: string
  /** The quality whose background is shown, if it is not `quality`. */
  ground?: number
}

type Ground = Layout<'qualityBg:img'>
type Head = Layout<'qualityBg:img' | 'name:label' | 'typeLabel:label' | 'level:label'>
type ItemHead = Layout<Head['entries'] | 'cell:box' | 'equipRole:box' | 'equipRole/cell:box'>

/** Fills the texts and the background of a `tipHeader`. */
export function drawTipHead(layer: TUINode<Head>, { name, quality, kind, level, ground = quality }: TipHead): void {
  const { ui } = layer
  ui.name.setString(name)
  ui.name.setQuaityColor(quality, true, true)
  ui.typeLabel.setString(kind)
  ui.level.setString(level)
  drawTipGround(layer, ground)
}

export function drawTipGround({ ui }: TUINode<Ground>, quality: number): void {
  ui.qualityBg.loadOutPic(managerHub.pathManager.getOutPic(`qualityTipsBg${quality}`))
}

/** Fills a whole `tipHeader` for an item and the hero who wears it. */
export function drawItemTipHead(
  layer: TUINode<ItemHead>,
  item: ItemInfo,
  kindTextId: number,
  wearer: HeroItemInfo | null = null,
): void {
  const quality = item.getQuality()
  const isStone = ItemStateType.isGem(item.getCategoryId()) || ItemStateType.isElfEquipSoul(item.getCategoryId())
  const ground = isStone ? Math.min(quality, BEST_STONE_GROUND) : quality
  drawTipHead(layer, { name: item.getItemName(), quality, kind: text(kindTextId), level: item.getQualityName(), ground })
  const cell = showItem(layer.ui.cell, item)
  cell.setTouchEnable(false)
  cell.noShowHero()
  cell.setHero(null)
  layer.ui.equipRole.setVisible(wearer !== null)
  if (wearer) showHeroCell(layer.ui['equipRole/cell'], wearer, head => head.showFaceOnly())
}

export interface TipAction {
  /** Counted from 1: the button is "btn1" and so on. */
  button: number
  textId: number
  run(): void
  dot?: boolean
  /** There is nothing more to do: the button is grey, and `run` says why. */
  isOver?: boolean
}

const BUTTON_GAP = 12

/** Shows these buttons of a layer in centred rows and hides the others. The layer gets their height, or is hidden without any. */
export function showTipButtons(layer: TUINode, rows: readonly (readonly TipAction[])[]): void {
  const buttons: TUIButton[] = []
  for (let next = layer.findChild('btn1', 'Button'); next; next = layer.findChild(`btn${buttons.length + 1}`, 'Button'))
    buttons.push(next)
  for (const button of buttons) button.hide()
  let top = 0
  for (const actions of rows) {
    const shown = actions.map(({ button }) => buttons[button - 1])
    let left = (layer.getSize().x - shown.reduce((sum, button) => sum + button.getSize().x + BUTTON_GAP, -BUTTON_GAP)) / 2
    for (const [i, button] of shown.entries()) {
      button.show()
      button.setString(text(actions[i].textId))
      button.addTouchCallBack(actions[i].run)
      button.setReddot(!!actions[i].dot)
      button.setGray(!!actions[i].isOver)
      button.setPosition(left, top)
      left += button.getSize().x + BUTTON_GAP
    }
    if (shown.length > 0) top += shown[0].getSize().y + BUTTON_GAP
  }
  layer.setVisible(top > 0)
  layer.setSize(null, Math.max(top - BUTTON_GAP, 0))
}
