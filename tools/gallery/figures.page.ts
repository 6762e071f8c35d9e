/*
 * Films each requested figure with a camera of its own and lays the pictures out as a grid on the
 * 2D stage. The address gives the figures and their look, and the grid's width follows from their
 * number. An optional wing is loaded once, before the figures, and every figure gets its own copy.
 * Figures load side by side, so each finds its cell by its place in the list and not by the order
 * of arrival.
 */
import { Image2D, Label, stage } from '#engine'
import { type Hierarchy, openWorld, world } from '#engine/3d/index'
import { FEET, film } from './film'
import { loadFile, openStage } from './openStage'

// Figures as panels show them, up to 30: `?figures=20101,21001&state=attack&at=360&scale=0.8&wing=8101&alpha=0.5`. Without
// `at` they are animated.

const settings = new URLSearchParams(location.search)
/**
 * The places 0 to 29 also serve as layer numbers in `film`, which keeps a camera from seeing its
 * neighbours.
 */
const ids = (settings.get('figures') ?? '20101').split(',').slice(0, 30)
const state = settings.get('state')
const at = settings.get('at')
const alpha = Number(settings.get('alpha') ?? 1)
/**
 * Cells grow more numerous with the stage's 9 to 16 shape: 30 figures give the root of 16.875,
 * about 4.1, so 5 columns and a default scale of 0.3.
 */
const across = Math.ceil(Math.sqrt((ids.length * 9) / 16))
const scale = Number(settings.get('scale') ?? 1.5 / across)

const { frame, loader, screen } = await openStage(at !== null)
await openWorld(screen, frame, loader)
stage.root.drawRect(0, 0, 720, 1280, '#f4e6c4')

const load = (figure: string) => loadFile<Hierarchy>(loader, `resources/res/role/${figure}.glb`, 'hierarchy')

const wing = settings.has('wing') ? await load(settings.get('wing')!) : null

/**
 * The label comes before the check, so a figure that did not load still shows its number with a
 * question mark in its cell.
 */
async function show(figure: string, place: number): Promise<void> {
  const file = await load(figure)
  const size = 720 / across
  const x = (place % across) * size
  const y = Math.floor(place / across) * size * 1.2
  const label = stage.root.addChild(new Label())
  label.text = file ? figure : `${figure}?`
  label.setPosition(x + 8, y + 8)
  if (!file) return
  const model = file.create()
  model.setScale(scale, scale, scale)
  if (wing) model.find('CB_GD')?.addChild(wing.create())
  for (const { look } of model.children) if (look) look.u_Alpha = alpha
  const image = stage.root.addChild(new Image2D())
  image.picture = film(model, place).picture
  // The state must be playing before the next line steps the animation to `at`, or the step would
  // go to another state.
  if (state) model.animator?.play(state)
  if (at) for (const mover of world.moving) if (mover.node === model) mover.step(Number(at))
  // In the film the feet are at 640 + `FEET`, so this puts them 1.1 cell widths below the cell's
  // top, just above its end at 1.2.
  image.setPosition(x + size / 2 - 360, y + size * 1.1 - 640 - FEET)
}

await Promise.all(ids.map(show))
screen.run(frame)
Object.assign(globalThis, { ready: true })
