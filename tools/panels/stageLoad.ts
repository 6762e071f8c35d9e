import { Side } from '#battle/field/sides'
import { SceneConst } from '#config/battle/sceneConst.table'
import { EventType } from '#config/eventType.table'
import { stage } from '#engine'
import { world } from '#engine/3d/index'
import { dataHub, managerHub } from '#hubs'
import { SceneType } from '#scene/sceneContext'
import { playerTeam } from '#state/playerTeam'
import type { Leaks } from '#testing/panels/leaks'
import type { SteppedClient } from '#testing/screen/steppedClient'

// Code that runs in the page for the measurements of the running stage (bench/battle.ts).

const OWN = 11
const ENEMIES = 6
const HARD_GATE = 305
/** Gates that the showcase account wins at once. Together they use all maps. */
const PASS = { from: 20, to: 120 }
const TOP_SPEED = 5
const PATIENCE_MS = 120_000
/** Game time after which unused files are released, including the maps of past gates. */
const SWEEP_MS = 150_000

const gateScene = () => managerHub.moduleControllers.gateSceneController!

/** A fight of eleven against six with the HUD. The returned function, run each frame, keeps all alive and time from ending. */
export async function startCrowdedFight(client: SteppedClient): Promise<() => void> {
  const { sceneInfo, gateController } = gateScene()
  const list = sceneInfo.sceneObjList
  await client.command('gate', { gate: HARD_GATE })
  await client.closeAll()
  dataHub.battleSpeed.fill(1)
  gateController.startInitByChapter()
  await client.until(() => sceneInfo.isBattleFighting, 'the fight', PATIENCE_MS)
  const standing = (isEnemy: boolean) => list.formatTableToArray(list.getSide(isEnemy)).length
  const { heroes } = playerTeam()
  // Without the leader, who is the eleventh fighter.
  for (let i = 0; standing(Side.own) < OWN - 1; i++) {
    const hero = list.createHero(heroes[i % heroes.length], Side.own)
    hero.setPosition(-3, i + 0.5)
    list.addObj(hero)
    hero.startFight()
  }
  const [monster] = dataHub.selfPlayerInfo.nextGateTempList![0].monsterList
  for (let i = 0; standing(Side.enemy) < ENEMIES; i++) list.createGateEnemyList([[monster[0], 0, -150, i * 100]], HARD_GATE)
  for (const fighter of list.getAllList()) {
    fighter.getPropertys().processBuffOrSkillData([[SceneConst.buff_effect_donot_to_die]])
    gateScene().objController.getObj(fighter.objId)?.show()
  }
  const keepGoing = () => {
    sceneInfo.currentWaveRunTime = 1000
    gateController.clearErroTime()
  }
  // Waits until all models, effects and sheets of the fight have loaded.
  for (let second = 0; second < 30; second++) {
    keepGoing()
    await client.run(1000)
  }
  if (standing(Side.own) < OWN - 1 || standing(Side.enemy) < ENEMIES) throw new Error('the fight has lost fighters')
  return keepGoing
}

/** Wins the gates of one pass, draws a frame of each wave, and returns the number of gates. Ends at the start of a chapter. */
export async function passGates(client: SteppedClient, draw: () => void): Promise<number> {
  const player = dataHub.selfPlayerInfo
  await client.command('gate', { gate: PASS.from })
  await client.closeAll()
  dataHub.battleSpeed[SceneType.gate] = TOP_SPEED
  gateScene().gateController.startInitByChapter()
  const { gameDispatcher } = managerHub
  gameDispatcher.on(EventType.GateFight_WalkInScene, draw, draw)
  player.on(EventType.Gate_Wave_Update, draw, draw)
  for (let gate = PASS.from + 1; gate <= PASS.to; gate++) {
    // Prevents the lock screen, which would hide the stage and add its own nodes.
    dataHub.settingInfo.resetEcoTime()
    await client.until(() => player.currentGateId >= gate, `gate ${gate}`, PATIENCE_MS)
  }
  gameDispatcher.off(EventType.GateFight_WalkInScene, draw, draw)
  player.off(EventType.Gate_Wave_Update, draw, draw)
  return PASS.to - PASS.from
}

/** Counts objects in memory after the stage has stopped and the caches of past gates have been released. */
export async function countHeld(client: SteppedClient, leaks: Leaks): Promise<{ nodes: number; listeners: number }> {
  gateScene().gateController.stop()
  managerHub.poolManager.clearAllObjCache(SceneType.gate)
  await client.run(SWEEP_MS)
  return { nodes: countNodes(stage.root) + countNodes(world.root), listeners: leaks.look().length }
}

interface Tree {
  readonly children: readonly Tree[]
}

const countNodes = (node: Tree): number => node.children.reduce((sum, child) => sum + countNodes(child), 1)
