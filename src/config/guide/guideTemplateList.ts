import { bool, int8, int16, int32, string } from '#core/binary/layout'
import { configHub, dataHub } from '#hubs'
import { numbers } from '../templates/fields'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'

const detail = {
  /** The gate after whose passing, or whose loss, the step runs. */
  gate_id: int32,
  next_id: int32,
  /** 0 a function opens, 1 dialog, 2 prompt, 3 trial heroes. */
  type: int8,
  /** The panel that must show, 0 for the main screens. */
  panel_id: int32,
  content: string,
  /** The group of steps; a group that was passed is never offered again. */
  merge_type: int32,
  /** Points at a node whose tap ends the step. */
  finger: bool,
  /** The node on the main screens that it points at. */
  link_iconid: int32,
  /** Whether the dark layer shows; it takes all touches anyway. */
  is_black: bool,
  offset: numbers(),
  /** 0 shows a skip button. */
  skip: int8,
  /** Left out in store review on iOS. */
  isShenhe: bool,
  /** Above 1, the day of the server that the step waits for. */
  openDay: int16,
  sysName: string,
}

/** One step of the newbie guide. */
export class GuideTemplateInfo extends rowOf({ id: int32, active_type: int8 }, detail) {}

const NORMAL = 0
const GATE_FAIL = 1

export class GuideTemplateList extends listOf(GuideTemplateInfo) {
  readonly NEWLY_OPEN = 0
  readonly NEWLY_DIALOG = 1
  readonly NEWLY_DES = 2
  readonly NEWLY_Hero = 3
  private readonly failures = new Map<number, GuideTemplateInfo>()
  private failGates?: Set<number>

  override parseInfo1(row: GuideTemplateInfo): void {
    super.parseInfo1(row)
    if (row.active_type === GATE_FAIL) this.failures.set(row.id, row)
  }

  override getInfo(id: number): GuideTemplateInfo | null {
    return id > 0 ? this.detailed(id) : null
  }

  /** What runs after a gate was passed. */
  getCurrentGuideList(gate: number, passedGroups: readonly number[]): GuideTemplateInfo[] {
    const { gameConfig } = configHub
    const inReview = gameConfig.isShenhe && gameConfig.isIos()
    return this.steps(this.rows).filter(
      row =>
        !(row.isShenhe && inReview) &&
        !passedGroups.includes(row.merge_type) &&
        (row.openDay > 1 ? row.gate_id >= gate && dataHub.serverOpenDay >= row.openDay : row.gate_id === gate),
    )
  }

  /** What runs after a gate was lost. */
  getCurrentFailList(gate: number): GuideTemplateInfo[] {
    return this.steps(this.failures).filter(row => row.gate_id === gate)
  }

  checkIsGateFail(gate: number): boolean {
    this.failGates ??= new Set(this.allDetailed(this.failures.values()).map(row => row.gate_id))
    return this.failGates.has(gate)
  }

  checkHasGuideByGateId(gate: number): GuideTemplateInfo | null {
    return this.steps(this.rows).find(row => row.gate_id === gate) ?? null
  }

  protected override keyOf(row: GuideTemplateInfo): number | null {
    return row.active_type === NORMAL ? row.id : null
  }

  private steps(rows: ReadonlyMap<number, GuideTemplateInfo>): GuideTemplateInfo[] {
    return this.allDetailed(rows.values()).filter(row => row.id > 0)
  }
}
