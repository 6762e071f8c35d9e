/*
 * Prepares a stage with a paper-coloured background and lets one page function fill it. The pages
 * come from three modules and the `prefab` page here, merged into one record by name. The font and
 * the common sheet are loaded before the page runs, and `ready` is set only after it has finished.
 */
import { Node2D, type Prefab, stage } from '#engine'
import { startSettings } from '#engine/startSettings'
import { LISTS } from './nodes/lists'
import { PICTURES } from './nodes/pictures'
import { COMMON, type Pages } from './nodes/pieces'
import { TEXTS } from './nodes/texts'
import { loadFile, openStage } from './openStage'

// All kinds of 2D nodes, for a visual check. `?page=NAME` selects one of the pages.

const settings = new URLSearchParams(location.search)
const { frame, loader, screen, services } = await openStage()

const pages: Pages = {
  ...TEXTS,
  ...PICTURES,
  ...LISTS,

  async prefab(root) {
    const prefab = await loadFile<Prefab>(loader, 'resources/ui/loadingView/loadingView.lh', 'prefab')
    if (prefab) root.addChild(prefab.create()).setEdges({ left: 0, right: 0, top: 0, bottom: 0 })
    // A runner that does not load leaves its place empty: 1010 belongs at x 200 and 1011 at x 400.
    for (const [i, id] of [1010, 1011].entries()) {
      const runner = await loadFile<Prefab>(loader, `resources/res/spine/${id}/${id}.lh`, 'prefab')
      if (runner) root.addChild(runner.create()).setPosition(200 + i * 200, 500)
    }
  },
}

const paper = stage.root.addChild(new Node2D())
paper.setEdges({ left: 0, right: 0, top: 0, bottom: 0 })
/**
 * Takes the paper's size at the moment of the call, so it has to run again after each resize.
 */
const colour = () => paper.drawRect(0, 0, paper.width, paper.height, '#fbf0d6')
colour()
paper.on('resize', colour)

// The rich text page stacks its samples by measured heights, so the font has to be there first.
await loadFile(loader, startSettings.font, 'font')
await loadFile(loader, `${COMMON}.atlas`, 'sheet')
// The name must be a key of `pages`. Awaiting matters for pages that load files themselves.
await pages[settings.get('page') ?? 'text'](paper)

screen.run(frame)
Object.assign(globalThis, { stage, screen, services, ready: true })
