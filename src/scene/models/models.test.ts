import { beforeEach, expect, test } from 'vitest'
import { type Image2D, Node2D } from '#engine'
import { isAwaited } from '#engine/2d/pictures'
import { pictureCameras } from '#engine/3d/camera3d'
import { world } from '#engine/3d/index'
import { dataHub, managerHub } from '#hubs'
import { type NotingAnimator, testWorld3d } from '#testing/testWorld3d'
import { TUINode } from '#ui/kit/tuiNode'
import { FigureSlot } from './figureSlot'
import { TlModel } from './tlModel'
import { UIModel } from './uiModel'

const [HERO, WING, OTHER_WING, GLOW] = [1, 2, 3, 4]
let screen: ReturnType<typeof testWorld3d>

beforeEach(() => {
  screen = testWorld3d([
    { id: HERO, type: 1, scale: '20,20,20' },
    { id: WING, type: 1 },
    { id: OTHER_WING, type: 1 },
    { id: GLOW },
  ])
})

const take = (scene = 1) => managerHub.poolManager.getObjClass(TlModel.KEY, TlModel, screen.figure(HERO), scene)
const animatorOf = (model: TlModel) => model.getModel()!.animator as NotingAnimator
const lookOf = (model: TlModel) => model.getChildByPath('figure/weapon')!.look!

function loaded(model = take()): TlModel {
  model.startLoad()
  screen.services.step(3)
  return model
}

test('what was set before the load holds after it, except the alpha', () => {
  const model = take()
  model.setPosition(1, 2, 3)
  model.setScale(-2, -2, -2)
  model.setRotation(155, 0, 0)
  model.setLightX(-1)
  model.setBattleSpeed(2)
  model.setAlpha(0.5)
  model.playActionByTrigger('run')
  const figure = loaded(model).getModel()!
  expect([model.y, model.scale.x, figure.y, figure.scale.x, Math.round(figure.rotation.x)]).toEqual([2, 1, 0, -2, 155])
  expect(lookOf(model)).toMatchObject({ u_LightX: -1, u_RimDirX: -1, u_Alpha: 1 })
  expect(animatorOf(model)).toMatchObject({ speed: 2, played: [] })
  model.setAlpha(0.4)
  expect(lookOf(model).u_Alpha).toBe(0.4)
})

test('running is not restarted, fast figures change at once, and a death begins a frame later', () => {
  const model = loaded()
  for (const action of ['run', 'run', null, 'run', 'stand', 'stand']) model.playActionByTrigger(action)
  expect(
    animatorOf(model)
      .played.splice(0)
      .map(([state]) => state),
  ).toEqual(['run', 'run', 'stand', 'stand'])
  for (const speed of [1.5, 1, 1, 3]) {
    model.setBattleSpeed(speed)
    model.playActionByTrigger('attack')
  }
  model.playActionByTrigger('die')
  expect(
    animatorOf(model)
      .played.splice(0)
      .map(([, fade]) => fade),
  ).toEqual([0, 0, 0.15, 0])
  screen.services.step(2)
  expect(animatorOf(model).played).toEqual([['die', 0.15]])
})

test('a cached model comes back standing, with its instance and wing, and is ready at once', () => {
  const model = take()
  model.setWingId(WING)
  const figure = loaded(model).getModel()
  const [wing] = model.getBone('CB_GD')!.children
  model.setAlpha(0.2)
  model.setBattleSpeed(3)
  model.setVisible(false)
  model.playActionByTrigger('die')
  screen.services.step()
  model.dispose()

  let isReady = false
  expect(take()).toBe(model)
  model.setWingId(WING)
  model.setResCompleteCallBack(() => (isReady = true))
  model.startLoad()
  expect([isReady, model.getModel() === figure, wing.destroyed, model.active, lookOf(model).u_Alpha]).toEqual([
    true,
    true,
    false,
    true,
    1,
  ])
  expect(animatorOf(model)).toMatchObject({ state: 'stand', speed: 1 })

  model.setWingId(OTHER_WING)
  loaded(model)
  expect([wing.destroyed, model.getBone('CB_GD')!.children.length]).toEqual([true, 1])
})

test('a wing that is replaced while it loads never appears', () => {
  screen.files.delete(`${WING}.3d`)
  const model = take()
  model.setWingId(WING)
  loaded(model).setWingId(0)
  screen.deliver(WING)
  expect(model.getBone('CB_GD')!.children).toEqual([])
})

