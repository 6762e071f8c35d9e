/**
 * The battle simulation. One `SceneInfo` is one battle field; every rule reaches everything through it.
 *
 * - It runs without a screen and reads no hub but `configHub`, so the gate scene, the server and tests run the same code.
 * - `settings` holds what differs between gate, server and replay fights. Rules ask a setting, never the scene's type.
 * - Time is `battleTimeSec` and advances only in `step`, which calls the scene's own `ticks`, the newest first.
 * - Chance is `random()`, seeded. Only what changes the fight draws from it.
 * - What happens goes out in two ways. Changes of an object are events on that object (position, HP, anger, life state, buff
 *   states) or on its list (add, remove). Actions (attacks, hits, buffs, moves) go to the one `observer`: the views in a scene,
 *   the recorder in the server. Neither ever changes the fight.
 * - Objects are pooled and come back under other ids. Keep an id and resolve it with `getAttackableInfo`; id 0 is none.
 *
 * Folders: `movement` (scene objects and their four movements), `fighter` (record and properties), `field` (lists, queries,
 * area objects), `skill`, `damage`, `buff`, `ai` (the rules), `fight` (a whole fight without a screen), `replay`.
 */
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { seeded } from '#core/math/random'
import { BattleObserver } from './battleObserver'
import type { BattleSettings } from './battleSettings'
import { BattleTicks } from './battleTicks'
import { BuffController } from './buff/buffController'
import { BattleFormulaUtil } from './damage/battleFormulaUtil'
import { FIRST_AOE_ID } from './field/objectIds'
import { SceneAoeList } from './field/sceneAoeList'
import { SceneObjList } from './field/sceneObjList'
import type { RoleInfo } from './fighter/roleInfo'
import { SkillMoves } from './movement/skillMoves'
import { WHOLE } from './shares'

/** Fires `Gate_Time_Update`, and `Battle_Obj_Dead` and `Elf_Skill_Use_Main`, which the gate scene passes on to the screens. */
export class SceneInfo extends EventDispatcherBase {
  /** The battle clock, in milliseconds. It is never set back. */
  battleTimeSec = 0
  /** Real milliseconds of the running frame. */
  frameTime = 0
  /** Battle speed of the running frame. */
  battleSpeed = 1
  /** Milliseconds that the wave has been fought. */
  currentWaveRunTime = 0
  /** When above 1, the factor on the damage that enemies deal to the player's fighters. */
  enemyHurtAddRate = 1
  /** Whether the scene is on screen. */
  showState = true
  /** Before this time a replay shows no further effect. */
  effectPlayTime = 0
  isBattleFighting = false
  /** The hero test: effects are not throttled. */
  isTesting = false
  /** The player's sex, which decides how some skills of the leader look. The stage loop sets it. */
  userSex = 0
  /** Buff groups whose landing some passive skill counts. */
  needCheckBuffGroupIds: number[] | null = null
  /** Some passive skill waits for an enemy under control. */
  needCheckCutBuff = false

  /** Uniform in [0, 1). */
  random: () => number
  observer = new BattleObserver()
  readonly ticks = new BattleTicks()
  readonly sceneObjList: SceneObjList
  readonly sceneAoeList: SceneAoeList
  readonly skillMoves: SkillMoves
  readonly battleFormulaUtil: BattleFormulaUtil
  readonly buffController: BuffController

  constructor(
    readonly settings: BattleSettings,
    seed: number,
  ) {
    super()
    this.random = seeded(seed)
    this.sceneObjList = new SceneObjList(this)
    this.sceneAoeList = new SceneAoeList(this)
    this.skillMoves = new SkillMoves(this)
    this.battleFormulaUtil = new BattleFormulaUtil()
    this.buffController = new BuffController(this)
  }

  /** One frame; `frameTime` is in real milliseconds. */
  step(frameTime: number, battleSpeed = 1): void {
    this.frameTime = frameTime
    this.battleSpeed = battleSpeed
    const elapsed = frameTime * battleSpeed
    this.battleTimeSec += elapsed
    this.ticks.run(elapsed)
  }

  /** The fighter, leader or area object of an id. */
  getAttackableInfo(id: number | null | undefined): RoleInfo | null {
    if (!id) return null
    return id >= FIRST_AOE_ID ? this.sceneAoeList.getAoe(id) : this.sceneObjList.getObj(id)
  }

  /** Draws whether something happens that has this chance, in ten-thousandths. */
  succeeds(chance: number): boolean {
    return this.random() * WHOLE <= chance
  }

  /** One of `count` indices, each with equal chance. */
  randomIndex(count: number): number {
    return Math.min(Math.floor(this.random() * count), count - 1)
  }

  /** An offset in (-1, 1). Draws twice: the size, then the sign. */
  jitter(): number {
    const size = this.random()
    return this.random() > 0.5 ? -size : size
  }
}
