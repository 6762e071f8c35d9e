import { UIConst } from '#config/panels/uiConst'
import type { TUILabel } from '../kit/tuiLabel'

const INK = '#43210f'
/** On a dark plate or a button, red can be read only with a light outline. */
const PALE = '#fff4dc'

/** Colours an amount on a dark plate: `short` is the red of what the player lacks. */
export function colourAmount(label: TUILabel, isEnough: boolean, { enough, short }: { enough: string; short: string }): void {
  label.setColor(isEnough ? enough : short)
  label.setOutLine(isEnough ? INK : PALE, 4)
}

/** What the player lacks, within the caption of a button. */
export const shortInCaption = (count: number, color: string): string => UIConst.getColorString(count, `${color} edge=${PALE}`)
