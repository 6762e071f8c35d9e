import { EventType } from '#config/eventType.table'
import { ItemId } from '#config/items/itemId.table'
import { UIConst } from '#config/panels/uiConst'
import { shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { ClubIconView } from '#features/social/club/clubIconView'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import type { Nodes } from '#ui/kit/components'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUINode } from '#ui/kit/tuiNode'
import { goldPicture } from '#ui/widgets/textPictures'
import type { farmFilter, farmPurse, Layout, MadeBy } from '#view'
import { LaddersText } from '../../laddersText.table'
import { confirmGoldPrice } from '../../widgets/ladderWidgets'
import type { FarmClubInfo } from '../farmInfos'
import { hourlyOutput, LOWEST_QUALITY } from '../farmRules'
import type { FarmTemplateInfo } from '../farmTemplateList'

// Draws the nodes that are defined in `content/view/kit/farms.ts`.

export const PLACE_NUMBERS = [1, 2, 3, 4, 5] as const

/** The tabs of the qualities. */
export const QUALITY_TABS = [1, 2, 3, 4] as const
export type QualityTab = (typeof QUALITY_TABS)[number]
export const qualityOfTab = (tab: QualityTab): number => tab - 1 + LOWEST_QUALITY
export const tabOfQuality = (quality: number) => (quality - LOWEST_QUALITY + 1) as QualityTab

export function drawFarmPicture(image: TUIImage, quality: number): void {
  image.loadOutPic(`resources/ui/outPic/huayuanjianzhu${quality - LOWEST_QUALITY}.png`)
}

export function drawFarmName(label: TUILabel, quality: number): void {
  label.setOutLine(UIConst.getStyleByQuality(quality, true)?.[1])
  label.setString(dataHub.farmInfo.getFarmNameByQuality(quality))
}

export function drawOutput(ui: Record<'scoreLabel' | 'coinLabel', TUILabel>, farm: FarmTemplateInfo, bonus = 0): void {
  const { score, coin } = hourlyOutput(farm, bonus)
  ui.scoreLabel.setString(shortNumber(score) + text(LaddersText.anHour))
  ui.coinLabel.setString(shortNumber(coin) + text(LaddersText.anHour))
}

type Flag = TUINode<Layout<'huizhang:img' | 'tubiao:img'>>

/** Draws a club's flag, or hides it without a club. */
export function drawClubFlag(flag: Flag, club: FarmClubInfo | null): void {
  flag.setVisible(club !== null)
  if (!club) return
  const view = new ClubIconView()
  view.setIcon(flag.ui.huizhang, flag.ui.tubiao)
  view.setIconData(club.iconBiaoZi || 1, club.iconBg || 1)
}

/** Draws name and flag of the club that holds a farm, and returns the club. */
export function drawHolder(ui: { clubLabel: TUILabel; clubFlag: Flag }, farmId: number): FarmClubInfo | null {
  const { farmInfo } = dataHub
  const club = farmInfo.getClubInfoById(farmInfo.getFarm(farmId).getOccupyClubInfo()[0])
  ui.clubLabel.setClippedString(club?.clubName ?? text(LaddersText.noClubOnFarm))
  drawClubFlag(ui.clubFlag, club)
  return club
}

/** Centres `mark` on `button`, which has the same parent. */
export function markButton(mark: TUINode, button: TUINode): void {
  mark.setPosition(button.getPosition().x + (button.getSize().x - mark.getSize().x) / 2, null)
}

export function addItemTip(icon: TUINode, itemId: number): void {
  icon.addTouchCallBack(() => managerHub.tipsManager.showItemTip(ItemInfo.of(itemId, 1)))
}

export function offerEnergy(): void {
  const { farmInfo } = dataHub
  const price = () => farmInfo.getEnegyBuyPrice()
  const question = () => text(LaddersText.buyTicketsQuestion, goldPicture(32) + price(), text(LaddersText.oneEnergy))
  const buy = () => managerHub.farmMessageSender.sendBuyEnegy()
  if (farmInfo.isMaxEnegy()) managerHub.tipsManager.showFloatDesc(LaddersText.energyFull)
  else confirmGoldPrice(question, price, buy)
}

type Purses = MadeBy<typeof farmPurse<'energy'>> | MadeBy<typeof farmPurse<'score'>>
type Filters = MadeBy<typeof farmFilter<'clubFilter'>> | MadeBy<typeof farmFilter<'emptyFilter'>>

/** Keeps the "energy" and "score" displays of a panel up to date. */
export function connectPurses(panel: TUINode & { ui: Nodes<Purses> }): void {
  const { ui } = panel
  const { farmInfo } = dataHub
  const draw = () => {
    const most = configHub.conditionTemplateList.getFarmEnegyMaxLimit()
    ui['energy/label'].setString(`${farmInfo.enegy}/${most}`)
    ui['score/label'].setString(shortNumber(farmInfo.gotScore))
  }
  addItemTip(ui['energy/icon'], ItemId.FARM_ENEGY_ID)
  addItemTip(ui['score/icon'], ItemId.FARM_SCORE_ID)
  ui['energy/addBtn'].addTouchCallBack(() => farmInfo.checkCanOpenPanel() && offerEnergy())
  panel.listen(farmInfo, [EventType.Farm_Enegy_Update, EventType.Farm_Main_Info], draw)
  draw()
}

type FilterFlag = `select${'SameClub' | 'EmptyFarm'}${'' | 2}`

/** The check boxes "clubFilter" and "emptyFilter" of a panel. Each sets a flag of `FarmInfo`. */
export class FarmFilters {
  constructor(
    private readonly ui: Nodes<Filters>,
    private readonly clubFlag: FilterFlag,
    private readonly emptyFlag: FilterFlag,
    private readonly changed: () => void,
  ) {
    this.connect('clubFilter', LaddersText.withOwnClub, () =>
      dataHub.clubInfo.hasClub() ? this.toggle(clubFlag) : managerHub.tipsManager.showFloatDesc(LaddersText.noClub),
    )
    this.connect('emptyFilter', LaddersText.withFreePlace, () => this.toggle(emptyFlag))
  }

  private connect(name: 'clubFilter' | 'emptyFilter', textId: number, tapped: () => void): void {
    this.ui[`${name}/label`].setStringById(textId)
    this.ui[name].addTouchCallBack(tapped)
  }

  private toggle(flag: FilterFlag): void {
    dataHub.farmInfo[flag] = !dataHub.farmInfo[flag]
    this.changed()
  }

  /** Draws the ticks and returns the farms that pass the filters. Quality 0 = all. */
  apply(quality: number): FarmTemplateInfo[] {
    const { farmInfo } = dataHub
    // Without a club the filter is ignored, since the player could not switch it off.
    const ofOwnClub = farmInfo[this.clubFlag] && dataHub.clubInfo.hasClub()
    const withFreePlace = farmInfo[this.emptyFlag]
    this.ui['clubFilter/gou'].setVisible(ofOwnClub)
    this.ui['emptyFilter/gou'].setVisible(withFreePlace)
    return farmInfo.getFarmShowListByParams(quality, ofOwnClub, withFreePlace)
  }
}
