import { configHub } from '#hubs'
import { GATE_BATTLE } from '../battleSettings'
import { FIGHT_STEP } from '../fight/fight'
import { SceneInfo } from '../sceneInfo'
import { StageHost } from './stageHost'
import { StageLoop } from './stageLoop'
import type { StageTeam } from './stageTeam'

type GateOutcome = 'won' | 'lost' | 'stuck'

/** Milliseconds between the taps of a player in the first gates. */
const TAP_PACE = 300

/** Fights gates one after the other on one field, without a screen or a server. */
export class GateRun extends StageHost {
  readonly scene: SceneInfo
  readonly loop: StageLoop
  /** Null while the gate is fought. */
  outcome: GateOutcome | null = null
  /** Whether the player taps where the leader fights by taps. */
  isTapping = true
  /** Taps in the running gate. */
  taps = 0
  private gate = 1
  private tapTime = 0

  constructor(seed: number) {
    super()
    this.scene = new SceneInfo(GATE_BATTLE, seed)
    this.loop = new StageLoop(this.scene, this)
  }

  /** Ends what runs; the fighters of the gate begin to walk in. */
  start(gate: number, team: StageTeam): void {
    const rows = configHub.gateTemplateList.getListAfter(gate - 1)
    if (!rows) throw new Error(`There is no gate ${gate}`)
    this.gate = gate
    this.outcome = null
    this.taps = this.tapTime = 0
    this.loop.clear()
    this.loop.setChapter(rows)
    this.loop.createFighters(team)
    this.loop.walkIn()
  }

  /** Runs what is left of the gate. */
  finish(): GateOutcome {
    while (!this.outcome) this.scene.step(FIGHT_STEP)
    return this.outcome
  }

  fight(gate: number, team: StageTeam): GateOutcome {
    this.start(gate, team)
    return this.finish()
  }

  getCurrentGateId(): number {
    return this.gate - 1
  }

  chapterWon(): void {
    this.outcome = 'won'
  }

  waveLost(): void {
    this.outcome = 'lost'
  }

  stuck(): void {
    this.outcome = 'stuck'
  }

  override guidedTimePassed(elapsed: number): void {
    this.tapTime += elapsed
    if (!this.isTapping || this.tapTime < TAP_PACE) return
    this.tapTime = 0
    this.taps++
    this.scene.sceneObjList.leader?.useLeaderNormalSkill()
  }
}
