import { PanelId } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import { ListRow } from '#ui/kit/listRow'
import type { TUIList } from '#ui/kit/tuiList'
import { HeadItem } from '#ui/widgets/headItem'
import type { RowOf } from '#view'
import type { ValorBattlePlayerInfo } from '../valorBattleInfo'

type View = typeof import('./valorBattleMainPanel.view').default

const PREFABS = 'resources/ui/valorBattleMainPanel/valorBattleMainPanel'
const WALL = { url: 'resources/ui/outPic/xunhuantuceng.jpg', w: 720, h: 1280 }
const PODIUM = [
  [265, 24],
  [60, 74],
  [470, 74],
] as const
/** Number of slots in each row below the podium; all further rows have the last number. */
const ROWS = [3, 4, 5]
const SLOT = { w: 136, step: 140, firstRow: 320, rowStep: 150 }
const RANK_COLOURS: Readonly<Record<number, string>> = { 2: '#f19216', 3: '#b043ea' }
const SWAP_EFFECT = { id: 500021, raised: 20 }

/** The upper left corner of a rank's slot. */
export function slotPlace(rank: number): readonly [x: number, y: number] {
  if (rank <= PODIUM.length) return PODIUM[rank - 1]
  let [row, column] = [0, rank - PODIUM.length - 1]
  const slotsIn = (index: number) => ROWS[Math.min(index, ROWS.length - 1)]
  while (column >= slotsIn(row)) column -= slotsIn(row++)
  return [(WALL.w - SLOT.w) / 2 + (column - (slotsIn(row) - 1) / 2) * SLOT.step, SLOT.firstRow + row * SLOT.rowStep]
}

class ValorBattleRankItem extends ListRow<RowOf<View, 'topthreeItem'>, ValorBattlePlayerInfo> {
  static override readonly prefab: string = `${PREFABS}_rankItem.lh`
  private head!: HeadItem

  private get isOwn(): boolean {
    return this.data.userId === dataHub.selfPlayerInfo.userId
  }

  override initUI(): void {
    this.head = new HeadItem(this.ui.head)
    this.ui.head.addTouchCallBack(() => {
      if (this.isOwn) managerHub.uiManager.showPanel(PanelId.playerInfoPanel, [0])
      else managerHub.uiManager.showPanel(PanelId.personPvpInfoPanel, this.data)
    })
  }

  override resetView(): void {
    const { ui, isOwn } = this
    const { rank, nick, headId, headFrame, sex } = this.data
    const { valorBattleInfo: valor } = dataHub
    const duan = valor.getCurDuanTemp()
    ui.rankLabel.setString(rank)
    if (RANK_COLOURS[rank]) ui.rankLabel.setColor(RANK_COLOURS[rank])
    ui.nameLabel.setClippedString(nick)
    ui.nameLabel.setColor(isOwn ? '#34e083' : '#ffffff')
    ui.selfImg.setVisible(isOwn)
    ui.selfTag.setVisible(isOwn)
    this.head.setHeadInfo(headId, headFrame, sex)
    ui.upImg.setVisible(!!duan?.isUpRank(rank))
    ui.downImg.setVisible(!!duan?.isDownRank(rank, valor.getPlayerRankCount()))
    this.findChild('largeRing')?.setVisible(rank > 99)
  }
}

class PodiumItem extends ValorBattleRankItem {
  static override readonly prefab = `${PREFABS}_topthreeItem.lh`
}

/** The player's group on the wall of a tower. A slot is created when it first comes near the visible part. */
export class ValorLadder {
  private readonly slots = new Map<number, ValorBattleRankItem>()
  private tiles = 0

  constructor(private readonly list: TUIList) {
    list.getITopNode().setName('slots')
    list.component!.on('scroll', this.addNearSlots, this)
  }

  draw(): void {
    const { valorBattleInfo: valor } = dataHub
    const size = valor.getPlayerRankCount()
    for (const [rank, slot] of this.slots) {
      slot.setVisible(rank <= size)
      if (rank <= size) slot.setData(valor.getRankInfo(rank)!)
    }
    const height = Math.max(slotPlace(size || 1)[1] + SLOT.rowStep + 30, this.list.getViewportHeight())
    while (this.tiles * WALL.h < height) this.addTile()
    this.list.setContentViewSize(WALL.w, height)
    this.addNearSlots()
  }

  private addNearSlots(): void {
    const { valorBattleInfo: valor } = dataHub
    const top = this.list.component!.scrollY - 2 * SLOT.rowStep
    const bottom = this.list.component!.scrollY + this.list.getViewportHeight() + SLOT.rowStep
    for (let rank = 1; rank <= valor.getPlayerRankCount(); rank++) {
      const [, y] = slotPlace(rank)
      if (y > top && y < bottom && !this.slots.has(rank)) this.addSlot(rank, valor.getRankInfo(rank)!)
    }
  }

  private addSlot(rank: number, player: ValorBattlePlayerInfo): void {
    const slot = rank <= PODIUM.length ? new PodiumItem(player) : new ValorBattleRankItem(player)
    slot.setName(`rank${rank}`)
    slot.setPosition(...slotPlace(rank))
    this.list.getITopNode().addNode(slot)
    this.slots.set(rank, slot)
  }

  private addTile(): void {
    const tile = managerHub.tCreator.createImage()
    this.list.getItemNode().addNode(tile)
    tile.setSize(WALL.w, WALL.h)
    tile.setPosition(0, this.tiles++ * WALL.h)
    tile.loadOutPic(WALL.url)
  }

  scrollTo(rank: number): void {
    this.list.component!.scrollTo(0, slotPlace(rank || 1)[1] - this.list.getViewportHeight() * 0.6)
  }

  flash(rank: number): void {
    const slot = this.slots.get(rank)
    if (slot?.getIsShow()) slot.spawnEffect(SWAP_EFFECT.id, slot.getSize().x / 2, slot.getSize().y / 2 - SWAP_EFFECT.raised)
  }
}
