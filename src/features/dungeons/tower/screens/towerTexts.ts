import { SharedText } from '#core/text/sharedText.table'
import { DungeonsText } from '../../dungeonsText.table'

/** Why the next floor can't be fought. */
export const [AT_TOP, BOX_FIRST] = [SharedText.atTop, DungeonsText.claimBoxFirst]
