import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { RoleInfo } from '../fighter/roleInfo'
import type { SceneInfo } from '../sceneInfo'
import type { StageHost } from './stageHost'
import type { StageLoop } from './stageLoop'

/** Scene units a second. Monsters of a later wave come faster, as the ground moves with them. */
const WALK_IN_SPEED = 4
const SCROLL_IN_SPEED = 10
/** Milliseconds into the move at which the next monsters begin to appear. */
const MONSTER_SHOW_TIME = S.FAKE_MOVE_TIME - 500

const walks = (fighter: RoleInfo) => !fighter.getIsDead() && !fighter.isElf

/** The walks of the stage loop: into the scene, and on to the next wave. Each ends in the start of the fight. */
export class StageWalks {
  private ownWalkers = 0
  private ownArrived = 0
  private monsterWalkers = 0
  private monstersArrived = 0
  /** Milliseconds since the monsters' walk-in or the move began. */
  private clock = 0

  constructor(
    private readonly scene: SceneInfo,
    private readonly host: StageHost,
    private readonly loop: StageLoop,
  ) {}

  walkIn(): void {
    const { sceneObjList: list, ticks } = this.scene
    const heroes = list.getSelfList().filter(walks)
    const walkers = list.leader ? [...heroes, list.leader] : heroes
    this.ownWalkers = walkers.length
    this.ownArrived = 0
    for (const walker of walkers) {
      if (walker !== list.leader) walker.useSkillByInScene()
      this.walk(walker, WALK_IN_SPEED, S.CREATE_OFFSET_X, this.onOwnWalkedIn)
    }
    for (const hero of heroes) this.host.heroWalksIn(hero)
    this.expectMonsters(list.getAllEnemyList().filter(walks).length)
    ticks.addTick(this.monsterWalkTick, this)
  }

  /** The team glides back to its slots while the map scrolls, and the next monsters come toward it. */
  moveOn(): void {
    const { scene } = this
    const list = scene.sceneObjList
    const movers = list.getSelfList().filter(walks)
    this.ownWalkers = movers.length
    this.ownArrived = 0
    for (const mover of movers) {
      this.host.marches(mover)
      mover.setTargetX(1)
      mover.actionReset()
      const { x, z } = mover.position
      // A summon of the leader or of an elf has no slot.
      const slot = list.selfPosList[mover.place - 1] ?? { x, y: z }
      const strayZ = mover.moveMapNoHide ? 2 * scene.jitter() : 0
      const strayX = mover.moveMapNoHide ? scene.jitter() : 0
      mover.doFakeMove(slot.x - x + strayX, slot.y - z + strayZ, S.FAKE_MOVE_TIME, this.onOwnMoved, this)
    }
    this.expectMonsters(list.getAllEnemyList().filter(enemy => !enemy.getIsDead() && enemy.delayWalkTime !== null).length)
    scene.ticks.addTick(this.moveTick, this)
  }

  /** Fighters that arrive after this start no fight. */
  stop(): void {
    this.ownWalkers = 0
    this.expectMonsters(0)
    this.stopTicks()
  }

  private stopTicks(): void {
    this.scene.ticks.removeTick(this.monsterWalkTick, this)
    this.scene.ticks.removeTick(this.moveTick, this)
  }

  private expectMonsters(count: number): void {
    this.monsterWalkers = count
    this.monstersArrived = 0
    this.clock = 0
  }

  private walk(walker: RoleInfo, speed: number, dx: number, onArrival: (walker: RoleInfo) => void): void {
    walker.updateSpeed(speed)
    walker.setPath([{ x: walker.position.x + dx, y: walker.position.z }], onArrival, this)
  }

  private onOwnWalkedIn(walker: RoleInfo): void {
    this.host.ownArrived()
    walker.inSceneCompleteUpdateSpeed()
    if (++this.ownArrived !== this.ownWalkers) return
    // Asked before `teamArrived`, which may end the guide's hold.
    const isHeld = this.host.isHeldByGuide()
    this.host.teamArrived()
    if (!isHeld) this.teamFights()
  }

  private onOwnMoved(): void {
    if (++this.ownArrived !== this.ownWalkers) return
    this.endMove()
    this.teamFights()
  }

  private endMove(): void {
    this.host.scrollEnded()
    this.host.moveEnded()
  }

  private teamFights(): void {
    this.loop.resumeFight()
    this.scene.isBattleFighting = true
  }

  private monsterWalkTick(elapsed: number): void {
    this.clock += elapsed
    this.sendDueMonsters(this.clock, WALK_IN_SPEED)
  }

  private moveTick(elapsed: number): void {
    const wasMoving = this.clock < S.FAKE_MOVE_TIME
    this.clock += elapsed
    this.sendDueMonsters(this.clock - MONSTER_SHOW_TIME, SCROLL_IN_SPEED)
    if (this.ownWalkers > 0 || !wasMoving || this.clock < S.FAKE_MOVE_TIME) return
    this.endMove()
    this.loop.resumeFight()
  }

  private sendDueMonsters(time: number, speed: number): void {
    for (const monster of this.scene.sceneObjList.getAllEnemyList()) {
      if (monster.delayWalkTime === null || monster.delayWalkTime > time || !walks(monster)) continue
      this.host.setShown(monster, true)
      monster.useSkillByInScene()
      monster.delayWalkTime = null
      this.walk(monster, speed, -S.CREATE_OFFSET_X, this.onMonsterArrived)
    }
  }

  private onMonsterArrived(monster: RoleInfo): void {
    const isHeld = this.host.isHeldByGuide()
    monster.inSceneCompleteUpdateSpeed()
    monster.walkRest()
    if (!isHeld) monster.startFight()
    if (++this.monstersArrived !== this.monsterWalkers) return
    if (!isHeld) this.loop.startFight()
    this.host.scrollEnded()
    this.stopTicks()
  }
}
