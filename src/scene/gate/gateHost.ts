/*
 * Turns what happens in a chapter into calls on the gate scene's managers, the shared hubs and the
 * two chapter-end callbacks, without deciding anything about the fight. A fighter's view is looked
 * up afresh through viewOf at each use and may be absent, hence the optional calls. The only state
 * that changes here belongs to the trial hero: heroWalksIn uses up the flag and starts the effect,
 * which ends by completing, when ownArrived comes, or in clearAll. A move to the next wave starts
 * in movesOn and ends in two parts, scrollEnded for the ground and moveEnded for the coins.
 */
import { LeaderObjId } from '#battle/field/objectIds'
import type { RoleInfo } from '#battle/fighter/roleInfo'
import { StageHost } from '#battle/stage/stageHost'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { EventType as E } from '#config/eventType.table'
import { dataHub, managerHub } from '#hubs'
import type { Tl3DEffect } from '../effects/tl3DEffect'
import { type GateScene, viewOf } from './gateScene'

const RECHARGE_HERO_EFFECT = 310101

/** What the gate controller decides itself. */
interface ChapterEnds {
  lost(): void
  stuck(): void
}

/** Shows the course of a chapter in the gate scene, and tells the guide, the HUD and the server of it. */
export class GateHost extends StageHost {
  /** The next hero who walks in is the trial hero of the guide. */
  isRechargeHeroNext = false
  private rechargeEffect: Tl3DEffect | null = null

  constructor(
    private readonly scene: GateScene,
    private readonly ends: ChapterEnds,
  ) {
    super()
  }

  /** Everything that the scene shows of a chapter. */
  clearAll(): void {
    const { scene } = this
    this.endRechargeEffect()
    scene.mapManager.stopMoveMap()
    scene.skillEffectManager.clearAll()
    scene.bloodInfoManager.clearAll()
    // The drop controller's clearAll leaves its scrolling flag as it is, so the flag is reset
    // separately. Otherwise coins of the next chapter could slide over ground that stands still.
    scene.dropController?.mapMove(false)
    scene.dropController?.clearAll()
    scene.aoeController.clearAll()
    scene.objController.clearAll()
  }

  getCurrentGateId(): number {
    return dataHub.selfPlayerInfo.currentGateId
  }

  chapterWon(): void {
    const { scene } = this
    scene.objController.battleEndClearEffect()
    for (const fighter of scene.sceneInfo.sceneObjList.getAllList())
      if (!fighter.getIsDead()) viewOf(scene, fighter)?.playActionByTrigger(S.ACTION_WIN)
    dataHub.isSendBattleResult = true
    managerHub.commonMessageSender.sendGatePass()
  }

  waveLost(): void {
    this.ends.lost()
  }

  stuck(): void {
    this.ends.stuck()
  }

  override leaderHurt(damage: number): void {
    managerHub.missionMessageSender.sendLeaderHurt(damage)
  }

  override isHeldByGuide(): boolean {
    return managerHub.newlyGuideManager.getIsInScene()
  }

  override guidedTimePassed(elapsed: number): void {
    managerHub.newlyGuideManager.checkShowFightGuide(elapsed)
  }

  override heroWalksIn(hero: RoleInfo): void {
    if (!this.isRechargeHeroNext) return
    // Used up before the effect is created, so one request marks one hero even when no effect
    // comes back.
    this.isRechargeHeroNext = false
    const effect = managerHub.effectManager.create(RECHARGE_HERO_EFFECT, this.scene.type)
    if (!effect) return
    this.rechargeEffect = effect
    // Drops the reference when the effect ends by itself, so that a later endRechargeEffect has
    // nothing left to dispose.
    effect.setCompleteCallBack(this.forgetRechargeEffect, this)
    effect.setParent(this.scene.sceneRoot)
    viewOf(this.scene, hero)?.addEffect(effect)
    effect.play()
  }

  override ownArrived(): void {
    this.endRechargeEffect()
  }

  private endRechargeEffect(): void {
    this.rechargeEffect?.dispose()
    this.forgetRechargeEffect()
  }

  private forgetRechargeEffect(): void {
    this.rechargeEffect = null
  }

  override teamArrived(): void {
    managerHub.gameDispatcher.event(E.GateFight_WalkInScene)
    if (this.isHeldByGuide()) managerHub.newlyGuideManager.doNewly()
  }

  override fightStarted(): void {
    this.scene.skillEffectManager.start()
    this.scene.bloodInfoManager.start()
  }

  override fightStopped(): void {
    this.scene.aoeController.clearAll()
  }

  override waveWon(): void {
    this.scene.dropController?.playCopperMotion()
  }

  override movesOn(wavePlace: number, coins: number): void {
    this.scene.mapManager.startMoveMap(this.scene.type)
    dataHub.selfPlayerInfo.updateGateWave(wavePlace, coins)
    // From now on coins that are being collected take on the ground's speed; without the flag they
    // would hop and come down in place.
    this.scene.dropController?.mapMove(true)
    // The leader keeps its place, but its mount has to keep up with the ground.
    this.scene.objController.getObj(LeaderObjId)?.playWalk()
  }

  override scrollEnded(): void {
    // Stops the ground, the wind and the leader's walk. The coins' flag stays set until moveEnded.
    this.scene.mapManager.stopMoveMap()
    this.scene.objController.getObj(LeaderObjId)?.playStand()
  }

  override moveEnded(): void {
    // Coins that already slide keep their last speed, because playMove sets it only while the flag
    // is on and never resets it. Coins that begin later stay in place.
    this.scene.dropController?.mapMove(false)
  }

  override clearEffects(): void {
    this.scene.skillEffectManager.clearAll()
    this.scene.objController.battleEndClearEffect()
  }

  override setShown(fighter: RoleInfo, isShown: boolean): void {
    const view = viewOf(this.scene, fighter)
    if (isShown) view?.show()
    else view?.hide()
  }

  override marches(fighter: RoleInfo): void {
    viewOf(this.scene, fighter)?.playWalk()
  }
}
