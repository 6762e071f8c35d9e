import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import type { TUINode } from '#ui/kit/tuiNode'
import { OWN_INDEX, PodiumPlace, RankRowPlayer } from '#ui/rank/rankPlaces'
import type { PartOf, RowOf } from '#view'
import { ClubIconView } from '../../club/clubIconView'
import { CLUBS, GATES } from '../messages'
import { LIKES } from '../rankInfo'
import { RankItemInfo } from '../rankItemInfo'

type View = typeof import('./rankTabView.view').default
type PodiumNode = TUINode<PartOf<View, 'renList/ren1'>>
type Nodes = PodiumNode['ui'] | TUINode<RowOf<View, 'rankItem'>>['ui']

const LAST_LIKED_PLACE = 10
const FIRST_PLACE_EFFECT = 500003
const FIGURE_OFFSET = [70, 35] as const

/** The name of the value by which a ranking is sorted. */
export const valueName = (rankType: number): string => (rankType === GATES ? '关卡' : rankType === CLUBS ? '总战力' : '战力')

/** The common parts of podium places and rows: value, like button, and a club's flag and members. */
class RankValues {
  private line: RankItemInfo | null = null
  private readonly icon = new ClubIconView()

  constructor(
    private readonly ui: Nodes,
    private readonly rankType: number,
    private readonly isOwn = false,
  ) {
    this.icon.setIcon(ui['club/emblem'], ui['club/flag'])
    ui.likeBtn.addTouchCallBack(this.like, this)
  }

  show(line: RankItemInfo | null, caption = ''): void {
    const { ui, rankType } = this
    const isClub = rankType === CLUBS
    this.line = line
    ui.club.setVisible(isClub && line !== null)
    ui.likeBtn.setVisible(!isClub && !!line?.rank && line.rank <= LAST_LIKED_PLACE)
    ui.valueLabel.setString(line ? caption + shortNumber(line.value ?? this.ownValue()) : '')
    if (!line) return
    if (isClub) this.drawClub(line)
    else {
      ui.likeBtn.setGray(this.isOwn || !dataHub.rankInfo.checkCanLike(rankType, line.userId!))
      ui['likeBtn/likesLabel'].setString(line.likes)
    }
  }

  private ownValue(): number {
    const { currentGateId, fight } = dataHub.selfPlayerInfo
    return this.rankType === GATES ? currentGateId : fight
  }

  private drawClub({ icon = 0, headFrame = 0, clubCount = 0, level = 0 }: RankItemInfo): void {
    this.icon.setIconData(Math.max(icon, 1), Math.max(headFrame, 1))
    this.ui['club/countLabel'].setString(`${clubCount}/${configHub.guildTemplatelist.getItem(level)?.totalAmount ?? 0}`)
  }

  private like(): void {
    const userId = this.line?.userId
    if (this.isOwn || userId === undefined) return
    if (dataHub.rankInfo.checkCanLike(this.rankType, userId)) managerHub.rankMessageSender.sendRankLike(this.rankType, userId)
    else managerHub.tipsManager.showFloatTip(`每日最多可点赞${LIKES}次`)
  }
}

/** One of the first three places: a player's figure or a club's flag. */
export class RankTopItem {
  private readonly ui: PodiumNode['ui']
  private readonly values: RankValues
  private readonly player: PodiumPlace | null

  constructor(
    node: PodiumNode,
    place: number,
    private readonly rankType: number,
  ) {
    this.ui = node.ui
    this.values = new RankValues(this.ui, rankType)
    this.player = rankType === CLUBS ? null : new PodiumPlace(node, place, FIGURE_OFFSET, place === 1 ? FIRST_PLACE_EFFECT : 0)
    this.ui['club/shine'].setVisible(place === 1)
  }

  setData(line: RankItemInfo | null): void {
    const vacant = text(SharedText.vacant)
    this.values.show(line, `${valueName(this.rankType)}:`)
    if (this.player) this.player.show(line, vacant)
    else {
      this.ui.nameLabel.setClippedString(line?.nick ?? vacant)
      this.ui.emptyImg.setVisible(line === null)
    }
  }
}

/** A place from the fourth on. With `OWN_INDEX`, the row of the player or the player's club. */
export class RankItem extends rowsIn<View>('rankTabView').rankItem<{ rankType: number; line: RankItemInfo | null }> {
  private player!: RankRowPlayer
  private values!: RankValues

  override initUI(): void {
    const isOwn = this.index === OWN_INDEX
    this.player = new RankRowPlayer(this, isOwn)
    this.values = new RankValues(this.ui, this.data.rankType, isOwn)
  }

  override resetView(): void {
    this.updateView()
  }

  updateView(): void {
    if (!this.component) return
    const { ui } = this
    const { rankType, line } = this.data
    const isClub = rankType === CLUBS && line !== null
    ui.headPos.setVisible(!isClub)
    ui.nameLabel.setVisible(!isClub)
    this.values.show(line)
    if (isClub) {
      this.player.show({ rank: line.rank, chenghaoId: 0 })
      ui['club/nameLabel'].setClippedString(line.nick ?? '')
    } else if (line) this.player.show(line)
    else this.drawUnrankedClub()
  }

  /** Shows the player instead of the club, as long as the server has not sent the club. */
  private drawUnrankedClub(): void {
    const self = new RankItemInfo()
    self.updateBySelf()
    this.player.show(self)
    this.ui.valueLabel.setString('0')
  }

  setSelfData(): void {
    const { rankType } = this.data
    this.setData({ rankType, line: dataHub.rankInfo.getSelfRankInfo(rankType) })
  }
}
