import { panelRecords } from '#config/panels/panelRecords'
import { Image2D, Label, Node2D, Prefab, ScrollPanel, stage, startSettings } from '#engine'
import { openBattle } from './battle'
import { type Fill, filledView } from './filling'
import { putModels } from './models'
import { loadFile, openStage } from './openStage'

// Views filled and placed as in the game. `?views=bagPanel,dialogTipPanel` shows them one above the other; `view/row` is a
// single row; `&fill=` is one of filling.ts; `&battle=forest` shows the battle behind them.

const settings = new URLSearchParams(location.search)
const { frame, loader, screen, services } = await openStage()
const battle = settings.get('battle')
if (battle) await openBattle(battle, settings.has('still'), services, screen)
screen.run(frame)

await Promise.all([
  ...[startSettings.font, startSettings.moreFont].map(font => loadFile(loader, font, 'font')),
  loadFile(loader, 'resources/ui/common/common.atlas', 'sheet'),
])

/** Shows views and returns their visual faults. */
async function show(views: string[], fill: Fill = 'sample'): Promise<string[]> {
  const found = new Set<string>()
  for (const child of [...stage.root.children]) child.destroy()
  for (const [i, view] of views.entries()) {
    const prefab = new Prefab(view, await filledView(view, fill, text => found.add(text)))
    const root = prefab.create()
    const record = panelRecords.find(panel => panel.view === view)
    const { adapt: stretched, opacity, flags } = record ?? { adapt: 1, opacity: 0.9, flags: 'd' }
    if (flags.includes('d') && i > 0 && !isHostOf(view, views[i - 1])) {
      const dim = stage.root.addChild(new Node2D())
      dim.alpha = opacity
      dim.drawRect(0, 0, stage.width, stage.height, '#000000')
    }
    stage.root.addChild(root)
    await putModels(root, services, screen)
    root.setEdges(stretched === 2 ? { centerX: 0, top: 0, bottom: 0 } : { centerX: 0, centerY: 0 })
  }
  // Drawing requests textures, so it is repeated until all have loaded.
  for (let still = 0; still < 3; still = loader.loading ? 0 : still + 1) await new Promise(requestAnimationFrame)
  for (const root of stage.root.children) for (const fault of faults(root)) found.add(fault)
  return [...found]
}

/** Whether the host is shown above its page, so that its bar covers the page. */
const isHostOf = (host: string, page: string) =>
  panelRecords.some(one => one.view === host && panelRecords.some(({ view, group }) => view === page && group === one.id))

interface Text {
  path: string
  left: number
  top: number
  right: number
  bottom: number
}

/** Texts that are squeezed, cut by the screen or overlap, and missing pictures. */
function faults(root: Node2D): string[] {
  const found: string[] = []
  const texts: Text[] = []
  const look = (node: Node2D, path: string, window: Text | null) => {
    if (!node.visible || node.alpha === 0) return
    if (node instanceof Image2D && node.skin && !node.picture) found.push(`no picture ${node.skin}`)
    if (node instanceof Label && node.text.trim()) {
      const text = textBox(node, path)
      const seen =
        !window || (text.bottom > window.top && text.top < window.bottom && text.right > window.left && text.left < window.right)
      if (seen) texts.push(text)
      if (node.layout.size < node.fontSize * 0.85) found.push(`squeezed to ${node.layout.size}: ${path} "${node.text}"`)
    }
    const inner = node instanceof ScrollPanel ? box(node, path) : window
    for (const child of node.children) look(child, child.name ? `${path}/${child.name}` : path, inner)
  }
  look(root, root.name, null)
  for (const [i, text] of texts.entries()) {
    if (text.left < -2 || text.right > stage.width + 2) found.push(`cut by the screen: ${text.path}`)
    for (const other of texts.slice(i + 1)) {
      const across = Math.min(text.right, other.right) - Math.max(text.left, other.left)
      const down = Math.min(text.bottom, other.bottom) - Math.max(text.top, other.top)
      if (across > 3 && down > 5) found.push(`texts overlap: ${text.path} and ${other.path}`)
    }
  }
  return found
}

function box(node: Node2D, path: string, left = 0, top = 0, width = node.width, height = node.height): Text {
  const a = node.toStage(left, top)
  const b = node.toStage(left + width, top + height)
  return { path, left: Math.min(a.x, b.x), top: Math.min(a.y, b.y), right: Math.max(a.x, b.x), bottom: Math.max(a.y, b.y) }
}

/** The box of the letters, without the space above and below them. */
function textBox(node: Label, path: string): Text {
  const { lines } = node.layout
  const left = Math.min(...lines.map(line => node.lineX(line)))
  const right = Math.max(...lines.map(line => node.lineX(line) + line.width))
  const [first, last] = [lines[0], lines[lines.length - 1]]
  const rim = node.fontSize * 0.15
  return box(
    node,
    `${path} "${node.text.slice(0, 12)}"`,
    left,
    first.top + rim,
    right - left,
    last.top + last.height - first.top - 2 * rim,
  )
}

Object.assign(globalThis, { show })
const wanted = settings.get('views')
if (wanted) for (const fault of await show(wanted.split(','), (settings.get('fill') as Fill) ?? 'sample')) console.log(fault)
