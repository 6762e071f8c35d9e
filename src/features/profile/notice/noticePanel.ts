import { platform } from '#core/platform'
import { dataHub, managerHub } from '#hubs'
import type { LoginNotice } from '#net/apiManager'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUIList } from '#ui/kit/tuiList'
import { BasePanel } from '#ui/panels/basePanel'
import { createBody } from './body'

type View = typeof import('./noticePanel.view').default

/** What the operators have to say, after the log-in or on request. */
export class NoticePanel extends BasePanel<View> {
  private list!: TUIList
  private label!: TUILabel

  override initUI(): void {
    this.getChildByName('closeBtn', 'Button').addTouchCallBack(this.closePanel, this)
    this.getChildByName('noticeTitle', 'Label').setString('')
    this.list = this.getChildByName('noticeList', 'List')
    this.list.setScrollType('vertical')
    this.label = createBody(this.list, 8)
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
    this.getChildByName('noticeTitle', 'Label').setString(notice.title)
    this.setString(notice.notice)
  }

  setString(text: string): void {
    this.label.setString(text)
    platform.timer.frameOnce(1, this, this.updateContentSize)
  }

  updateContentSize(): void {
    const height = this.label.getTextHeight()
    this.label.setSize(null, height)
    this.list.setContentViewSize(undefined, height)
  }

  override dispose(): void {
    managerHub.apiManager.removeLoaderNotice(this.downLoadFinish, this)
    platform.timer.clearAll(this)
    super.dispose()
  }
}
