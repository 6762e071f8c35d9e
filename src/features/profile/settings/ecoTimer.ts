import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { configHub, managerHub } from '#hubs'

/** Milliseconds between two checks of the idle time. */
const CHECK = 3000

/** Opens the lock screen when the player has not touched the game for the chosen time. */
export class EcoTimer {
  /** Milliseconds since the last touch; null while the timer is stopped. */
  private idle: number | null = null
  private sinceCheck: number | null = null

  constructor(private readonly choice: () => number) {}

  /** The chosen time in seconds; 0 = never. */
  getEcoTime(): number {
    return configHub.conditionTemplateList.getSettingEfficiencyTimes()[this.choice()] ?? 0
  }

  startEcoTick(): void {
    if (this.getEcoTime() === 0) {
      this.stopEcoTick()
      return
    }
    if (this.idle) return
    this.idle = 0
    managerHub.tickManager.addTick(this.ecoTick, this)
    managerHub.uiManager.onStagePress(this.resetEcoTime, this)
  }

  stopEcoTick(): void {
    if (this.idle === null) return
    managerHub.tickManager.removeTick(this.ecoTick, this)
    this.idle = this.sinceCheck = null
  }

  resetEcoTime(): void {
    if (this.idle !== null) this.idle = 0
  }

  private ecoTick(elapsed: number): void {
    this.idle = (this.idle ?? 0) + elapsed
    this.sinceCheck = (this.sinceCheck ?? 0) + elapsed
    if (this.sinceCheck < CHECK) return
    this.sinceCheck = 0
    const { uiManager } = managerHub
    if (uiManager.hasShowPanel(PanelId.startLoginPanel) || !isSystemOpen(PanelId.ecoProPanel)) {
      this.idle = 0
      return
    }
    const limit = this.getEcoTime()
    if (limit > 0 && this.idle >= limit * 1000) uiManager.showPanel(PanelId.ecoProPanel)
  }
}
