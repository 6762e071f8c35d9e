import { Image2D, Label, Node2D } from '#engine'

// Rows of the lists that the measured pages scroll. Their pictures are in the common sheet.

export function image(parent: Node2D, name: string, x: number, y: number, width: number, height: number): Image2D {
  const node = parent.addChild(new Image2D())
  node.skin = `resources/ui/common/common/${name}.png`
  node.setPosition(x, y)
  node.setSize(width, height)
  return node
}

export function text(parent: Node2D, content: string, x: number, y: number, size: number): Label {
  const node = parent.addChild(new Label())
  node.text = content
  node.fontSize = size
  node.setPosition(x, y)
  return node
}

/** A row of ten nodes, 640 x 100. */
export function row(index: number): Node2D {
  const node = new Node2D()
  node.setSize(640, 100)
  image(node, 'frame', 0, 0, 640, 96)
  image(node, 'icon_baoshi', 20, 20, 56, 56)
  text(node, `第${index + 1}关的奖励`, 104, 12, 26)
  text(node, '通关以后可以领取', 104, 52, 20)
  image(node, 'btn_green', 500, 20, 120, 56)
  text(node, '领取', 536, 34, 24)
  image(node, 'icon_tishi', 606, 12, 24, 24)
  image(node, 'icon_jinbi', 400, 20, 40, 40)
  text(node, `x${index * 100}`, 440, 30, 20)
  return node
}

/** Number of nodes, including the node itself. */
export const count = (node: Node2D): number => node.children.reduce((sum, child) => sum + count(child), 1)
