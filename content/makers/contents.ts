import { allFigures } from '../figures/cast'
import type { Maker } from '../pack/step'

/** Read by the gallery only. */
export interface Contents {
  views: string[]
  /** Addresses below `resources/ui/`, without ending. */
  sheets: string[]
  sounds: string[]
  figures: { id: number; name: string }[]
}

export default ((found, out) => {
  const figures = allFigures().map(({ figure, name }) => ({ id: figure, name }))
  out.write('resources/preview/contents.json', { ...found, figures } satisfies Contents)
}) satisfies Maker<Omit<Contents, 'figures'>>
