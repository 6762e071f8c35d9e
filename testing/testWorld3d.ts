import { onTestFinished } from 'vitest'
import { FigureTemplateInfo } from '#config/battle/figureTemplateList'
import type { StoredRow } from '#config/templates/templateInfo'
import { stage } from '#engine'
import { type Animator, Effect3D, type Hierarchy, Node3D, world } from '#engine/3d/index'
import { configHub, dataHub, managerHub } from '#hubs'
import { connectWorld } from '#scene/connectWorld'
import { SceneType } from '#scene/sceneContext'
import { FonclipManager } from '#ui/fonclipManager'
import { clearWorld } from './clearStage'
import { type TestBattleOptions, testBattle } from './testBattle'
import { rows, type testHubs } from './testHubs'
import { testScreen } from './testScreen'

/** Records the clips that it should play. */
export class NotingAnimator implements Animator {
  speed = 1
  isSeated = false
  state = 'stand'
  readonly played: [state: string, fade: number | 'trigger'][] = []

  has = (): boolean => true

  play(state: string, fade = 0): void {
    this.state = state
    this.played.push([state, fade])
  }

  trigger(state: string): void {
    this.state = state
    this.played.push([state, 'trigger'])
  }

  dispose(): void {}
}

/** A figure with a body, a weapon and the usual bones, which are one unit apart in height. */
const model: Hierarchy = {
  create() {
    const root = new Node3D('figure')
    root.animator = new NotingAnimator()
    for (const name of ['body', 'weapon'])
      root.addChild(new Node3D(name)).look = { u_LightX: 1, u_RimDirX: 1, u_Alpha: 1, flash: 0 }
    const chest = root.addChild(new Node3D('chest'))
    for (const name of ['CB_GD', 'hit_GD', 'shoot_GD']) chest.addChild(new Node3D(name)).y = 1
    return root
  },
  destroy() {},
}

const effect: Hierarchy = { create: () => new Effect3D('effect', { length: 1000, cutIn: true, parts: [] }), destroy() {} }

export type TestFigure = Partial<StoredRow<typeof FigureTemplateInfo>> & { id: number }

const leaveWorld = () => clearWorld(new Set([world.mainCamera]))

/**
 * `testScreen` with an empty 3D world and some figures. Figures of type 1 are models, all others effects. The file of figure 7
 * is "7.3d"; it loads at once unless the test deletes it from `files`.
 */
export function testWorld3d(figures: TestFigure[], tables: Parameters<typeof testHubs>[0] = {}) {
  stage.fit(720, 1280)
  const figureTemplateList = rows(FigureTemplateInfo, ...figures.map(figure => ({ path: `${figure.id}.3d`, ...figure })))
  const screen = testScreen({ tables: { figureTemplateList, ...tables } })
  // Models of an earlier test release their files, which needs the hubs.
  leaveWorld()
  onTestFinished(leaveWorld)
  connectWorld()
  Object.assign(managerHub, { fonclipManager: new FonclipManager() })
  for (const { id, type } of figures) screen.files.set(`${id}.3d`, type === 1 ? model : effect)
  return Object.assign(screen, {
    sceneRoot: world.root.addChild(new Node3D('scene')),
    figure: (id: number) => configHub.figureTemplateList.getInfo(id)!,
    /** Loads a file that was held back. */
    deliver: (id: number) => screen.arrive(`${id}.3d`, figures.find(figure => figure.id === id)?.type === 1 ? model : effect),
  })
}

/** `testBattle` in a `testWorld3d`: a visible scene whose battle clock runs with the frames. */
export function testScene(figures: TestFigure[], options: TestBattleOptions = {}, type: number = SceneType.gate) {
  let screen!: ReturnType<typeof testWorld3d>
  const battle = testBattle({ ...options, openHubs: tables => (screen = testWorld3d(figures, tables)) })
  const context = { type, sceneRoot: screen.sceneRoot, isHide: false, sceneInfo: battle.scene }
  managerHub.tickManager.addTick(elapsed => battle.scene.step(elapsed, dataHub.battleSpeed[type]), context)
  return { screen, battle, context }
}
