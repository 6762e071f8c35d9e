import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { TextTabHost } from '#ui/tabs/textTabHost'
import { ProfileText } from '../profileText.table'

type View = typeof import('./touxiangBasePanel.view').default

/** The host of the head picker and the frame picker. */
export class TouxiangBasePanel extends TextTabHost<View> {
  protected readonly frame = ['panelBg', 'closeBtn'] as const
  protected readonly labels = {
    [PanelId.touxiangTabView]: ProfileText.heads,
    [PanelId.touxiangKuangTabView]: ProfileText.headFrames,
  }
  protected override readonly isRightAligned = true

  override createBtnViewList(panelIds: readonly number[]): void {
    super.createBtnViewList(panelIds.filter(id => isSystemOpen(id)))
  }
}
