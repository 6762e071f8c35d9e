import { AlertType } from '#config/panels/alertType'
import { UIConst } from '#config/panels/uiConst'
import { configHub, dataHub, managerHub } from '#hubs'
import { ticketPicture } from '#ui/widgets/textPictures'
import { settingsOf, triesLeft } from './commonCopyRules'

const ALERTS: Readonly<Record<number, number>> = {
  1: AlertType.Common_Copy_One,
  2: AlertType.Common_Copy_Two,
  3: AlertType.Common_Copy_Three,
}
const ICON_SIZE = 32

/** The ticket's picture for a rich text. */
export function ticketIcon(ticketId: number): string {
  return ticketPicture(ticketId, ICON_SIZE)
}

/** Acts at once while the day has a try left. After that it asks whether to use a ticket, and without one it refuses. */
export function spendTry(group: number, act: (usesTicket: boolean) => void): void {
  const { tipsManager } = managerHub
  const settings = settingsOf(group)
  if (!settings || !dataHub.commonCopyInfo.checkCanFightCopy(group)) tipsManager.showFloatTip('当前挑战次数不足')
  else if (triesLeft(settings) > 0) act(false)
  else {
    const { name = '', quality = 0 } = configHub.itemtemplateList.getTemp(settings.ticketId) ?? {}
    const ticket = UIConst.getColorStyleStrByQuality(name, quality) + ticketIcon(settings.ticketId)
    tipsManager.showDialogTip2({
      desc: `当前挑战次数为0。使用${ticket}x1增加1次挑战次数，是否确定要使用？`,
      onBtn1Click: () => act(true),
      noAlertType: ALERTS[group],
    })
  }
}
