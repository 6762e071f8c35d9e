/*
 * Draws one equipment place: its piece, or a silhouette if it is empty, with stars and the level
 * of the place. The piece and the level arrive through separate setters in any order, because the
 * level belongs to the place and not to the piece. resetView draws everything from the kept
 * fields, and showPlace wraps the cell for dialogs that leave the level out.
 */
import { ItemStateType } from '#config/items/itemStateType'
import type { ItemInfo } from '#state/itemInfo'
import { rowsIn } from '#ui/kit/listRow'
import type { TUINode } from '#ui/kit/tuiNode'
import { typeCode, WARDROBE_SHEET } from './wardrobeDrawing'

type View = typeof import('../main/leaderEquipTabView.view').default

const STARS = [0, 1, 2, 3, 4] as const
const ARRIVAL = { effect: 500025, x: 65, y: 66 }

/** One equipment place of the leader, the mount or the wing. */
export class LeaderEquipItemView extends rowsIn<View>('leaderEquipTabView').equipItemView<ItemInfo | null> {
  private level = 0
  private showsLevel = true
  /**
   * Tells the first setData from later ones. The cell starts with null, so without this flag each
   * piece would seem newly arrived when the page opens.
   */
  private hadData = false

  constructor(
    private readonly type: number,
    readonly place: number,
  ) {
    super(null)
  }

  override setData(piece: ItemInfo | null | undefined, animate = false): void {
    // Has to run before super.setData replaces the old piece. Filling an empty place counts as an
    // arrival too, since null has no id that could match; emptying a place plays nothing.
    if (animate && this.hadData && piece && piece.id !== this.data?.id) this.spawnEffect(ARRIVAL.effect, ARRIVAL.x, ARRIVAL.y)
    this.hadData = true
    super.setData(piece ?? null)
  }

  getInfo(): ItemInfo | null {
    return this.data
  }

  setLevel(level: number): void {
    this.level = level
    // The level is kept in any case; while there is no component to draw on, it waits for
    // resetView.
    if (this.component) this.drawLevel()
  }

  setShowLevel(flag: boolean): void {
    this.showsLevel = flag
    if (this.component) this.drawLevel()
  }

  override resetView(): void {
    const { ui, data: piece } = this
    const hasStars = !!piece && ItemStateType.isLeaderEquip(piece.getCategoryId())
    ui.bg.loadSheetPic(WARDROBE_SHEET, `t${piece?.getQuality() ?? 0}`)
    if (piece?.template) ui.icon.loadSheetPic(piece.template.sheet_pic, piece.template.pic)
    else ui.icon.loadSheetPic(WARDROBE_SHEET, `jianying${typeCode(this.type)}${this.place}`)
    ui.xingBg.setVisible(hasStars)
    for (const i of STARS) {
      ui[`star${i}`].setVisible(hasStars)
      // The piece's own level fills the stars from the left: level 3 lights stars 0 to 2 and
      // leaves 3 and 4 empty.
      if (hasStars) ui[`star${i}`].setCommonSkin(i < piece.level ? 'xingxing04' : 'xingxingkong1')
    }
    this.drawLevel()
  }

  private drawLevel(): void {
    // An empty place hides its level but keeps the number for the next piece.
    this.ui.levelLabel.setVisible(this.showsLevel && this.data !== null)
    this.ui.levelLabel.setString(`Lv.${this.level}`)
  }
}

/** Shows an equipment place without its level in a holder of a dialog. */
export function showPlace(holder: TUINode, type: number, place: number, piece?: ItemInfo): LeaderEquipItemView {
  const cell = new LeaderEquipItemView(type, place)
  cell.setShowLevel(false)
  cell.setData(piece)
  holder.addNode(cell)
  return cell
}
