import { WinPanel } from '#features/home/result/winPanel'

/** What tells one dungeon's win screen from the others. */
export interface WinRules {
  /** Without it the confirm button stands alone. */
  next?: {
    isOffered(): boolean
    /** Runs once the screen has closed. */
    take(): void
    /** The line above the button, in rich text. */
    cost?(): string
    /** Behind that line: a picture of the view's sheet. */
    icon?: 'dixiachengmiyao' | 'dixiachengmiyao2'
  }
  /** The screen has been disposed, by whatever button. */
  closed?(): void
}

/** The win screen of a dungeon. A mode names its `rules`. */
export abstract class CopyWinPanel extends WinPanel {
  protected abstract readonly rules: WinRules

  override updateView(): void {
    super.updateView()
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
