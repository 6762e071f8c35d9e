import type { PrefabNode } from '#engine/formats'
import type { Picture } from '../paint/svg'
import type { Place, ViewNode } from './node'

/** Calculates sizes from the innermost nodes outwards, then positions from the root inwards. A prefab has absolute integers. */
export function arrange(node: ViewNode): void {
  for (const kid of node.kids) arrange(kid)
  if (node.flow) flow(node)
  for (const kid of node.kids) {
    kid.x = placed(kid.place.left, kid.place.centreX, kid.place.right, node.w - kid.w * kid.scale) ?? kid.x
    kid.y = placed(kid.place.top, kid.place.centreY, kid.place.bottom, node.h - kid.h * kid.scale) ?? kid.y
  }
  node.onArranged?.()
}

const placed = (start: number | undefined, centre: number | undefined, end: number | undefined, room: number) =>
  centre !== undefined ? room / 2 + centre : end !== undefined ? room - end : start

/** Places the children one after the other. Their own settings are offsets from these positions. */
function flow(node: ViewNode): void {
  const { gapX, gapY, columns } = node.flow!
  const highest = Math.max(0, ...node.kids.map(kid => kid.h * kid.scale))
  let x = 0
  let y = 0
  let lineBottom = 0
  let right = 0
  for (const [i, kid] of node.kids.entries()) {
    const w = kid.w * kid.scale
    const h = kid.h * kid.scale
    if (columns && i > 0 && i % columns === 0) {
      x = 0
      y = lineBottom + gapY
    }
    const { left = 0, top = 0 }: Place = kid.place
    kid.x = x + left
    kid.y = (columns ? y : (highest - h) / 2) + top
    kid.place = {}
    right = Math.max(right, x + w)
    lineBottom = Math.max(lineBottom, y + h)
    x += w + gapX
  }
  node.w ||= right
  node.h ||= lineBottom
}

/** Converts a node and its children into nodes of a prefab. Painted pictures are collected in `pictures` by name. */
export function toPrefab(node: ViewNode, view: string, pictures: Record<string, Picture>): PrefabNode {
  const prefab: PrefabNode = {
    k: node.kind,
    n: node.name,
    x: Math.round(node.x),
    y: Math.round(node.y),
    w: Math.round(node.w),
    h: Math.round(node.h),
  }
  if (node.skin !== undefined) prefab.s = skinOf(node, view, pictures)
  if (node.text !== undefined) prefab.t = node.text
  if (node.style) prefab.f = node.style
  if (node.scale !== 1) prefab.z = node.scale
  Object.assign(prefab, node.more)
  const kids = node.kids.flatMap(kid => inParent(kid, view, pictures))
  if (kids.length) prefab.c = kids
  return prefab
}

/** Gives the children of a box without a name to its parent, with the same behaviour on tall screens as the box would have. */
function inParent(node: ViewNode, view: string, pictures: Record<string, Picture>): PrefabNode[] {
  const prefab = toPrefab(node, view, pictures)
  if (node.name || node.kind !== 'box') return [prefab]
  const { x, y, drift } = prefab
  return (prefab.c ?? []).map(kid => ({ ...(drift && !kid.edges && { drift }), ...kid, x: kid.x + x, y: kid.y + y }))
}

const inSheet = (sheet: string, name: string) => `resources/ui/${sheet}/${name}.png`

/** The address for the short name of a picture. */
function addressOf(skin: string): string {
  if (skin.startsWith('resources/')) return skin
  const parts = skin.split('/')
  const name = parts.pop()!
  return inSheet(parts.length ? `atlas/${parts[0]}/${parts[1] ?? parts[0]}` : 'common/common', name)
}

/** The address of a node's picture. A painted picture is added to the view's sheet. */
function skinOf(node: ViewNode, view: string, pictures: Record<string, Picture>): string {
  const skin = node.skin!
  if (typeof skin === 'string') return addressOf(skin)
  const wanted = node.pictureName ?? (node.name || 'picture')
  let name = wanted
  for (let i = 2; pictures[name] && pictures[name] !== skin; i++) name = `${wanted}_${i}`
  pictures[name] = skin
  return inSheet(`${view}/${view}`, name)
}
