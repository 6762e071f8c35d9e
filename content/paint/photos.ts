import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { portraitFile, portraitsIn } from '../portraits/portraits'
import type { ShotName } from '../portraits/shots.table'

let root = '.'
/** Sets the folder of the present pack, from which portraits are read. */
export function usePhotosOf(folder: string): void {
  root = folder
}

/**
 * A portrait inside a painting, scaled to fit a box. Figure and shot must be written as literals: the build reads them in the
 * source text, to repaint the picture when the portrait has changed.
 */
export function photo(figure: number, shot: ShotName, x: number, y: number, w: number, h = w): string {
  const file = join(root, portraitFile(figure, shot))
  if (!existsSync(file)) throw new Error(`no portrait "${shot}" of figure ${figure} was taken`)
  const data = readFileSync(file).toString('base64')
  return `<image x="${x}" y="${y}" width="${w}" height="${h}" preserveAspectRatio="xMidYMax meet" href="data:image/png;base64,${data}"/>`
}

/** Files of the portraits that a source text names. */
export const photosIn = (text: string, folder: string): string[] =>
  portraitsIn(text)
    .map(([figure, shot]) => join(folder, portraitFile(figure, shot)))
    .filter(existsSync)
