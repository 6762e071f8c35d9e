import { SharedText } from '#core/text/sharedTexts'

/** Why the next floor can't be fought. */
export const [AT_TOP, BOX_FIRST] = [SharedText.atTop, 10000274]
