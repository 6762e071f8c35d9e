import { WinPanel } from '#features/home/result/winPanel'

/** The differences between the dungeons' win screens. */
export interface WinRules {
  /** The next button. Without it only the confirm button is shown. */
  next?: {
    isOffered(): boolean
    /** Runs once the screen has closed. */
    take(): void
    /** The line above the button, in rich text. */
    cost?(): string
    /** The picture behind the cost: one of the view's sheet. */
    icon?: 'dixiachengmiyao' | 'dixiachengmiyao2'
  }
  /** Called when the screen has been disposed, whichever button closed it. */
  closed?(): void
}

/** The win screen of a dungeon. A mode names its `rules`. */
export abstract class CopyWinPanel extends WinPanel {
  protected abstract readonly rules: WinRules

  override updateView(): void {
    super.updateView()
    this.renew()
  }

  /** With a new day the next fight may be free again. */
  override renew(): void {
    const { next } = this.rules
    this.showNext(next?.isOffered() ?? false)
    this.ui['nextLayer/moneyLabel'].setString(next?.cost?.() ?? '')
    const icon = this.ui['nextLayer/dixiachengmiyao']
    icon.setVisible(next?.icon !== undefined)
    if (next?.icon) icon.setSkin(this.getUrlFromPanelAltas(next.icon))
  }

  override nextBtnClickHandler(): void {
    this.closePanel()
    this.rules.next?.take()
  }

  override dispose(): void {
    super.dispose()
    this.rules.closed?.()
  }
}
