import { Sex } from '#config/heroes/sex'
import { managerHub } from '#hubs'
import { FigureSlot } from '#scene/models/figureSlot'
import type { UIModel } from '#scene/models/uiModel'
import type { Layout, MadeBy, PartOf, rankPodium, rankRow } from '#view'
import type { TUINode } from '../kit/tuiNode'
import { HeadItem } from '../widgets/headItem'
import { WornTitle } from '../widgets/wornTitle'

/** Who holds a place of a leaderboard. If that is the player without a place, there is no `rank`. */
interface RankedPlayer {
  rank?: number
  userId?: number
  serverId?: number
  nick?: string
  headId?: number
  headFrame?: number
  sex?: number
  chenghaoId: number
  fashionId?: number
  wingId?: number
}

/** In place of the index, for the row of the player or the player's club. */
export const OWN_INDEX = 999
const NO_NAME = '玩家名字'
/** The figure of a player who wears no outfit. */
export const plainFigure = (sex?: number): number => (sex === Sex.male ? 3001 : 3002)
const FIGURE_SCALE = { first: 0.5, other: 0.46 }
/** At full size wings cover the next place. */
const WING_SCALE = 0.58

type Place = Layout<'titlePos:box' | 'nameLabel:label' | 'rankLabel:label'>
type OnPodium = PartOf<MadeBy<typeof rankPodium<[]>>, 'renList/ren1'>
type InRow = MadeBy<typeof rankRow<[]>>

/** Place number, name and title in the nodes of `rankPodium` or `rankRow`. All that it makes ends with `place`. */
abstract class RankPlace {
  protected player: RankedPlayer | null = null
  private readonly title: WornTitle

  constructor(private readonly place: TUINode<Place>) {
    this.title = new WornTitle(place.ui.titlePos)
  }

  /** Without a player the name reads `vacant`. */
  show(player: RankedPlayer | null, vacant = ''): void {
    const { ui } = this.place
    this.player = player
    ui.nameLabel.setClippedString(player ? player.nick || NO_NAME : vacant)
    if (player?.rank) ui.rankLabel.setString(player.rank)
    this.title.show(player?.chenghaoId)
  }

  protected askForProfile(): void {
    const { userId, serverId = 0 } = this.player ?? {}
    if (userId) managerHub.commonMessageSender.sendLookPlayerInfo(userId, serverId)
  }
}

/** One of the first three places, with the player's figure. */
export class PodiumPlace extends RankPlace {
  private readonly figure: FigureSlot
  private wingId = 0

  /** `effectId` is the figure of a 3D effect that plays at the player's feet. */
  constructor(
    private readonly node: TUINode<OnPodium>,
    place: number,
    offset: readonly [x: number, y: number] = [70, 20],
    effectId = 0,
  ) {
    super(node)
    const onLoaded = (model: UIModel) => {
      const effect = effectId > 0 ? managerHub.effectManager.create(effectId) : null
      if (!effect) return
      model.addEffect(effect)
      effect.play()
    }
    this.figure = new FigureSlot({ scale: place === 1 ? FIGURE_SCALE.first : FIGURE_SCALE.other, offset, greet: true, onLoaded })
    node.ui.modelPos.addTouchCallBack(this.askForProfile, this)
  }

  override show(player: RankedPlayer | null, vacant?: string): void {
    super.show(player, vacant)
    this.node.ui.emptyImg.setVisible(!player)
    if (player) this.showFigure(player)
    else this.figure.dispose()
  }

  private showFigure({ fashionId = 0, wingId = 0, sex }: RankedPlayer): void {
    const figureId = fashionId > 0 ? fashionId : plainFigure(sex)
    if (figureId === this.figure.figureId && wingId === this.wingId) return
    this.wingId = wingId
    this.figure.show(this.node.ui.modelPos, figureId, { wing: wingId, wingScale: WING_SCALE })
  }
}

/** The player of a list row, or of the player's own row below the list. */
export class RankRowPlayer extends RankPlace {
  private readonly head: HeadItem

  constructor(
    private readonly node: TUINode<InRow>,
    private readonly isOwn: boolean,
  ) {
    super(node)
    this.head = new HeadItem(node.ui.headPos)
    if (isOwn) node.ui.bg.setCommonSkin('card_gold')
    else this.head.addTouchCallBack(this.askForProfile, this)
  }

  override show(player: RankedPlayer | null, vacant?: string): void {
    super.show(player, vacant)
    const { ui } = this.node
    const isUnranked = this.isOwn && !player?.rank
    for (const node of [ui.wsbd, ui.noRankLbl]) node.setVisible(isUnranked)
    for (const node of [ui.rankBg, ui.rankLabel]) node.setVisible(!isUnranked)
    if (this.isOwn) this.head.setSelfHead()
    else this.head.setHeadInfo(player?.headId ?? 0, player?.headFrame ?? 0, player?.sex ?? Sex.male)
  }
}
