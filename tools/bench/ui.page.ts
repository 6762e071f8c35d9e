import { Image2D, Label, Node2D, ScrollPanel, stage, startSettings } from '../../src/engine'
import { createBrowserServices } from '../../src/engine/browser'
import { openScreen } from '../../src/engine/view/screen'

// The page that ui.ts measures: a window of 600 nodes with a list, or of 3000.

startSettings.maxPixelRatio = 0.2
const services = await createBrowserServices()
// Frames are stepped by whoever measures.
services.frame.scale = 0
const screen = await openScreen(stage, document.body, services.loader)
await new Promise(done => services.loader.load('resources/ui/common/common.atlas', 'sheet', done))

function image(parent: Node2D, name: string, x: number, y: number, width: number, height: number): Image2D {
  const node = parent.addChild(new Image2D())
  node.skin = `resources/ui/common/common/${name}.png`
  node.setPosition(x, y)
  node.setSize(width, height)
  return node
}

function text(parent: Node2D, content: string, x: number, y: number, size: number): Label {
  const node = parent.addChild(new Label())
  node.text = content
  node.fontSize = size
  node.setPosition(x, y)
  return node
}

function row(index: number): Node2D {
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

const view = stage.root.addChild(new Node2D())
view.batched = true
const list = view.addChild(new ScrollPanel())
list.setSize(640, 820)
list.setPosition(40, 200)
const counter = text(view, '0', 20, 20, 28)

const count = (node: Node2D): number => node.children.reduce((sum, child) => sum + count(child), 1)

function fill(nodes: number): void {
  while (count(stage.root) < nodes) list.content.addChild(row(list.content.childCount)).y = list.content.childCount * 100
}

let frame = 0
const motions: Record<string, () => void> = {
  still() {},
  scrolling() {
    list.scrollY = (frame * 7) % (list.contentHeight - 820)
  },
  /** A node comes and another goes with every frame. */
  changing() {
    view.childByName('guest')?.destroy()
    image(view, 'icon_jinbi', 600, 20, 40, 40).name = 'guest'
  },
  /** The same with a whole row and its texts. */
  growing() {
    list.content.childAt(0)?.destroy()
    list.content.addChild(row(frame)).y = list.contentHeight
  },
  counting() {
    counter.text = frame
  },
}

/** Milliseconds of script for each of so many frames, at the pace of the page. */
async function measure(motion: string, nodes: number, frames: number): Promise<number[]> {
  fill(nodes)
  const times: number[] = []
  for (let i = 0; i < frames; i++) {
    await new Promise(requestAnimationFrame)
    frame++
    const start = performance.now()
    motions[motion]()
    stage.step(33)
    screen.draw()
    times.push(performance.now() - start)
  }
  return times
}

Object.assign(globalThis, { measure })
