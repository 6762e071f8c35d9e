import { PanelId } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import { ListRow } from '#ui/kit/listRow'
import { NearNodes } from '#ui/kit/nearNodes'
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

/** The player's group on the wall of a tower. */
export class ValorLadder {
  private readonly slots: NearNodes<ValorBattleRankItem>
  private tiles = 0

  constructor(private readonly list: TUIList) {
    list.getITopNode().setName('slots')
    this.slots = new NearNodes(
      list,
      index => slotPlace(index + 1),
      index => {
        const player = dataHub.valorBattleInfo.getRankInfo(index + 1)!
        const slot = index < PODIUM.length ? new PodiumItem(player) : new ValorBattleRankItem(player)
        slot.setName(`rank${index + 1}`)
        return slot
      },
    )
  }

  draw(): void {
    const { valorBattleInfo: valor } = dataHub
    const size = valor.getPlayerRankCount()
    for (const [index, slot] of this.slots.all) if (index < size) slot.setData(valor.getRankInfo(index + 1)!)
    const height = Math.max(slotPlace(size || 1)[1] + SLOT.rowStep + 30, this.list.getViewportHeight())
    while (this.tiles * WALL.h < height) this.addTile()
    this.list.setContentViewSize(WALL.w, height)
    this.slots.setCount(size)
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
    const slot = this.slots.all.get(rank - 1)
    if (slot?.getIsShow()) slot.spawnEffect(SWAP_EFFECT.id, slot.getSize().x / 2, slot.getSize().y / 2 - SWAP_EFFECT.raised)
  }
}
