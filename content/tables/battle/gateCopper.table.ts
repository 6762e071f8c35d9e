import { GateCopperTemplateInfo } from '#config/gates/gateCopperTemplateList'
import { grid } from '../sample'

/** Rows for the waves of the main line. */
const WAVES = 2

/** About what a gate pays. Its second wave shows a tenth of that, its third three tenths. */
export default grid(GateCopperTemplateInfo, ['minGate', 'maxGate', 'copperCount'], [
  [1,   3,      140],
  [4,   7,      260],
  [8,   12,     440],
  [13,  19,     700],
  [20,  29,     1200],
  [30,  34,     2400],
  [35,  39,     4800],
  [40,  49,     8500],
  [50,  59,     21000],
  [60,  79,     44000],
  [80,  99,     95000],
  [100, 119,    176000],
  [120, 139,    296000],
  [140, 299,    460000],
  [300, 499,    1000000],
  [500, 999999, 5000000],
], { type: WAVES })
