import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { drawRankMedal } from '#features/ladders/widgets/ladderWidgets'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { HeadItem } from '#ui/widgets/headItem'
import type { RankItemInfo } from '../rankItemInfo'
import type { Race } from './races.table'

type View = typeof import('./kaifuTabView.view').default

export interface RacePlace {
  race: Race
  /** The player who holds the place, or the number of an empty place. */
  holder: RankItemInfo | number
  isOwn?: boolean
}

const UNRANKED_PLACE = 101
/** Empty places up to this one show the score that they need. */
const LAST_MEDAL = 3
const NAME_Y = { withScore: 28, alone: 50 }
const WAN = 10_000

/** One place of a race with its awards. */
export class KaifuRankItem extends rowsIn<View>('kaifuTabView').item<RacePlace> {
  private head!: HeadItem

  /** The player's own row. */
  static ownPlace(race: Race): RacePlace {
    return { race, holder: dataHub.rankInfo.getSelfRankInfo(race.rankType)!, isOwn: true }
  }

  override initUI(): void {
    this.head = new HeadItem(this.ui.headPos)
    this.head.addTouchCallBack(this.askForProfile, this)
    if (this.data.isOwn) this.ui.bg.setCommonSkin('card_gold')
  }

  override resetView(): void {
    const { holder } = this.data
    this.ui.vacantImg.setVisible(typeof holder === 'number')
    if (typeof holder === 'number') this.drawEmptyPlace(holder)
    else this.drawPlayer(holder)
  }

  private drawPlayer({ rank, nick = '', value, headId = 0, headFrame = 0, sex = 1 }: RankItemInfo): void {
    const [, , scoreText] = this.data.race.texts
    this.head.setHeadInfo(headId, headFrame, sex)
    this.drawPlace(rank || UNRANKED_PLACE, nick, value === undefined ? '' : text(scoreText, shortNumber(value)))
    if (!rank) this.ui.rankLabel.setString('100+')
  }

  private drawEmptyPlace(place: number): void {
    const { awardType, texts } = this.data.race
    const [, , , leastText] = texts
    const least = configHub.rankAwardTemplateList.getTempByRank(awardType, place)?.valueLimit ?? 0
    this.head.setHeadInfo(0, 0, 1)
    this.drawPlace(
      place,
      text(SharedText.vacant),
      place <= LAST_MEDAL ? text(leastText, least >= WAN ? `${least / WAN}万` : least) : '',
    )
  }

  private drawPlace(place: number, name: string, score: string): void {
    const { ui } = this
    const row = configHub.rankAwardTemplateList.getTempByRank(this.data.race.awardType, place, dataHub.serverOpenDay)
    drawRankMedal(ui.paiming4, place)
    ui.rankLabel.setString(place)
    ui.nameLabel.setClippedString(name)
    ui.nameLabel.setPosition(null, score ? NAME_Y.withScore : NAME_Y.alone)
    ui.scoreLabel.setString(score)
    ui.awardList.setItems(row?.awardList ?? [], { align: 'right' })
  }

  private askForProfile(): void {
    const { holder, isOwn } = this.data
    if (!isOwn && typeof holder !== 'number') managerHub.commonMessageSender.sendLookPlayerInfo(holder.userId!, holder.serverId!)
  }
}
