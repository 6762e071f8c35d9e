import { Image2D, Label, ScrollPanel, stage } from '#engine'
import type { SheetFile } from '#engine/formats'
import { openStage } from './openStage'

// All pictures of a sheet with their names: `?sheet=common/common`, the address below `resources/ui/`.

const sheet = new URLSearchParams(location.search).get('sheet') ?? 'common/common'
const { screen, services } = await openStage()
stage.root.drawRect(0, 0, 720, 1600, '#e6cfa0')

const { frames, scale }: SheetFile = await (await fetch(`/resources/ui/${sheet}.atlas`)).json()
const list = stage.root.addChild(new ScrollPanel())
list.setEdges({ left: 0, right: 0, top: 10, bottom: 10 })

const GAP = 14
const NAME = 22
let [x, y, height] = [GAP, GAP, 0]
for (const [name, { w, h }] of Object.entries(frames)) {
  const width = Math.min(w / scale, 720 - 2 * GAP)
  const tall = (h / scale) * (width / (w / scale))
  const room = Math.max(width, 76)
  if (x + room > 720) [x, y, height] = [GAP, y + height + NAME + GAP, 0]
  const image = list.content.addChild(new Image2D())
  image.skin = `resources/ui/${sheet}/${name}.png`
  image.setSize(width, tall)
  image.setPosition(x, y)
  const label = list.content.addChild(new Label())
  label.fontSize = 13
  label.color = '#43210f'
  label.width = room + GAP - 4
  label.overflow = 'shrink'
  label.text = name
  label.setPosition(x, y + tall + 3)
  x += room + GAP
  height = Math.max(height, tall)
}
screen.run(services.frame)
