import { webText } from '#core/text/textFormat'
import { dataHub, managerHub } from '#hubs'
import type { LoginNotice } from '#net/apiManager'
import type { TUILabel } from '#ui/kit/tuiLabel'
import { BasePanel } from '#ui/panels/basePanel'
import { createBody } from './body'

type View = typeof import('./noticePanel.view').default

/** The operators' announcements. Opens after the log-in or by a button. */
export class NoticePanel extends BasePanel<View> {
  private label!: TUILabel

  override initUI(): void {
    this.ui.closeBtn.addTouchCallBack(this.closePanel, this)
    this.ui.noticeTitle.setString('')
    this.ui.noticeList.setScrollType('vertical')
    this.label = createBody(this.ui.noticeList, 8)
    if (dataHub.loginNotice) this.updateNotice()
    else managerHub.apiManager.downNotice(this.downLoadFinish, this)
  }

  downLoadFinish(notice: LoginNotice | null): void {
    dataHub.loginNotice = notice
    this.updateNotice()
  }

  updateNotice(): void {
    const notice = dataHub.loginNotice?.notice?.[0]
    if (!notice) return
    this.ui.noticeTitle.setString(notice.title)
    this.setString(notice.notice)
    managerHub.apiManager.markNoticeSeen(notice.utime)
  }

  setString(text: string): void {
    this.label.setString(webText(text))
    this.whenSettled(1, this.updateContentSize)
  }

  updateContentSize(): void {
    const height = this.label.getTextHeight()
    this.label.setSize(null, height)
    this.ui.noticeList.setContentViewSize(undefined, height)
  }

  override dispose(): void {
    managerHub.apiManager.removeLoaderNotice(this.downLoadFinish, this)
    super.dispose()
  }
}
