/*
 * Draws the level-up buttons of heroes and the leader from a `LevelOffer` and carries out a tap on
 * them. `drawOffer` sets caption and colour through `drawOfferCaption`, then the price, and last
 * decides which nodes are visible. A tap computes a fresh offer and hands it to `take`, which
 * opens the stage preview, shows a refusal or sends the level-up. The kind of the offer steers
 * both drawing and tapping.
 */
import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { TUIButton } from '#ui/kit/tuiButton'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUILabel } from '#ui/kit/tuiLabel'
import { centreRow } from '#ui/widgets/centreRow'
import type { Layout } from '#view'
import { heroOffer, type LevelOffer, leaderOffer, Raise, raisedIdOf } from '../growth/levelOffer'
import { HeroesText } from '../heroesText.table'

/** Used instead of a hero's id. */
export const LEADER = 0
/**
 * Price colours: `text` when the player has enough money, `short` when he has not.
 */
const OnButton = { text: '#fffef2', short: '#ff8f80' }

/** Shows a price with its icon, centred around `middle`. */
export function drawPrice(
  icon: TUIImage,
  label: TUILabel,
  middle: number,
  payType: number,
  price: number,
  colors: typeof OnButton = OnButton,
): void {
  icon.loadSheetPic(UIConst.MoneyIconSheet, UIConst.getMoneyIconPathByPaytype(payType))
  label.setString(shortNumber(price))
  label.setColor(dataHub.selfPlayerInfo.moneyInfo.checkMoneyEnough(payType, price) ? colors.text : colors.short)
  // Comes last, because the width of the label depends on the price just written.
  centreRow(middle, icon, label)
}

/** Makes a green button grey. Its caption stays white, with a grey outline. */
export function setButtonGray(button: TUIButton, label: TUILabel, flag: boolean): void {
  button.setGray(flag)
  label.setOutLine(flag ? '#4c4c4c' : '#2b5322')
}

/** Shown in place of caption and price. */
const AWAKENING_TEXTS: Partial<Record<LevelOffer['kind'], number>> = {
  awakening: HeroesText.riseAfterAwakening,
  lastAwakening: SharedText.starsAtTop,
}

/**
 * Asks for the caption alone, so `drawOfferCaption` also accepts a button that has price nodes.
 */
type Captioned = Layout<'btnLabel:label'>
type Priced = Layout<'btnLabel:label' | 'moneyIcon:img' | 'priceLabel:label'>

/** Sets caption and colour of a level-up button whose price is shown elsewhere. */
export function drawOfferCaption(button: TUIButton<Captioned>, { kind, levels, isAffordable }: LevelOffer): void {
  const label = button.ui.btnLabel
  if (levels > 0) label.setStringById(SharedText.raiseLevels, levels)
  else label.setStringById(SharedText.riseStage)
  // For a level or a stage the colour follows the money. Of the other kinds `awakening` alone
  // stays green, so a `lastStage` offer is grey even when `isAffordable` is true.
  setButtonGray(button, label, kind === 'level' || kind === 'stage' ? !isAffordable : kind !== 'awakening')
}

/** Fills a view's `offerButton`. Its optional "maxLabel" or `juexingLabel` may replace caption and price. */
export function drawOffer(button: TUIButton<Priced>, offer: LevelOffer, juexingLabel?: TUILabel): void {
  const { btnLabel, moneyIcon: icon, priceLabel: price } = button.ui
  const maxLabel = button.findChild('maxLabel')
  // Without a "maxLabel" in the view, a `lastStage` offer keeps its caption and price visible,
  // since nothing could replace them.
  const isMax = offer.kind === 'lastStage' && maxLabel !== null
  const awakeningText = AWAKENING_TEXTS[offer.kind]
  drawOfferCaption(button, offer)
  drawPrice(icon, price, button.getSize().x / 2, offer.payType, offer.price)
  // The nodes were filled above even if they are hidden here. Visibility is set on each call, so a
  // button can go from one kind of offer to another.
  for (const node of [icon, price, btnLabel]) node.setVisible(!isMax && !awakeningText)
  maxLabel?.setVisible(isMax)
  juexingLabel?.setVisible(awakeningText !== undefined)
  if (awakeningText) juexingLabel?.setStringById(awakeningText)
}

/**
 * A stage opens its preview without a money check here. Kinds other than `stage` and `level` end
 * in the floating text `refusalId`. A level is sent only if the money check passes.
 */
function take({ kind, levels, payType, price }: LevelOffer, id: number, refusalId: number, send: (levels: number) => void): void {
  if (kind === 'stage') managerHub.uiManager.showPanel(PanelId.heroUpStagePreview, id)
  else if (kind !== 'level') managerHub.tipsManager.showFloatDesc(refusalId)
  else if (dataHub.selfPlayerInfo.moneyInfo.checkMoneyEnough(payType, price, true)) send(levels)
}

/** Called when the player taps a hero's level-up button. */
export function takeHeroOffer(hero: HeroItemInfo): void {
  take(heroOffer(hero), hero.templateId, SharedText.leaderLevelLimits, levels => {
    // A falsy id sends nothing, although `take` has already accepted the offer.
    const heroId = raisedIdOf(hero)
    if (heroId) managerHub.commonMessageSender.sendHeroLevelUp(heroId, Raise.level, levels)
  })
}

export function takeLeaderOffer(): void {
  // `LEADER` takes the place of the hero's id, so a stage offer opens the preview with 0.
  take(leaderOffer(), LEADER, HeroesText.leaderAtTop, levels =>
    managerHub.commonMessageSender.sendPlayerLevelUp(Raise.level, levels),
  )
}
