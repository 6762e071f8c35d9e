import { PanelId } from '#config/panels/panelId.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { bootLog } from '../log'
import { getOrMake } from '../maps'
import { platform } from '../platform'

export interface ShaderVariant {
  defineNames: string[]
  passIndex: number
  subShaderIndex: number
}

const FIRST_RUN_KEY = 'isFirstCompileShader'
const RECORDED_KEY = 'shader'
const PARTICLE_SHADER = 'PARTICLESHURIKEN'
/** Percent of the loading bar. */
const SHARE = 20

/** Compiles the shaders of the particle effects while the loading view shows, so that no fight stalls on them. */
export class ShaderCompileManager {
  /** Until the compile is done, the report of offline progress waits. */
  isInParseShader = true
  private _frameCount = 1
  private _needCompileCount = 0
  private _waitingList: ShaderVariant[] = []
  private callback: (() => void) | null = null
  private target: object | null = null
  /** Variants by shader name, while they are recorded. */
  private recorded: Map<string, ShaderVariant[]> | null = null

  setCompleteCallBack(callback: () => void, target: object): void {
    this.callback = callback
    this.target = target
  }

  startCompile(): void {
    this.isInParseShader = true
    const first = platform.storage.get(FIRST_RUN_KEY) === null
    if (first) platform.storage.set(FIRST_RUN_KEY, 'true')
    this._frameCount = first ? 1 : 2
    managerHub.loaderManager.loadJson(`resources/res/shader${first ? 1 : 2}.json`, this.onList, this)
  }

  turnOnShaderDebugMode(): void {
    this.recorded = new Map()
  }

  /** Keeps the recorded variants in the form of the list files. */
  writeJsonFile(): void {
    const recorded = this.recorded ?? new Map<string, ShaderVariant[]>()
    bootLog('shader count', [...recorded.values()].flat().length)
    platform.storage.set(RECORDED_KEY, JSON.stringify(Object.fromEntries(recorded)))
  }

  /** Without a list nothing is compiled ahead: effects then stall once, but the game opens. One that comes later is not needed. */
  private onList(lists: unknown): void {
    if (!this.isInParseShader) return
    this._waitingList = [...((lists as Record<string, ShaderVariant[]> | null)?.[PARTICLE_SHADER] ?? [])]
    this._needCompileCount = this._waitingList.length
    if (this._needCompileCount === 0) this.finish()
    else managerHub.tickManager.addTick(this.tick, this)
  }

  private tick(): void {
    for (const variant of this._waitingList.splice(0, this._frameCount)) {
      managerHub.moduleControllers.compileShader(PARTICLE_SHADER, variant)
      if (this.recorded) getOrMake(this.recorded, PARTICLE_SHADER, () => []).push(variant)
    }
    if (!configHub.gameConfig.isNoSdkOrTestSdk()) managerHub.showLoading((SHARE / this._needCompileCount) * this._frameCount)
    if (this._waitingList.length === 0) this.finish()
  }

  private finish(): void {
    this.isInParseShader = false
    bootLog('shader compile complete')
    managerHub.tickManager.removeTick(this.tick, this)
    if (dataHub.gateOutlineData) managerHub.uiManager.addLoginOpenPanel(PanelId.gateOutlinePanel, dataHub.gateOutlineData)
    this.callback?.call(this.target)
  }
}
