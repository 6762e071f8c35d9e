/*
 * Checks how the stage and the replay share one camera, one set of screen layers and the heroes'
 * models. The tests switch scenes through `changeToScene` or `reConnect` and then read root
 * positions, visibility and model parents. Others check that the two battle clocks run
 * independently and that a hero's death on the stage reaches the game-wide dispatcher.
 */
import { expect, test } from 'vitest'
import { EventType as E } from '#config/eventType.table'
import { dataHub, managerHub } from '#hubs'
import { heard } from '#testing/testBattle'
import { testFightScene } from '#testing/testFightScene'
import { SceneType } from './sceneContext'

function shownLayers(): string[] {
  const { sceneLayer, layer1, layer2, sceneLayer2 } = managerHub.uiManager
  return [sceneLayer, layer1, layer2, sceneLayer2].filter(layer => layer.visible).map(layer => layer.name)
}

test('a replay takes the camera, the layers and the models from the stage; a reconnect gives them back', () => {
  const { scenes, add, viewOf } = testFightScene()
  const { gateSceneController: gate, battleSceneController: replay } = scenes
  // A function, because the same values are read again after each switch.
  const state = () => [gate.sceneRoot.x, gate.isHide, replay.sceneRoot.x, replay.isHide, replay.sceneRoot.active, shownLayers()]
  const hero = add()

  scenes.changeToScene(SceneType.replay)
  expect(state()).toEqual([-300, true, 0, false, true, ['sceneLayer2']])
  // A hero added during the replay gets no model either, so clearing the existing models once
  // would not be enough.
  expect([viewOf(hero).model, viewOf(add()).model, replay.getNoCreateModel()]).toEqual([null, null, false])

  scenes.reConnect()
  expect(state()).toEqual([0, false, 300, true, false, ['sceneLayer', 'layer1', 'layer2']])
  expect(viewOf(hero).model?.parent).toBe(gate.sceneRoot)
})

test('a panel that closes during a replay does not keep the models from coming back after it', () => {
  const { scenes, add, viewOf } = testFightScene()
  const { gateSceneController: gate } = scenes
  const hero = add()
  scenes.changeToScene(SceneType.replay)
  // Showing the stage while the replay is on must leave the heroes without models. After the
  // return to the stage, the same call must bring them back.
  gate.setVisible(true)
  expect([viewOf(hero).model, viewOf(add()).model]).toEqual([null, null])
  scenes.changeToScene(SceneType.gate)
  gate.setVisible(true)
  expect(viewOf(hero).model?.parent).toBe(gate.sceneRoot)
})

test('each clock runs at the speed of its scene, seen or not', () => {
  const { scenes, run } = testFightScene()
  const clocks = () => [scenes.gateSceneController, scenes.battleSceneController].map(scene => scene.sceneInfo.battleTimeSec)
  run(10)
  const [gate, replay] = clocks()
  // The stage reads index 1 and the replay index 2, so 1000 ms add 2000 to one clock and 3000 to
  // the other, although the stage is set invisible.
  dataHub.battleSpeed = [1, 2, 3]
  scenes.gateSceneController.setVisible(false)
  run(1000)
  expect(clocks()).toEqual([gate + 2000, replay + 3000])
})

test('the screens hear of a fallen hero of the stage', () => {
  const { scene } = testFightScene()
  const fallen = heard(managerHub.gameDispatcher, E.Battle_Obj_Dead)
  scene.sceneInfo.event(E.Battle_Obj_Dead, 101)
  expect(fallen).toEqual([101])
})
