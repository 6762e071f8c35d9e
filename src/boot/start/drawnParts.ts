import { lerp } from '#core/math/geometry'
import { Label, Node2D } from '#engine'

// What the loading view shows without any file, since files may be what did not load.

const INK = '#43210f'
const WIDTH = 720
const HEIGHT = 1600
const BAND = 8

/** Sky, grass and the game's name, as the page shows them before any script runs. */
export function splash(): Node2D {
  const node = sized(WIDTH, HEIGHT)
  node.setEdges({ centerX: 0, centerY: 0 })
  const shade = (top: number, bottom: number, from: number[], to: number[]) => {
    for (let y = top; y < bottom; y += BAND) {
      const color = from.reduce((sum, part, i) => sum * 256 + Math.round(lerp(part, to[i], (y - top) / (bottom - top))), 0)
      node.addChild(new Node2D()).drawRect(-WIDTH, y, 3 * WIDTH, BAND + 1, color)
    }
  }
  shade(0, 880, [0x4c, 0x8f, 0xce], [0xbf, 0xe6, 0xff])
  shade(880, HEIGHT, [0x7f, 0xbf, 0x5a], [0x4a, 0x8a, 0x3a])
  write(node, '晨曦远征', 380, 140, 96, '#fff6d8')
  return node
}

export function failureDialog(retry: () => void): Node2D {
  const panel = plate(580, 340, 30, '#fff4dc', '#d9a45b')
  panel.name = 'loadFailure'
  panel.setEdges({ centerX: 0, centerY: 0 })
  write(panel, '资源加载失败，请检查网络后重试', 60, 130, 32, '#6b3d1e')
  const title = panel.addChild(plate(300, 76, 26, '#e8892f', '#b85c1a'))
  title.setPosition(140, -34)
  write(title, '提示', 0, 70, 36)
  const button = panel.addChild(plate(260, 88, 26, '#5cc838', '#348a1c'))
  button.name = 'retry'
  button.setPosition(160, 204)
  write(button, '重新加载', 0, 80, 34)
  button.on('click', retry)
  return panel
}

function sized(width: number, height: number): Node2D {
  const node = new Node2D()
  node.setSize(width, height)
  return node
}

/** A rounded face with a dark rim and a lip of its own shade. */
function plate(width: number, height: number, radius: number, face: string, lip: string): Node2D {
  const node = sized(width, height)
  rounded(node, 0, width, height, radius, INK)
  rounded(node, 4, width - 8, height - 8, radius - 4, lip)
  rounded(node, 4, width - 8, height - 16, radius - 4, face)
  return node
}

function rounded(parent: Node2D, inset: number, width: number, height: number, radius: number, color: string): void {
  const part = () => parent.addChild(new Node2D())
  part().drawRect(inset + radius, inset, width - 2 * radius, height, color)
  part().drawRect(inset, inset + radius, width, height - 2 * radius, color)
  for (const x of [radius, width - radius])
    for (const y of [radius, height - radius]) part().drawCircle(inset + x, inset + y, radius, color)
}

/** Text in the middle of a node's strip. */
export function write(node: Node2D, text: string, top: number, height: number, size: number, color = '#ffffff'): void {
  const label = (node.childByName('text') as Label | null) ?? node.addChild(new Label())
  label.name = 'text'
  label.setSize(node.width, height)
  label.setPosition(0, top)
  label.fontSize = size
  label.color = color
  label.align = 'center'
  label.valign = 'middle'
  label.wordWrap = true
  label.text = text
}
