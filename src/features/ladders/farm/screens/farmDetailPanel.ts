import { EventType } from '#config/eventType.table'
import { ItemId } from '#config/items/itemId.table'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { LaddersText } from '../../laddersText.table'
import { clubBonus, isOwnClub } from '../farmRules'
import { FarmDetailItemView } from './farmDetailItemView'
import { addItemTip, connectPurses, drawFarmPicture, drawHolder, drawOutput, PLACE_NUMBERS } from './farmWidgets'

type View = typeof import('./farmDetailPanel.view').default
type Params = PanelParams['farmDetailPanel']

/** One farm with the club that holds it and its five places. */
export class FarmDetailPanel extends BasePanel<View, Params> {
  private readonly places: FarmDetailItemView[] = []

  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
    connectPurses(this)
    addItemTip(this.ui.scoreIcon, ItemId.FARM_SCORE_ID)
    addItemTip(this.ui.coinIcon, ItemId.FARM_COIN_ID)
  }

  override initEvent(): void {
    this.listen(dataHub.farmInfo, EventType.Farm_Data_Update, this.drawFarm)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    this.drawFarm()
  }

  private drawFarm(): void {
    if (!this.params) return
    const { ui } = this
    const { farmInfo } = dataHub
    const [farm] = this.params
    const [clubId, members] = farmInfo.getFarm(farm.id).getOccupyClubInfo()
    ui.titleLabel.setString(farmInfo.getFarmNameByQuality(farm.quality, false))
    drawFarmPicture(ui.farmImg, farm.quality)
    drawHolder(ui, farm.id)
    drawOutput(ui, farm, isOwnClub(clubId) ? clubBonus(members) : 0)
    ui.countLabel.setString(clubId ? text(LaddersText.clubMembersLabel) + members : text(LaddersText.bonusFromThreeMembers))
    ui.rateLabel.setString(clubId ? `${text(LaddersText.outputBonus)}${clubBonus(members)}%` : '')
    this.drawPlaces(farm.id)
  }

  private drawPlaces(farmId: number): void {
    const { playerList } = dataHub.farmInfo.getFarm(farmId)
    for (const [i, number] of PLACE_NUMBERS.entries()) {
      const place = { farmId, occupant: playerList[i] ?? null }
      if (this.places[i]) this.places[i].setData(place)
      else {
        this.places[i] = new FarmDetailItemView(place)
        this.ui[`place${number}`].addNode(this.places[i])
      }
    }
  }
}
