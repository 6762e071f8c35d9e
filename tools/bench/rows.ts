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

/** What makes the parts of a row: nodes, or what they are compared with. */
export interface Parts<Parent, Text> {
  image(parent: Parent, name: string, x: number, y: number, width: number, height: number): unknown
  text(parent: Parent, content: string, x: number, y: number, size: number): Text
}

/** Fills a row of ten nodes, 640 x 100. Returns the text of its amount. */
export function fillRow<Parent, Text>(node: Parent, index: number, { image, text }: Parts<Parent, Text>): Text {
  image(node, 'frame', 0, 0, 640, 96)
  image(node, 'icon_baoshi', 20, 20, 56, 56)
  text(node, `第${index + 1}关的奖励`, 104, 12, 26)
  text(node, '通关以后可以领取', 104, 52, 20)
  image(node, 'btn_green', 500, 20, 120, 56)
  text(node, '领取', 536, 34, 24)
  image(node, 'icon_tishi', 606, 12, 24, 24)
  image(node, 'icon_jinbi', 400, 20, 40, 40)
  return text(node, `x${index * 100}`, 440, 30, 20)
}

export function row(index: number): Node2D {
  const node = new Node2D()
  node.setSize(640, 100)
  fillRow(node, index, { image, text })
  return node
}

/** Counts the draw calls of a graphics context from now on. They need not draw: software takes long for a large canvas. */
export function countCalls(gl: WebGL2RenderingContext, draws = true): { calls: number } {
  const counter = { calls: 0 }
  for (const name of ['drawElements', 'drawArrays', 'drawElementsInstanced', 'drawArraysInstanced'] as const) {
    const draw = gl[name] as (...args: unknown[]) => void
    ;(gl as unknown as Record<string, unknown>)[name] = (...args: unknown[]) => {
      counter.calls++
      if (draws) draw.apply(gl, args)
    }
  }
  return counter
}

/** Number of nodes, including the node itself. */
export const count = (node: Node2D): number => node.children.reduce((sum, child) => sum + count(child), 1)
