import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { portraitFile, portraitsIn } from '../portraits/portraits'
import type { ShotName } from '../portraits/shots.table'

let root = '.'
/** The folder of the pack that is being built holds the portraits. */
export function usePhotosOf(folder: string): void {
  root = folder
}

/**
 * Somebody's portrait inside a painting, fitted into a box. A painting that uses it names the figure and the shot
 * literally: so its job knows when the portrait has changed.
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
