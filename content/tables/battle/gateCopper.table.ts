import { GateCopperTemplateInfo } from '#config/gates/gateCopperTemplateList'
import { grid } from '../sample'

/** Coins of a wave on the main line. */
const WAVES = 2

export default grid(GateCopperTemplateInfo, ['minGate', 'maxGate', 'copperCount'], [
  [1,   10,     10],
  [11,  30,     12],
  [31,  60,     14],
  [61,  100,    22],
  [101, 200,    36],
  [201, 500,    70],
  [501, 999999, 140],
], { type: WAVES })
