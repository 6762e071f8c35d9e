import { BUTTON_OUTLINES, type ButtonHue, OFFER_HUES } from '#config/panels/buttonOutlines.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { drawRowCard } from '#ui/kit/rowCard'
import type { TUIButton } from '#ui/kit/tuiButton'
import type { TUINode } from '#ui/kit/tuiNode'
import type { MadeBy, packButton } from '#view'

type PackNodes = TUINode<MadeBy<typeof packButton>>['ui']

/** The action and look of a pack's button. */
export interface PackButton {
  label: string
  /** `claim` is highlighted and has a red dot; `done` is grey. */
  state: 'buy' | 'claim' | 'done'
}

type PackHues = Readonly<Record<PackButton['state'], ButtonHue>>

export const priceButton = (price: number): PackButton => ({ label: text(SharedText.yuan, price), state: 'buy' })

export function drawPackButton(
  ui: Pick<PackNodes, 'btn' | 'btn/btn' | 'btn/highlight' | 'btn/label'>,
  { label, state }: PackButton,
  hues: PackHues = OFFER_HUES,
): void {
  ui['btn/label'].setString(label)
  ui['btn/label'].setOutLine(BUTTON_OUTLINES[hues[state]], 5)
  ui['btn/btn'].setVisible(state !== 'claim')
  ui['btn/highlight'].setVisible(state === 'claim')
  ui.btn.setGray(state === 'done')
  ui.btn.setReddot(state === 'claim')
}

/** Draws the button and the background card of a list row. */
export function drawPackRow(
  ui: Parameters<typeof drawPackButton>[0] & Parameters<typeof drawRowCard>[0],
  button: PackButton,
  hues?: PackHues,
): void {
  drawPackButton(ui, button, hues)
  drawRowCard(ui, button.state === 'claim', button.state === 'done')
}

/** Draws a plain button. */
export function drawOffer(button: TUIButton, { label, state }: PackButton): void {
  button.setString(label)
  button.setHue(OFFER_HUES[state])
  button.setGray(state === 'done')
  button.setReddot(state === 'claim')
}
