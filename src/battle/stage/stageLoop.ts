/**
 * The rules of the main-line stage, on the battle clock and without a screen. One chapter is the waves of one gate:
 *
 *     setChapter -> createFighters -> walkIn -> fight -> (transition -> move -> fight)* -> chapterWon or waveLost
 *
 * What happens in real time around a chapter (map, pauses, server, retry) belongs to the host: `GateController` in the game,
 * `GateRun` in tools and tests.
 */

import { SceneConst as S } from '#config/battle/sceneConst.table'
import { EventType as E } from '#config/eventType.table'
import type { GateTemplateInfo } from '#config/gates/gateTemplateList'
import { configHub } from '#hubs'
import type { RoleInfo } from '../fighter/roleInfo'
import type { SceneInfo } from '../sceneInfo'
import { readLeaderData } from './leaderData'
import type { StageHost } from './stageHost'
import { createSelfTeamList, type StageTeam } from './stageTeam'
import { StageWalks } from './stageWalks'

// Milliseconds of the battle clock.
const CHECK_INTERVAL = 200
/** After a won wave: until its effects are cleared, and until the team moves on. */
const CLEAN_UP_TIME = 300
const MOVE_ON_TIME = 2000
/** A chapter that hangs is restarted this long after the start of a fight or a loss, or after a win. */
const STUCK_TIME = 75_000
const STUCK_TIME_AFTER_WIN = 15_000

const isDown = (fighter: RoleInfo) => fighter.getIsDead() && !fighter.getPropertys().isPhoenixRelive
const keepsSideUp = (fighter: RoleInfo) => !fighter.isCallMonster && !fighter.isElf && !isDown(fighter)

/** The coins shown on the walk to a wave, from the second on. */
export function waveCoins(coinBase: number, wavePlace: number): number {
  const steps = 2 * (wavePlace - 1)
  return Math.floor(coinBase * (steps >= 10 ? 10 : steps - 1) * 0.1)
}

export class StageLoop {
  /** The number of the wave, from 1. */
  wavePlace = 0
  /** The fighters of the chapter exist. */
  isCreated = false
  /** The win and fail checks run. */
  isFighting = false

  private readonly leaderData = readLeaderData()
  private readonly walks: StageWalks
  private rows: readonly GateTemplateInfo[] = []
  private coinBase = 0
  private teamPower = 0
  private lastCheckTime = 0
  private transitionStart = 0
  private isTransitionCleared = false
  private stuckMark: number | null = null

  constructor(
    private readonly scene: SceneInfo,
    private readonly host: StageHost,
  ) {
    this.walks = new StageWalks(scene, host, this)
  }

  get waveCount(): number {
    return this.rows.length
  }

  /** In the first gates the leader fights by taps, no time runs and the team cannot lose. */
  get isGuided(): boolean {
    return this.host.getCurrentGateId() < this.leaderData.guidedGates
  }

  // Chapter

  /** Ends whatever runs and empties the field, without events. The stuck guard stays. */
  clear(): void {
    const { scene } = this
    this.stopChecks()
    this.walks.stop()
    scene.ticks.removeTick(this.transitionTick, this)
    scene.sceneAoeList.clearAll()
    scene.sceneObjList.clearAll()
    scene.sceneObjList.clearVideoYubeiList()
    scene.needCheckBuffGroupIds = null
    scene.needCheckCutBuff = false
    this.isCreated = false
  }

  /** Like `clear`, but the stuck guard stops too, so nothing starts again. */
  stop(): void {
    this.clear()
    this.scene.isBattleFighting = false
    this.rows = []
    this.stuckMark = null
  }

  setChapter(rows: readonly GateTemplateInfo[]): void {
    this.rows = rows
    this.wavePlace = 1
    this.coinBase = configHub.gateCopperTemplateList.getMonsterCopper(rows[0].id)
  }

  createFighters(team: StageTeam): void {
    this.isCreated = true
    this.teamPower = createSelfTeamList(this.scene, team, this.leaderData, this.host.getCurrentGateId())
    this.createOneWaveMonster()
  }

  walkIn(): void {
    this.walks.walkIn()
    this.scene.ticks.addTick(this.stuckTick, this)
  }

  private createOneWaveMonster(): void {
    const { scene, teamPower } = this
    const { gateTemplateList, monsterTemplateList, conditionTemplateList } = configHub
    const gate = scene.isTesting ? 1 : this.host.getCurrentGateId() + 1
    scene.enemyHurtAddRate = 1
    scene.sceneObjList.createGateEnemyList(this.rows[this.wavePlace - 1].monsterList, gate)
    if (gate > gateTemplateList.Max_GateId && teamPower > 0 && teamPower <= monsterTemplateList.getPowerThreshold(gate))
      scene.enemyHurtAddRate = conditionTemplateList.getWeakTeamRates().hurtRate / 100
  }

  // Fight

