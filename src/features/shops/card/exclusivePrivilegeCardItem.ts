/*
 * Draws one privilege card with its awards, its button and, for the perpetual card, a limited
 * discount. resetView fills in the awards of the day and ends in updatePrice, which picks the
 * product, draws the button and starts or stops the clock and the bobbing badge. When the clock
 * runs out it calls updatePrice again without the discount, so the price changes while the panel
 * is open.
 */
import { easeOut } from '#core/math/geometry'
import { now } from '#core/time/systemDateInfo'
import type { PrivilegeCardTemplateInfo } from '#features/activities/welfare/privilegeCardTemplateList'
import { productAt } from '#features/payments/pack/packProduct'
import { drawPackButton } from '#features/payments/pack/packRow'
import { RechargeFamily as R } from '#features/payments/recharge/rechargeFamily.table'
import type { RechargeTemplateInfo } from '#features/payments/recharge/rechargeTemplateList'
import { configHub, dataHub } from '#hubs'
import { showItem } from '#ui/cells/showItem'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { rowsIn } from '#ui/kit/listRow'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { cardButton, tapCard } from './cardOffer'

type View = typeof import('./exclusivePrivilegePanel.view').default

/** Payment families of the card types 1 to 3. */
const FAMILIES = [R.Type_Perpetual_Card, R.Type_Monthly_Card, R.Type_weekly_Card]
const BADGE_EFFECT = 510011
/** Positions of up to three daily awards. Two awards are centred. */
const DAILY = { x: 136, step: 84 }
/** Milliseconds of half a cycle and of its start; `reach` is the movement to each side in pixels. */
const BOB = { half: 600, start: 300, reach: 5 }

/** The perpetual, month or week card. */
export class ExclusivePrivilegeCardItem extends rowsIn<View>('exclusivePrivilegePanel').cardItem<PrivilegeCardTemplateInfo> {
  /** The product whose price the button shows. */
  private product: RechargeTemplateInfo | undefined
  private glow: EffectObj2D | null = null
  private bobTime = BOB.start
  private countDown!: CountDownUtil
  private badgeY!: number

  override initUI(): void {
    const { ui } = this
    this.countDown = countDownOn(ui['discount/timeLabel'], TimeFormat.clock)
    // Read once, before bob moves the badge; a later reading could take a displaced height for the
    // resting one.
    this.badgeY = ui['discount/badge'].getPosition().y
    // Card and product are read at the tap, because resetView and updatePrice replace them later.
    ui.btn.addTouchCallBack(() => tapCard(this.data.type, this.product))
  }

  override resetView(): void {
    const { ui, data: card } = this
    const cards = configHub.privilegeCardTemplateList
    const isPerpetual = card.type === cards.CardType_Perpetual
    // Stays undefined for a card that the player has no record of. The perpetual card uses day 0
    // even with a record.
    const day = isPerpetual ? 0 : dataHub.wonderActivityInfo.getPrivilegeDataByType(card.type)?.openDay
    const daily = cards.getListByOpenDay(card.dailyAward, day)
    for (const [i, place] of [ui.daily1, ui.daily2, ui.daily3].entries()) {
      place.setVisible(i < daily.length)
      // Three awards stand at 136, 220 and 304. Two stand at 136 + 0.5 * 84 = 178 and at 262,
      // around the same middle of 220.
      place.setPosition(DAILY.x + (daily.length === 2 ? i + 0.5 : i) * DAILY.step)
      if (daily[i]) showItem(place, daily[i])
    }
    ui.payList.setItems(card.getShowPayAward(day))
    // The pictures count from 0: card type 1 loads ZSTQitemBg0.png.
    ui.bg.loadOutPic(`resources/ui/outPic/ZSTQitemBg${card.type - 1}.png`)
    ui.perpetualLabel.setVisible(isPerpetual)
    ui.descLabel.setString(card.desc.join('<br/>'))
    this.updatePrice(isPerpetual && dataHub.wonderActivityInfo.isShowPrivilegeIcon())
  }

  private updatePrice(isDiscounted: boolean): void {
    const { ui } = this
    // Card types start at 1 and the array at 0, so type 2 takes FAMILIES[1], the monthly family.
    // Within the perpetual family, position 1 is the discounted product and 0 the regular one.
    this.product = productAt(FAMILIES[this.data.type - 1], isDiscounted ? 1 : 0)
    drawPackButton(ui, cardButton(this.data.type, this.product))
    ui.discount.setVisible(isDiscounted)
    this.glow?.setVisible(isDiscounted)
    // Undoes all that a discount has started, both when the clock runs out and when the row is
    // drawn again without one.
    if (!isDiscounted) {
      this.countDown.hide()
      this.stopTick(this.bob)
      // The badge may have stopped in the middle of a swing.
      ui['discount/badge'].setPosition(null, this.badgeY)
      return
    }
    // Created at the first discount and afterwards only shown or hidden, so repeated calls don't
    // pile up effects.
    this.glow ??= ui['discount/badge'].spawnEffect(BADGE_EFFECT, 42, 42, 1.3)
    this.startTick(this.bob)
    const secondsLeft = dataHub.wonderActivityInfo.privilegeDiscountEndTime - now()
    this.countDown.start(secondsLeft, null, () => this.updatePrice(false), null, this)
  }

  private bob(elapsed: number): void {
    const { half, reach } = BOB
    // The remainder keeps the time within one cycle of 1200 ms: 1190 + 30 becomes 20.
    this.bobTime = (this.bobTime + elapsed) % (2 * half)
    const from = this.bobTime < half ? -reach : reach
    // The first half moves from -5 to 5, the second back. At a bobTime of 900 the badge is on its
    // way from 5 to -5, with 900 % 600 = 300 of 600 ms gone.
    this.ui['discount/badge'].component!.y = this.badgeY + easeOut(from, -from, this.bobTime % half, half)
  }
}
