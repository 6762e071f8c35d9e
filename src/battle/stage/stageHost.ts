// biome-ignore-all lint/correctness/noUnusedFunctionParameters: the empty methods name what a host is told
import type { RoleInfo } from '../fighter/roleInfo'

/** What surrounds the stage loop: the player's progress, the guide and the screen. This base has neither guide nor screen. */
export abstract class StageHost {
  /** The last passed gate. */
  abstract getCurrentGateId(): number

  // Results

  /** The last wave has fallen. */
  abstract chapterWon(): void

  /** The team is down or the time is up. */
  abstract waveLost(): void

  /** The chapter hangs and must be started again. */
  abstract stuck(): void

  /** The leader's damage since the last report. */
  leaderHurt(damage: number): void {}

  // Guide

  isHeldByGuide(): boolean {
    return false
  }

  /** Battle time has passed in a gate that is fought by taps. */
  guidedTimePassed(elapsed: number): void {}

  // Course of a chapter

  heroWalksIn(hero: RoleInfo): void {}

  /** Somebody of the player's side has walked in. */
  ownArrived(): void {}

  /** The player's whole side has walked in. The fight starts afterwards, unless the guide holds it. */
  teamArrived(): void {}

  fightStarted(): void {}

  /** Called before the area objects are cleared. */
  fightStopped(): void {}

  /** A wave before the last has fallen. */
  waveWon(): void {}

  /** The walk to a wave (from 2) begins. The coins are for display only. */
  movesOn(wavePlace: number, coins: number): void {}

  /** The map stops. */
  scrollEnded(): void {}

  /** The team stands on its slots again. */
  moveEnded(): void {}

  // Views

  /** The effects of the fallen wave end. */
  clearEffects(): void {}

  setShown(fighter: RoleInfo, isShown: boolean): void {}

  /** The fighter walks on the spot while the map scrolls. */
  marches(fighter: RoleInfo): void {}
}
