import { writeFigure } from '../figures/files'
import { type Look, sculpt } from '../figures/sculptors'
import type { Maker } from '../pack/step'

export default (({ figure, look }, out) => writeFigure(out, figure, () => sculpt(look))) satisfies Maker<{
  figure: number
  look: Look
}>
