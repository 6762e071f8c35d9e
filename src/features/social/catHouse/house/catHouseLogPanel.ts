import { EventType as E } from '#config/eventType.table'
import { SharedText } from '#core/text/sharedText.table'
import { escapeMarkup } from '#engine'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { byServerDay, type CatHouseLogInfo } from '../catHouseInfos'
import { showCorner } from './housePlayer'

type View = typeof import('./catHouseLogPanel.view').default

/** Height of a day's row without its text. */
const DATE_HEIGHT = 50
/** Gap between the cards of two days. */
const GAP = 6

/** The lines of one day. */
class CatHouseLogItem extends rowsIn<View>('catHouseLogPanel').item<CatHouseLogInfo[]> {
  /** Height of the row; 0 until it is drawn. */
  height = 0
  onDrawn: () => void = () => {}

  override initUI(): void {
    const { bg, dateLbl, descLabel } = this.ui
    const date = new Date(this.data[0].time)
    dateLbl.setStringById(SharedText.monthDay, date.getMonth() + 1, date.getDate())
    descLabel.setString(this.data.map(line => line.getShowStr(escapeMarkup(line.nick))).join('<br>'))
    descLabel.setSize(null, descLabel.getTextHeight())
    this.height = DATE_HEIGHT + descLabel.getTextHeight()
    this.setSize(null, this.height)
    bg.setSize(null, this.height - GAP)
    this.onDrawn()
  }
}

/** The log of the house. */
export class CatHouseLogPanel extends BasePanel<View> {
  private days: CatHouseLogItem[] = []

  override initEvent(): void {
    this.listen(dataHub.catHourseInfo, E.CatHourse_Log_Update, this.updateView)
  }

  override askServer(): void {
    managerHub.catHouseMessageSender.sendLog()
  }

  private updateView(): void {
    const list = this.ui['haveLayer/list']
    for (const day of this.days) day.dispose()
    this.days = byServerDay(dataHub.catHourseInfo.logList).map(lines => new CatHouseLogItem(lines))
    this.ui.haveLayer.setVisible(this.days.length > 0)
    this.ui.noHaveLayer.setVisible(this.days.length === 0)
    list.setScrollType('vertical')
    for (const day of this.days) {
      day.onDrawn = () => this.stackDays()
      list.getItemNode().addNode(day)
    }
  }

  private stackDays(): void {
    if (this.days.some(day => day.height === 0)) return
    const list = this.ui['haveLayer/list']
    let y = 0
    for (const day of this.days) {
      day.setPosition(0, y)
      y += day.height
    }
    list.setContentViewSize(list.getViewportWidth(), y)
    showCorner(this.ui.haveLayer, this.days.length, y)
  }
}
