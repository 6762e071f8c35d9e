/*
 * Draws the small block with the selected hero's resonance partner on the star tab. It resolves
 * the partner from the pair tables, falls back to a blank record if the player does not own it,
 * and sets the stars, the dot and the touch action to match.
 */
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'
import type { TUINode } from '#ui/kit/tuiNode'
import type { Layout } from '#view'
import { showHeroCell } from '../widgets/heroCell'

/** Colours by the selected hero's place in its pair: 0 the vice hero, 1 the main hero. */
const COLORS = ['#ecde45', '#ff5b5b']

type Layer = TUINode<Layout<'label:label' | 'frame:img' | 'cellPos:box'>>

/** The hero's resonance partner on the star tab; hidden if there is none or it is not released yet. */
export function drawResonance(layer: Layer, hero: HeroItemInfo): void {
  const pairs = configHub.gongMingTemplateList
  const other = pairs.getOtherHeroTempId(hero.templateId)
  // A missing pair id becomes 0, and a missing template counts as not shown, so both end in the
  // hidden state.
  const isShown = other !== null && !!pairs.getTemp(pairs.getGongMingIdByHeroId(hero.templateId) ?? 0)?.canShow()
  layer.setVisible(isShown)
  if (!isShown) {
    // The dot is cleared as well, so that none remains from the hero selected before.
    layer.setReddot(false)
    return
  }
  const owned = dataHub.heroInfoList.getHeroItemInfo(other.id)
  const partner = owned ?? new HeroItemInfo(other.id)
  const { label, frame, cellPos } = layer.ui
  label.setString(owned ? text(SharedText.stars, owned.getGongMingStar()) : text(SharedText.notOwned))
  label.setColor(COLORS[other.place])
  frame.setVisible(other.place === 0)
  // The dot appears when the partner has more stars than the resonance has taken up: 6 against 5
  // sets it, 6 against 6 does not.
  layer.setReddot(partner.getStarCount() > partner.getGongMingStar())
  // The callback runs only when the cell is created. Whatever depends on the partner, such as the
  // grey state, is therefore set after it on each call.
  const cell = showHeroCell(cellPos, partner, made => {
    made.setGongMingStarVisible(true)
    made.setShowLv(false)
  })
  cell.setGray(!owned)
  cell.addTouchCallBack(() => {
    const { tipsManager, uiManager } = managerHub
    if (owned) uiManager.showPanel(PanelId.gongMingLookPanel, [hero.templateId])
    else {
      tipsManager.showFloatDesc(SharedText.heroNotOwnedYet)
      uiManager.showPanel(PanelId.handBookInfoPanel, [other.id])
    }
  })
}
