import { PanelId } from '#config/panels/panelId.table'
import { dataHub } from '#hubs'
import { TextTabHost } from '#ui/tabs/textTabHost'
import { ChannelType } from '../channelType'

type View = typeof import('./chatBasePanel.view').default

/** The frame is a single file without nine-grid margins of its own, so they are set here. */
const FRAME_GRID = '80,80,80,80'

/** The chat window with a tab for each channel. */
export class ChatBasePanel extends TextTabHost<View> {
  protected readonly frame = ['di', 'DTSKDtips01dagban'] as const
  protected readonly labels = { [PanelId.chatWorldPanel]: '世界', [PanelId.chatGuildPanel]: '公会' }

  override initUI(): void {
    dataHub.chatInfo.setOnlySelfMsg()
    super.initUI()
    this.ui.di.setSizeGrid(FRAME_GRID)
  }

  protected override openTab(panelId: number): void {
    dataHub.chatInfo.curChannelType = ChannelType.chatChannelList[this.panelIdList!.indexOf(panelId) + 1]
    super.openTab(panelId)
  }
}
