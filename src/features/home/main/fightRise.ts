import { PanelId } from '#config/panels/panelId.table'
import { managerHub } from '#hubs'
import { FightNumPanel } from './fightNumPanel'

/** They have their subject in the middle of the screen. */
const PRESENTATIONS = [PanelId.getItemPanel, PanelId.newHeroGetPanel, PanelId.elfNewGetPanel]
/** Milliseconds after which the popup need not come again. */
const SEEN = 1000

const currentStep = () => managerHub.newlyGuideManager.getGuideTemp()

/** Shows a rise of the player's power. The popup gives way to what opens, is presented or said, and waits until that is over. */
export class FightRise {
  private popup: FightNumPanel | null = null
  private isOver = false
  private shownMs = 0
  /** A lesson in which the power rises shows it. */
  private readonly step = currentStep()
  /** The power rises in these. A window that opens later has its title and buttons where the popup would lie. */
  private readonly panels = managerHub.uiManager.openPanels

  constructor(
    private readonly base: number,
    private readonly added: number,
  ) {
    managerHub.tickManager.addTick(this.tick, this)
  }

  get waitsFrom(): number | null {
    return this.isOver || this.popup ? null : this.base
  }

  private get isMiddleTaken(): boolean {
    const step = currentStep()
    const { uiManager } = managerHub
    const panel = uiManager.getCurrentPanel()
    return (
      (step !== null && step !== this.step) ||
      (panel !== null && !this.panels.includes(panel)) ||
      PRESENTATIONS.some(panelId => uiManager.isComing(panelId))
    )
  }

  private tick(elapsed: number): void {
    const { popup } = this
    if (popup?.isOver || (this.isMiddleTaken && this.shownMs > SEEN)) this.dispose()
    else if (this.isMiddleTaken) this.removePopup()
    else if (!popup) this.popup = new FightNumPanel(this.base, this.added)
    else if (popup.component) this.shownMs += elapsed
  }

  private removePopup(): void {
    this.popup?.dispose()
    this.popup = null
    this.shownMs = 0
  }

  dispose(): void {
    this.isOver = true
    managerHub.tickManager.removeTick(this.tick, this)
    this.removePopup()
  }
}
