/*
 * Small builders that the pages of nodes share. Each one creates a node, adds it to the given
 * parent, places it in the parent's coordinates and returns it, so the caller can change it
 * further.
 */
import { Image2D, Label, Node2D } from '#engine'

// What the pages of nodes are put together from.

export const COMMON = 'resources/ui/common/common'
export const INK = '#43210f'

/**
 * Every field may be left out, and `text` fills in the defaults. `outlineWidth` has an effect only
 * together with `outline`.
 */
interface Look {
  size?: number
  color?: string
  outline?: string
  outlineWidth?: number
  bold?: boolean
}

export function text(parent: Node2D, content: string, x: number, y: number, look: Look = {}): Label {
  const node = parent.addChild(new Label())
  node.fontSize = look.size ?? 24
  node.color = look.color ?? '#5a3a2c'
  node.bold = look.bold ?? false
  if (look.outline) {
    node.strokeColor = look.outline
    node.stroke = look.outlineWidth ?? 4
  }
  node.text = content
  node.setPosition(x, y)
  return node
}

export function image(parent: Node2D, name: string, x: number, y: number, width?: number, height?: number): Image2D {
  const node = parent.addChild(new Image2D())
  // A name with a slash is taken as a full address. Any other is looked up in the common sheet, so
  // `frame` becomes `resources/ui/common/common/frame.png`.
  node.skin = name.includes('/') ? name : `${COMMON}/${name}.png`
  node.setPosition(x, y)
  // A missing width or height is not set at all, so `image` can stretch a picture in one direction
  // only.
  if (width) node.width = width
  if (height) node.height = height
  return node
}

export function box(parent: Node2D, x: number, y: number, width: number, height: number, color = '#ead9b5'): Node2D {
  const node = parent.addChild(new Node2D())
  node.setPosition(x, y)
  // The size is set as well as the rectangle drawn, because clipping goes by the node's size.
  node.setSize(width, height)
  node.drawRect(0, 0, width, height, color)
  return node
}

export const caption = (parent: Node2D, content: string, x: number, y: number) =>
  text(parent, content, x, y, { size: 18, color: '#8a6a50' })

/** Each fills the page of its name. */
export type Pages = Record<string, (root: Node2D) => void | Promise<void>>
