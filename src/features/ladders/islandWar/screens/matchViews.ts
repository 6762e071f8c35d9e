import { playFigure } from '#features/activities/pages/decorations'
import { configHub, dataHub, managerHub } from '#hubs'
import { ListRow } from '#ui/kit/listRow'
import type { TUINode } from '#ui/kit/tuiNode'
import type { Layout, RowOf } from '#view'
import { LaddersText } from '../../laddersText.table'
import type { IslandwarPlayerInfo } from '../islandwarPlayerInfo'
import { IslandwarFourStageItem, IslandwarTwoStageItem, MAIN_SHEET } from './opponentCards'

type View = typeof import('./islandwarMainPanel.view').default

const GUIDE = { figureId: 6041, x: 222, y: 1090 }

/** The content in the middle of the main screen. It is built once, then shown and hidden. */
export abstract class MatchView<V extends Layout = Layout> extends ListRow<V, null> {
  constructor() {
    super(null)
  }

  /** Draws the war's present data. */
  updateView(): void {
    if (this.component) this.resetView()
  }
}

/** The match by score: the island of the player's tier. */
export class IslandwarOneStageTab extends MatchView<RowOf<View, 'oneStageTab'>> {
  static override readonly prefab = `${MAIN_SHEET}_oneStageTab.lh`

  override initUI(): void {
    playFigure(this.ui.figurePos, GUIDE.figureId, 'idle', GUIDE)
  }

  override resetView(): void {
    const { ui } = this
    const { myDuanLevel = 1, myScore = 0, curPlayerCount = 0 } = dataHub.islandwarInfo
    const [duan, nextDuan] = [myDuanLevel, myDuanLevel + 1].map(level => configHub.islandWarDuanLevelTemplateList.getTemp(level))
    if (!duan) return
    ui.tierImg.setSkin(`${MAIN_SHEET}/lingkong${duan.level_flag}.png`)
    ui.duanLabel.setStringById(LaddersText.islandOf, duan.duanName.slice(0, 2))
    ui.playerLabel.setStringById(LaddersText.islandPlayers, curPlayerCount)
    ui.scoreLayer.setVisible(!!nextDuan)
    if (nextDuan) ui['scoreLayer/scoreLabel'].setStringById(LaddersText.scoreToRise, nextDuan.duanMinScore - myScore)
  }
}

/** Three players as figures. The figures are removed while the view is hidden. */
abstract class FigureView<V extends Layout> extends MatchView<V> {
  protected abstract readonly isTop: boolean
  private cards: IslandwarTwoStageItem[] = []

  protected abstract places(): TUINode[]
  protected abstract playerAt(index: number): IslandwarPlayerInfo | undefined

  override initUI(): void {
    this.cards = this.places().map(place => {
      const card = new IslandwarTwoStageItem({ isTop: this.isTop })
      card.setName('card')
      place.addNode(card)
      return card
    })
  }

  override resetView(): void {
    const isHidden = this.getIsShow() === false
    for (const [i, card] of this.cards.entries())
      card.setData({ isTop: this.isTop, player: isHidden ? undefined : this.playerAt(i) })
  }

  override hide(): void {
    super.hide()
    this.updateView()
  }
}

/** The match by rank: three opponents to choose from. */
export class IslandwarTwoStageTab extends FigureView<RowOf<View, 'twoStageTab'>> {
  static override readonly prefab = `${MAIN_SHEET}_twoStageTab.lh`
  protected readonly isTop = false

  protected places(): TUINode[] {
    return [this.ui.item1, this.ui.item0, this.ui.item2]
  }

  protected playerAt(index: number): IslandwarPlayerInfo | undefined {
    return dataHub.islandwarInfo.xingyaoEnemyList?.[index]
  }
}

/** The first three players of the ladder. */
export class IslandwarFourStageTab extends FigureView<RowOf<View, 'fourStageTab'>> {
  static override readonly prefab = `${MAIN_SHEET}_fourStageTab.lh`
  protected readonly isTop = true

  protected places(): TUINode[] {
    return [this.ui.pos0, this.ui.pos2, this.ui.pos3]
  }

  protected playerAt(index: number): IslandwarPlayerInfo | undefined {
    return dataHub.islandwarInfo.kingEnemyList.get(index + 1)
  }
}

export const FIRST_MAP_RANK = 4
const CARDS = 47
const CARDS_PER_FRAME = 5
const TREE = { url: 'resources/ui/outPic/islandwarTree.png', x: 18, w: 684, h: 1368 }
/** Positions of the cards. They repeat after every two pictures of the tree. */
const CARD_X = [315, 50, 333, 99, 165, 334, 77, 345, 125]
const CARD_Y = [145, 420, 706, 992, 1313, 1640, 1926, 2211, 2505]
const cardY = (index: number) => 2 * TREE.h * Math.floor(index / CARD_Y.length) + CARD_Y[index % CARD_Y.length]
const MAP_HEIGHT = cardY(CARDS - 1) + 170 + 300
const ABOVE_MIDDLE = 100

/** The ranks after the first three, along a tree. */
export class IslandwarThreeStageTab extends MatchView<RowOf<View, 'threeStageTab'>> {
  static override readonly prefab = `${MAIN_SHEET}_threeStageTab.lh`
  private readonly cards: IslandwarFourStageItem[] = []

  /** Index of the player's card. A player without a rank gets the last card; for the first three it is negative. */
  private get ownIndex(): number {
    const { myRank } = dataHub.islandwarInfo
    return Math.min(myRank ? myRank - FIRST_MAP_RANK : CARDS, CARDS - 1)
  }

  override initUI(): void {
    const { content } = this.ui
    content.getITopNode().setName('cards')
    content.setContentViewSize(content.getViewportWidth(), MAP_HEIGHT)
    for (let y = 0; y < MAP_HEIGHT; y += TREE.h) {
      const piece = managerHub.tCreator.createImage()
      content.getItemNode().addNode(piece)
      piece.setSize(TREE.w, TREE.h)
      piece.setPosition(TREE.x, y)
      piece.loadOutPic(TREE.url)
    }
    this.startTick(this.addCards)
  }

  override resetView(): void {
    for (const card of this.cards) card.setData(card.data)
    if (this.ownIndex < this.cards.length && !managerHub.uiManager.isRenewing) this.scrollToOwnCard()
  }

  private addCards(): void {
    const end = Math.min(this.cards.length + CARDS_PER_FRAME, CARDS)
    for (let index = this.cards.length; index < end; index++) {
      const card = new IslandwarFourStageItem(index + FIRST_MAP_RANK)
      card.setName(`rank${card.data}`)
      card.setPosition(CARD_X[index % CARD_X.length], cardY(index))
      this.ui.content.getITopNode().addNode(card)
      this.cards.push(card)
      if (index === this.ownIndex) this.scrollToOwnCard()
    }
    if (end === CARDS) this.stopTick(this.addCards)
  }

  private scrollToOwnCard(): void {
    this.ui.content.component!.scrollTo(0, cardY(Math.max(this.ownIndex, 0)) - this.getSize().y / 2 + ABOVE_MIDDLE)
  }
}
