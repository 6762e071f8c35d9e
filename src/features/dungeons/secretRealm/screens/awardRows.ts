import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { drawRowCard } from '#ui/kit/rowCard'
import type { TUIButton } from '#ui/kit/tuiButton'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUINode } from '#ui/kit/tuiNode'
import { DungeonsText } from '../../dungeonsText.table'
import { floatText } from '../../shared/copyParts'

/** The first-pass list is sorted by these values. */
export const AwardState = { claimable: 0, ahead: 2, claimed: 3 } as const
export type AwardState = (typeof AwardState)[keyof typeof AwardState]

const LOOKS = {
  [AwardState.claimable]: { caption: SharedText.claimRecharge, skin: 'btn_green' },
  [AwardState.ahead]: { caption: SharedText.notReached, skin: null },
  [AwardState.claimed]: { caption: SharedText.claimed, skin: 'btn_grey' },
}

export function drawAwardState(ui: { btn: TUIButton; bg: TUIImage; cover: TUINode }, state: AwardState): void {
  const { btn } = ui
  btn.setString(text(LOOKS[state].caption))
  const { skin } = LOOKS[state]
  btn.setNote(!skin)
  if (skin) btn.setCommonSkin(skin)
  btn.setReddot(state === AwardState.claimable)
  drawRowCard(ui, state === AwardState.claimable, state === AwardState.claimed)
}

export const tellWhyNot = (state: AwardState): void =>
  floatText(state === AwardState.claimed ? DungeonsText.awardClaimed : DungeonsText.awardNotReached)
