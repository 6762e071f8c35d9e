import type { PrefabNode } from '#engine/formats'
import { type Filling, type Patch, type Preview, previewAddress } from '../../content/view/preview'

// Fills the prefab of a view with sample values, as the game would do.

export const FILLS = {
  sample: 'as designed',
  longest: 'longest texts',
  empty: 'empty',
  full: 'full lists, all marks',
} as const
export type Fill = keyof typeof FILLS

const cache = new Map<string, Promise<unknown>>()
function file<T>(address: string): Promise<T> {
  let loaded = cache.get(address)
  if (!loaded) {
    loaded = fetch(`/${address}`).then(answer => {
      if (!answer.ok) throw new Error(`there is no ${address}`)
      return answer.json()
    })
    cache.set(address, loaded)
  }
  return loaded as Promise<T>
}

/** The address of a view, or of a row as `view/row`. */
export const prefabOf = (name: string) => {
  const [view, row] = name.split('/')
  return `resources/ui/${view}/${row ? `${view}_${row}` : view}.lh`
}

/** The view to which a prefab's address belongs. */
const viewOf = (address: string) => address.split('/').at(-2)!
const nameOf = (address: string) => address.split('/').at(-1)!.replace('.lh', '')

/** A view as the game would show it. `complain` is called for sample values that do not fit the view. */
export async function filledView(view: string, fill: Fill, complain: (text: string) => void): Promise<PrefabNode> {
  return filled(prefabOf(view), fill, complain)
}

const plainPicture: PrefabNode = { k: 'img', n: '', x: 0, y: 0, w: 0, h: 0 }

async function filled(
  address: string | undefined,
  fill: Fill,
  complain: (text: string) => void,
  own: Patch = {},
): Promise<PrefabNode> {
  if (!address) return { ...plainPicture, ...(own[''] as object) }
  const root = structuredClone(await file<PrefabNode>(address))
  const samples = await file<Preview>(previewAddress(viewOf(address))).catch((): Preview => ({}))
  const grown = (text: string) => (fill === 'longest' ? longer(text) : text)
  for (const [path, shown] of Object.entries({ ...samples[nameOf(address)], ...own })) {
    const node = find(root, path)
    if (!node) {
      complain(`${nameOf(address)} has no node "${path}"`)
      continue
    }
    if (typeof shown === 'string') {
      if (fill !== 'empty') node.t = grown(shown)
      continue
    }
    const { fill: cells, model, ...more } = shown
    if (more.t && fill === 'empty') delete more.t
    Object.assign(node, more, more.t && { t: grown(more.t) })
    // Models are not part of a prefab. The page finds their places by these names.
    if (model)
      node.c = [
        { ...plainPicture, k: 'box', n: `model ${model.figure} ${model.scale}`, x: node.w / 2, y: node.h },
        ...(node.c ?? []),
      ]
    if (cells && fill !== 'empty') node.c = [...(node.c ?? []), ...(await fillings(node, cells, fill, complain))]
  }
  if (fill === 'full')
    each(root, node => {
      node.visible = true
    })
  return root
}

async function fillings(node: PrefabNode, filling: Filling, fill: Fill, complain: (text: string) => void) {
  const { prefab, cols, gap, zoom, at = [0, 0] } = filling
  const few = filling.cells
  const cells =
    fill === 'full' && node.k === 'list' && few.length > 1 ? Array.from({ length: 60 }, (_, i) => few[i % few.length]) : few
  const nodes = await Promise.all(cells.map(cell => filled(prefab, fill, complain, cell)))
  return nodes.map((cell, i) => {
    const z = zoom ?? (cells.length === 1 ? node.w / cell.w : 1)
    cell.z = z
    cell.x = at[0] + (i % cols) * (cell.w * z + gap[0])
    cell.y = at[1] + Math.floor(i / cols) * (cell.h * z + gap[1])
    return cell
  })
}

function find(node: PrefabNode, path: string): PrefabNode | undefined {
  let found: PrefabNode | undefined = node
  for (const name of path.split('/')) found = found?.c?.findLast(child => child.n === name)
  return found
}

function each(node: PrefabNode, change: (node: PrefabNode) => void): void {
  change(node)
  for (const child of node.c ?? []) each(child, change)
}

/** Adds two digits or half of the letters, as longer names and amounts might have. */
const longer = (text: string) =>
  text
    .replace(/\d+(?![^<]*>)/, '88$&')
    .replace(/[\u4e00-\u9fff]{2,}(?![^<]*>)/g, word => word + word.slice(0, Math.ceil(word.length / 2)))
