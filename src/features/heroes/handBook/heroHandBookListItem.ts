/*
 * Draws one hero's card in the book and claims its score. resetView gathers the claimed and
 * highest stars, the lock and the owned hero into one State, and the draw methods work from that,
 * so they agree within a redraw. Book events run resetView again, which is how a claim becomes
 * visible after the server has answered. claim only sends the request and starts the effects.
 */
import { EventType as E } from '#config/eventType.table'
import type { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import type { Node2D } from '#engine'
import type { TweenRun } from '#engine/tweens'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { rowsIn } from '#ui/kit/listRow'
import { partnerOf } from '../growth/heroRules'
import { HeroesText } from '../heroesText.table'
import { STARS_PER_TIER, starsIn } from '../widgets/fiveStars'
import { LastingEffect } from '../widgets/lastingEffect'
import { entryOf, HERO_BOOK, NOT_CLAIMED } from './bookRules'

type View = typeof import('./heroHandBookPanel.view').default

/**
 * Exported so that the panel and its cards redraw on the same events.
 */
export const BOOK_EVENTS = [E.HandBookInfo_Update, E.HandBookAwardGet_Update, E.HandBookInfo_Get]
const PICTURES = 'resources/ui/heroHandBookPanel/heroHandBookPanel'
const UPPER_FRAMES = '10110999haibaopinzhishangceng/10110999haibaopinzhishangceng'
const LOWER_FRAMES = '10110021haibaopinzhidi/10110021haibaopinzhidi'
const TWINKLE_MS = 1000
/**
 * The fragment bar of a locked card starts at y 246, so the stars move up to 216 when it shows and
 * drop to 232 when it does not.
 */
const STARS_Y = { aboveFragments: 216, alone: 232 }

interface State {
  claimed: number
  highest: number
  isLocked: boolean
  owned: HeroItemInfo | null
}

/** The card of one hero in the book, with the button that claims its next score. */
export class HeroHandBookListItem extends rowsIn<View>('heroHandBookPanel').listItem<RoleTemplateInfo> {
  private readonly goldLight = new LastingEffect(500068, 73, 100)
  private twinkle: TweenRun<Node2D> | null = null

  override initUI(): void {
    this.ui.icon.addTouchCallBack(() => managerHub.uiManager.showPanel(PanelId.handBookInfoPanel, [this.data.id]))
    this.ui.getBtn.addTouchCallBack(this.claim, this)
    this.listen(dataHub.handBookInfo, BOOK_EVENTS, this.resetView)
  }

  override resetView(): void {
    const { id } = this.data
    const entry = entryOf(id)
    const state = {
      claimed: entry?.haveGetQua ?? 0,
      highest: entry?.highQua ?? 0,
      isLocked: dataHub.handBookInfo.getLockStateByIndex(HERO_BOOK, id),
      owned: dataHub.heroInfoList.getHeroItemInfo(id),
    }
    this.drawCard(state)
    this.drawLock(state)
    this.drawStars(state)
    this.drawButton(state)
    this.ui.getBtn.setReddot(entry?.isWaiting() ?? false)
  }

  private drawCard({ owned, isLocked }: State): void {
    const { ui, data: role } = this
    // The worn skin supplies the picture only if the hero is owned, has a skinId and the list
    // knows that skin; otherwise the hero's own row does. Name, career and frames come from the
    // hero's row in both cases.
    const look = (owned?.skinId && configHub.roleTemplateList.getInfo(owned.skinId)) || role
    ui.nameLabel.setString(role.name)
    ui.nameLabel.setColor(isLocked ? '#d8d8d8' : '#fff7b7')
    ui.careerIcon.setCommonSkin(UIConst.getHeroCareerIconByCareer(role.career))
    ui.icon.loadSheetPic(look.bookPath, look.bookName)
    ui.upperFrame.loadSheetPic(UPPER_FRAMES, `10${role.quality}`)
    ui.lowerFrame.loadSheetPic(LOWER_FRAMES, `10${role.quality}`)
    for (const image of [ui.careerIcon, ui.icon, ui.upperFrame, ui.lowerFrame]) image.setGray(isLocked)
    ui.linkBoard.setVisible(role.getShowJin())
    if (role.getShowJin()) ui.linkBoard.loadSheetPic(LOWER_FRAMES, 'linkBoard')
    this.goldLight.showOn(ui.lightPos, role.getShowJin())
  }

  private drawLock({ claimed, isLocked }: State): void {
    const { ui, data: role } = this
    // A locked hero whose entry stands at NOT_CLAIMED is ready to be activated: the cover changes
    // and the fragment count, no longer of use, is hidden.
    const canUnlock = isLocked && claimed === NOT_CLAIMED
    const held = dataHub.itemInfoList.getItemCount(role.itemId)
    ui.lockLayer.setVisible(isLocked)
    ui['lockLayer/cover'].setSkin(`${PICTURES}/${canUnlock ? 'kejiesuozhezhao' : 'handbookzhezhao'}.png`)
    ui['lockLayer/fragments'].setVisible(!canUnlock)
    ui['lockLayer/fragments/bar'].setVisible(held > 0)
    ui['lockLayer/fragments/bar'].setPercentNum(held, role.composeNum)
    ui['lockLayer/fragments/countLabel'].setString(`${held}/${role.composeNum}`)
  }

  /** Shows the claimed stars of the tier. The next star blinks while it can be claimed. */
  private drawStars({ claimed, highest, isLocked, owned }: State): void {
    const { twinkle } = this.ui
    const tier = Math.max(claimed, 0)
    // Whole tiers are ambiguous, as the remainder is 0. If a tier has 5 stars, claimed 10 with
    // highest 10 lights all five, while claimed 10 with highest 12 lights none and leaves the
    // first place for the blinking eleventh star. Claimed 7 lights two.
    const isFullTier = tier >= STARS_PER_TIER && tier % STARS_PER_TIER === 0 && claimed === highest
    const lit = isLocked ? 0 : isFullTier ? STARS_PER_TIER : tier % STARS_PER_TIER
    const stars = starsIn(this.ui.stars)
    const y = isLocked && claimed !== NOT_CLAIMED ? STARS_Y.aboveFragments : STARS_Y.alone
    this.ui.stars.setPosition(null, y)
    for (const [i, star] of stars.entries()) star.setCommonSkin(UIConst.getHeroGridStarName(tier, i >= lit))
    // A link hero gets its claimed value back, which makes the comparison below fail and keeps its
    // stars from blinking.
    const reached = owned?.isLinkHero() ? claimed : (owned?.starCount ?? 0)
    const twinkles = !isLocked && claimed !== reached && claimed !== highest
    // The run of the previous draw has to stop first, or two runs would change the same alpha
    // after a redraw.
    this.twinkle?.stop()
    twinkle.setVisible(twinkles)
    if (!twinkles) return
    twinkle.setCommonSkin(UIConst.getHeroGridStarName(tier + 1))
    // The index lit stays inside the row here: all stars are lit only when claimed equals highest,
    // and that case has already returned. The 2 added to x and y matches the offset of twinkle
    // from stars in the view.
    twinkle.setPosition(this.ui.stars.getPosition().x + stars[lit].getPosition().x + 2, y + 2)
    twinkle.component!.alpha = 0
    this.twinkle = this.tween(twinkle.component!, { alpha: 1 }, TWINKLE_MS, { swing: true })
  }

  private drawButton({ claimed, highest, isLocked, owned }: State): void {
    const { ui } = this
    const isGrey = (isLocked && claimed !== NOT_CLAIMED) || highest <= claimed
    // Applies to a link hero with nothing to claim whose partner now has fewer stars than the
    // record; a missing partner counts as 0 stars.
    const showsRecord = isGrey && owned?.isLinkHero() && (partnerOf(owned)?.starCount ?? 0) < highest
    const isMax = claimed >= configHub.roleStarUpTemplateList.getMaxStarLv()
    // The record goes before the note for the top level, and either note takes the place of the
    // score icon and the gain.
    const note = showsRecord ? text(HeroesText.highestStars, highest) : isMax ? text(SharedText.atTop) : ''
    ui['getBtn/btn'].setCommonSkin(isGrey ? 'btn_grey_s' : 'btn_yellow_s')
    ui['getBtn/scoreIcon'].setVisible(!note)
    ui['getBtn/scoreLabel'].setString(note ? '' : `+${dataHub.handBookInfo.getUpStarScoreByQuality(this.data.quality)}`)
    ui['getBtn/label'].setString(note)
  }

  private claim(): void {
    const { id } = this.data
    const entry = entryOf(id)
    if (!entry || entry.highQua === NOT_CLAIMED) managerHub.tipsManager.showFloatDesc(HeroesText.ownHeroFirst)
    else if (!entry.isWaiting()) managerHub.tipsManager.showFloatDesc(HeroesText.heroScoreClaimed)
    else {
      managerHub.handBookMessageSender.sendGetItem(HERO_BOOK, id)
      this.spawnEffect(500048, 73, 146)
      // Goes out right after the request, without waiting for the answer. HeroHandBookPanel
      // listens for it and lets a score icon fly from this button to the bar.
      managerHub.gameDispatcher.event(E.HandBookAwardGet_Play, this.ui.getBtn)
    }
  }
}
