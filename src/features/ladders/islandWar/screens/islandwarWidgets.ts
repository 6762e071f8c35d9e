import { PayType } from '#config/items/itemId.table'
import { UIConst } from '#config/panels/uiConst'
import { platform } from '#core/platform'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { addItem } from '#ui/cells/showItem'
import type { TUIButton } from '#ui/kit/tuiButton'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUINode } from '#ui/kit/tuiNode'
import { MoneyItem } from '#ui/widgets/moneyItem'
import { goldPicture, ticketPicture } from '#ui/widgets/textPictures'
import { LaddersText } from '../../laddersText.table'
import { confirmGoldPrice } from '../../widgets/ladderWidgets'
import type { IslandWarAwardTemplateInfo } from '../islandWarAwardTemplateList'
import type { IslandwarPlayerInfo } from '../islandwarPlayerInfo'
import { islandBaseData, ticketPrice } from '../islandwarRules'

const StandingIcon = { score: 'islandwarclow', rank: 'islandwarrank' } as const
export const CLAIM_GLOW = { effect: 500001, centre: 42 }
export const AWARD_STEP = 94
const AWARD_SCALE = 0.6
const FIRST_PLAYER_ID = 1_000_000_000
const [FIGHT_GUARD_MS, REFRESH_GUARD_MS] = [1000, 500]

export const secondsOfStage = (): number => (dataHub.islandwarInfo.currentEndTime ?? 0) - now()

export const drawStandingIcon = (picture: TUIImage, kind: keyof typeof StandingIcon): void =>
  picture.loadSheetPic(UIConst.MoneyIconSheet, StandingIcon[kind])

/** The cells of a duan or season award, side by side. A tap shows the item's tip. */
export const addAwardCells = (place: TUINode, award: IslandWarAwardTemplateInfo): ItemGrid[] =>
  configHub.awardTemplateList
    .getPropsByStr(award.awardListStr, '|')
    .map((item, i) => addItem(place, item, AWARD_SCALE, AWARD_STEP * i))

export function lookAtPlayer({ userId, serverId }: IslandwarPlayerInfo): void {
  if (userId < FIRST_PLAYER_ID) managerHub.tipsManager.showFloatDesc(SharedText.rivalHidden)
  else managerHub.commonMessageSender.sendLookPlayerInfo(userId, serverId)
}

// Tickets

const ticketCount = () => dataHub.itemInfoList.getItemCount(islandBaseData().ticketId)

function askForTicket(): void {
  const ticket = ticketPicture(islandBaseData().ticketId, 36)
  const question = () => text(LaddersText.buyTicketQuestion, goldPicture(), ticketPrice(), ticket)
  confirmGoldPrice(question, ticketPrice, () => managerHub.islandwarMessageSender.sendBuyTicket(1))
}

export function addTicketBar(place: TUINode): void {
  const { ticketId, mostTickets } = islandBaseData()
  const bar = new MoneyItem(place)
  bar.setInfo(ticketId)
  bar.setAddBtnCallBack(() => {
    if (ticketCount() >= mostTickets) managerHub.tipsManager.showFloatDesc(SharedText.purchaseLimit)
    else if (ticketPrice() < 0) managerHub.tipsManager.showFloatDesc(LaddersText.noPurchasesToday)
    else askForTicket()
  })
}

export const drawFreeTickets = (label: TUILabel): void =>
  label.setStringById(LaddersText.freeTries, dataHub.islandwarInfo.freeTicketTimes)

// Requests

/** Runs `send` unless it was already run within the last `ms` milliseconds. */
function guarded<Args extends unknown[]>(ms: number, send: (...args: Args) => void): (...args: Args) => void {
  let freeAt = 0
  return (...args) => {
    if (platform.frame.now < freeAt) return
    freeAt = platform.frame.now + ms
    send(...args)
  }
}

/** Creates the tap handler for one fight button. */
export function fightHandler(opponent: () => IslandwarPlayerInfo | undefined): () => void {
  const send = guarded(FIGHT_GUARD_MS, ({ userId, rank }: IslandwarPlayerInfo) =>
    managerHub.islandwarMessageSender.sendFight(userId, rank),
  )
  return () => {
    const { isFighting, freeTicketTimes } = dataHub.islandwarInfo
    const enemy = opponent()
    if (!isFighting) managerHub.tipsManager.showFloatDesc(LaddersText.notFightTime)
    else if (freeTicketTimes <= 0 && ticketCount() <= 0) {
      if (ticketPrice() >= 0) askForTicket()
      managerHub.tipsManager.showFloatDesc(
        SharedText.itemLacking,
        configHub.itemtemplateList.getTemp(islandBaseData().ticketId)?.name,
      )
    } else if (enemy) send(enemy)
  }
}

/** The button shows a ticket when the free fights are used up. */
export function drawFightButton(button: TUIButton, ticketWidth: number, ticketHeight: number): void {
  const isFree = dataHub.islandwarInfo.freeTicketTimes > 0
  button.setRich(true)
  button.setString(
    text(LaddersText.challengeFor, isFree ? '' : ticketPicture(islandBaseData().ticketId, ticketWidth, ticketHeight)),
  )
}

/** Creates the tap handler for one refresh button. */
export function refreshHandler(): () => void {
  const send = guarded(REFRESH_GUARD_MS, () => managerHub.islandwarMessageSender.sendRefresh())
  return () => {
    const isFree = dataHub.islandwarInfo.freeRefreshTimes > 0
    if (isFree || dataHub.selfPlayerInfo.moneyInfo.checkMoneyEnough(PayType.Gold, islandBaseData().refreshPrice, true)) send()
  }
}

export function drawRefreshButton(button: TUIButton): void {
  const isFree = dataHub.islandwarInfo.freeRefreshTimes > 0
  button.setRich(true)
  button.setHue(isFree ? 'blue' : 'yellow')
  button.setString(isFree ? text(LaddersText.freeRefresh) : `${goldPicture()} X${islandBaseData().refreshPrice}`)
}
