import { PayType } from '#config/items/itemId.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { fitDialogToList } from '#ui/kit/resizeDialog'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUIList } from '#ui/kit/tuiList'
import type { TUINode } from '#ui/kit/tuiNode'
import { HeadItem } from '#ui/widgets/headItem'
import { goldPicture } from '#ui/widgets/textPictures'
import { LaddersText } from '../laddersText.table'

const MEDALS = 3
const MOST_LOG_HEIGHT = 880

/** Shows a special medal for the first three ranks. The picture is in the sheet of the node's view. */
export function drawRankMedal(medal: TUIImage, rank: number): void {
  medal.setSkin(medal.getSkin().replace(/paiming\d/, `paiming${Math.min(rank, MEDALS + 1)}`))
}

/** A tier of the valor ladder or of the island war. */
interface Duan {
  getIconPath(): string
  /** A name in the duan's colour, by default its own. */
  inColor(name?: string): string
}

/** Draws a duan's badge with its name, or with `name`. */
export function drawDuanBadge(picture: TUIImage, label: TUILabel, duan: Duan | null, name?: string): void {
  if (!duan) return
  picture.loadOutPic(duan.getIconPath())
  label.setString(duan.inColor(name || undefined))
}

/** Shows a single rank on its medal, or a range of ranks without a medal. */
export function drawRankRange(
  ui: { paiming4: TUIImage; rankLabel: TUILabel; rangeLabel: TUILabel },
  min: number,
  max: number,
): void {
  const isOneRank = min === max
  drawRankMedal(ui.paiming4, min)
  ui.paiming4.setVisible(isOneRank)
  ui.rankLabel.setString(isOneRank ? min : '')
  ui.rangeLabel.setString(isOneRank ? '' : `${min}-${max}`)
}

/** Shows the result in a `logRow` and returns its avatar, which the caller fills. */
export function drawLogHead(ui: Record<'shengliwenzi' | 'shibaiwenzi' | 'head', TUINode>, isWin: boolean): HeadItem {
  ui.shengliwenzi.setVisible(isWin)
  ui.shibaiwenzi.setVisible(!isWin)
  return new HeadItem(ui.head)
}

/** Fits the height of the dialog to the rows of its log, or shows a notice if there are none. */
export function fitLog(ui: { bg: TUINode; listView: TUIList; emptyLayer: TUINode }, rows: number): void {
  ui.emptyLayer.setVisible(rows === 0)
  if (rows > 0) fitDialogToList(ui.bg, ui.listView, MOST_LOG_HEIGHT)
}

/** Asks before gold is spent. */
export function confirmGoldPrice(question: () => string, price: () => number, buy: () => void): void {
  managerHub.tipsManager.askPrice(question, () => {
    if (dataHub.selfPlayerInfo.moneyInfo.checkMoneyEnough(PayType.Gold, price(), true)) buy()
  })
}

/** Asks whether to buy one ticket. */
export function askToBuyOne(itemId: number, price: () => number, buy: () => void): void {
  const name = configHub.itemtemplateList.getTemp(itemId)?.name
  confirmGoldPrice(() => text(LaddersText.buyTicketsQuestion, goldPicture(32) + price(), `${name}X1`), price, buy)
}
