import { text } from '#core/text/yuyanbaoManager'
import type { TUIButton } from '#ui/kit/tuiButton'
import type { TUINode } from '#ui/kit/tuiNode'
import { floatText } from '../../shared/copyParts'

/** In the order in which the first-pass list sorts them. */
export const AwardState = { claimable: 0, ahead: 2, claimed: 3 } as const
export type AwardState = (typeof AwardState)[keyof typeof AwardState]

const LOOKS = {
  [AwardState.claimable]: { caption: 10000234, skin: 'btn_green' },
  [AwardState.ahead]: { caption: 10000431, skin: null },
  [AwardState.claimed]: { caption: 10000192, skin: 'btn_grey' },
}

export function drawAwardState({ btn, cover }: { btn: TUIButton; cover: TUINode }, state: AwardState): void {
  btn.setString(text(LOOKS[state].caption))
  const { skin } = LOOKS[state]
  btn.setNote(!skin)
  if (skin) btn.setCommonSkin(skin)
  btn.setReddot(state === AwardState.claimable)
  cover.setVisible(state === AwardState.claimed)
}

export const tellWhyNot = (state: AwardState): void => floatText(state === AwardState.claimed ? 10000429 : 10000430)