  /** With `resume`, buffs and cool-downs go on from where they were held. */
  startFight(resume = false): void {
    const { scene, host } = this
    if (!this.isCreated) return
    for (const fighter of scene.sceneObjList.getSelfList()) {
      fighter.startFight(resume)
      if (!fighter.buffInfo.getIsHide()) host.setShown(fighter, true)
    }
    scene.sceneObjList.leader?.startFight()
    this.isFighting = true
    scene.currentWaveRunTime = 0
    this.markProgress()
    scene.ticks.addTick(this.update, this)
    scene.buffController.start()
    host.fightStarted()
  }

  resumeFight(): void {
    this.startFight(true)
  }

  private stopFight(keep = false): void {
    const { scene } = this
    this.walks.stop()
    scene.buffController.stop()
    this.host.fightStopped()
    scene.sceneAoeList.clearAll()
    for (const fighter of scene.sceneObjList.getAllList()) if (!fighter.getIsDead()) fighter.stopFight(keep)
    scene.sceneObjList.leader?.stopFight()
    scene.isBattleFighting = false
    this.stopChecks()
  }

  private holdFight(): void {
    this.stopFight(true)
  }

  private stopChecks(): void {
    this.isFighting = false
    this.scene.currentWaveRunTime = 0
    this.scene.ticks.removeTick(this.update, this)
  }

  private update(elapsed: number): void {
    const { scene, host, isGuided } = this
    scene.sceneAoeList.updateLifeTime()
    scene.sceneObjList.updateLifeTime()
    if (isGuided) host.guidedTimePassed(elapsed)
    if (scene.isTesting && this.wavePlace >= 2) return
    if (!isGuided) {
      if (host.isHeldByGuide()) return
      scene.currentWaveRunTime += elapsed
      scene.event(E.Gate_Time_Update)
      if (scene.currentWaveRunTime >= S.WAVE_TIME) {
        this.fail()
        return
      }
    }
    if (scene.battleTimeSec - this.lastCheckTime > CHECK_INTERVAL) this.check()
  }

  private check(): void {
    const { leader } = this.scene.sceneObjList
    this.lastCheckTime = this.scene.battleTimeSec
    const isLost = this.isTeamDown()
    if (!isLost && !this.areMonstersDown()) return
    const damage = leader?.recordTotalHurt ?? 0
    if (leader) leader.recordTotalHurt = 0
    if (isLost) this.fail()
    else if (this.wavePlace >= this.waveCount) this.win()
    else this.nextWave()
    if (damage !== 0) this.host.leaderHurt(damage)
  }

  isTeamDown(): boolean {
    const list = this.scene.sceneObjList
    return !this.isGuided && !list.hasYubeiObj() && !list.getSelfList().some(keepsSideUp)
  }

  private areMonstersDown(): boolean {
    const monsters = this.scene.sceneObjList.getAllEnemyList()
    for (const monster of monsters) monster.checkNeedInitiate()
    return !monsters.some(keepsSideUp)
  }

  private win(): void {
    this.stuckMark = this.scene.battleTimeSec - STUCK_TIME + STUCK_TIME_AFTER_WIN
    this.stopFight()
    for (const fighter of this.scene.sceneObjList.getAllList()) {
      if (fighter.getIsDead()) continue
      fighter.actionReset()
      fighter.walkStop()
    }
    this.host.chapterWon()
  }

  private fail(): void {
    this.stopFight()
    this.markProgress()
    this.host.waveLost()
  }

  // Between waves

  private nextWave(): void {
    this.wavePlace++
    this.holdFight()
    this.createOneWaveMonster()
    this.host.waveWon()
    this.transitionStart = this.scene.battleTimeSec
    this.isTransitionCleared = false
    this.scene.ticks.addTick(this.transitionTick, this)
  }

  private transitionTick(): void {
    const time = this.scene.battleTimeSec - this.transitionStart
    if (time >= CLEAN_UP_TIME && !this.isTransitionCleared) this.cleanUp()
    if (time < MOVE_ON_TIME) return
    this.scene.ticks.removeTick(this.transitionTick, this)
    this.walks.moveOn()
    this.host.movesOn(this.wavePlace, waveCoins(this.coinBase, this.wavePlace))
  }

  private cleanUp(): void {
    this.isTransitionCleared = true
    this.scene.skillMoves.clearAll()
    this.host.clearEffects()
    for (const fighter of this.scene.sceneObjList.getAllList()) {
      if (fighter.getIsDead()) continue
      fighter.walkStop()
      if (fighter.isCallMonster && !fighter.moveMapNoHide) this.host.setShown(fighter, false)
    }
  }

  // Stuck guard

  /** The stuck guard counts from now. */
  markProgress(): void {
    this.stuckMark = this.scene.battleTimeSec
  }

  private stuckTick(): void {
    if (this.stuckMark === null || this.scene.battleTimeSec - this.stuckMark < STUCK_TIME) return
    this.stuckMark = null
    this.host.stuck()
  }
}