test('a model of no scene is destroyed and gives its files back; the test switch loads nothing', () => {
  const model = take(0)
  model.setWingId(WING)
  loaded(model).dispose()
  screen.services.step(3)
  expect([model.destroyed, screen.loaded.size]).toEqual([true, 0])
  dataHub.pinbiObjId = 6
  expect(loaded().getModel()).toBeNull()
})

test('a UI model tells of its figure, then of its picture, which lies on top with its centre at the offset', () => {
  const container = new Node2D()
  const model = new UIModel()
  const told: string[] = []
  model.setWingId(WING)
  model.setResInfo(screen.figure(HERO))
  model.setContainer(container)
  container.addChild(new Node2D())
  model.setResCompleteCallBack(() => told.push(`figure ${pictureCameras.size}`))
  model.setCameraCompleteCallBack(() => told.push(`picture ${pictureCameras.size}`))
  model.setOffset(360, 640)
  model.setTextureSize(820, 1680)
  model.setPosition(1, 1, 1)
  loaded(model)
  expect(told).toEqual(['figure 0', 'picture 1'])
  expect(container.children[1] as Image2D).toMatchObject({ x: -50, y: -200, width: 820, height: 1680 })
  expect(model.worldPosition()).toEqual({ x: 10000, y: 10000, z: 10000 })
})

test('each UI model has a render layer for itself, its wing and its effects, until all are taken', () => {
  const slots = Array.from({ length: 31 }, () => new FigureSlot({ wing: WING }))
  const models = slots.map(slot => slot.show(screen.root, HERO)!)
  const glow = managerHub.effectManager.create(GLOW)!
  models[7].addEffect(glow)
  glow.play()
  screen.services.step(4)
  expect(models.map(model => model.renderLayer)).toEqual([...Array(30).keys(), 0])
  expect(new Set(models[7].descendants().map(node => node.renderLayer))).toEqual(new Set([7]))
  expect(glow.isPlaying).toBe(true)
  expect(slots[5].show(screen.root, HERO)!.renderLayer).toBe(5)
})

test('a slot poses its figure, replaces it, and leaves nothing when its container ends', () => {
  const container = screen.root.addChild(new Node2D())
  const slot = new FigureSlot({ scale: 0.5, rowScale: true, greet: true })
  const first = slot.show(container, HERO)!
  screen.services.step(2)
  expect([first.getScale().x, animatorOf(first).state]).toEqual([1, 'show'])
  slot.show(container, WING)
  expect([first.destroyed, slot.figureId, container.childCount]).toEqual([true, WING, 1])
  screen.services.step(2)
  container.destroy()
  screen.services.step(3)
  expect([slot.model, pictureCameras.size, screen.loaded.size]).toEqual([null, 0, 0])
  expect(world.root.children).toEqual([world.mainCamera, screen.sceneRoot])
  expect(slot.show(screen.root, 99)).toBeNull()
})

test('a figure shown large loads its close-up, and ends with the node that owns it', () => {
  screen = testWorld3d([{ id: HERO, type: 1, path: 'hero.glb' }])
  const place = new TUINode()
  place.setPrefab(new Node2D())
  const models = [0.36, 0.8].map(scale => new FigureSlot({ scale }).show(place, HERO)!)
  screen.services.step(2)
  expect(screen.waiting).toEqual(['hero.glb', 'hero.close.glb'])
  place.doClear()
  expect(models.map(model => model.destroyed)).toEqual([true, true])
})

test('a screen waits for its figure and the wing, until these have come, are missing or are given up', () => {
  const container = new Node2D()
  const isAwaitedIn = () => isAwaited(waiter => waiter instanceof Node2D && waiter.parent === container)
  const load = (lacking: number, wing: number) => {
    screen.files.delete(`${lacking}.3d`)
    const model = new UIModel()
    model.setWingId(wing)
    model.setResInfo(screen.figure(HERO))
    model.setContainer(container)
    return loaded(model)
  }
  // The wing is there first.
  const model = load(HERO, WING)
  expect(isAwaitedIn()).toBe(true)
  screen.deliver(HERO)
  screen.services.step(3)
  expect([isAwaitedIn(), model.getBone('CB_GD')!.children.length]).toEqual([false, 1])
  load(OTHER_WING, OTHER_WING)
  expect(isAwaitedIn()).toBe(true)
  const figures = new Set<object>(container.children)
  container.destroy()
  expect(isAwaited(waiter => figures.has(waiter))).toBe(false)
})
