import { Node2D, ScrollPanel, stage, startSettings } from '#engine'
import { loadFile, openStage } from '../gallery/openStage'
import { count, image, row, text } from './rows'

// The page for ui.ts: a window of 600 nodes with a list, or one of 3000 nodes.

startSettings.maxPixelRatio = 0.2
const { loader, screen } = await openStage(true)
await loadFile(loader, 'resources/ui/common/common.atlas', 'sheet')

const view = stage.root.addChild(new Node2D())
view.batched = true
const list = view.addChild(new ScrollPanel())
list.setSize(640, 820)
list.setPosition(40, 200)
const counter = text(view, '0', 20, 20, 28)

function fill(nodes: number): void {
  while (count(stage.root) < nodes) list.content.addChild(row(list.content.childCount)).y = list.content.childCount * 100
}

let frame = 0
const motions: Record<string, () => void> = {
  still() {},
  scrolling() {
    list.scrollY = (frame * 7) % (list.contentHeight - 820)
  },
  /** In every frame, one node is added and another removed. */
  changing() {
    view.childByName('guest')?.destroy()
    image(view, 'icon_jinbi', 600, 20, 40, 40).name = 'guest'
  },
  /** In every frame, a whole row with its texts is added and another removed. */
  growing() {
    list.content.childAt(0)?.destroy()
    list.content.addChild(row(frame)).y = list.contentHeight
  },
  counting() {
    counter.text = frame
  },
}

/** Milliseconds of script in each of `frames` frames, at the page's frame rate. */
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
