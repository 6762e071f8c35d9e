import { AlertType } from '#config/panels/alertType'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
import { DungeonsText } from '../dungeonsText.table'
import { CopyWinPanel, type WinRules } from '../shared/copyWinPanel'
import { FloorState } from './messages'

/** After a won boss fight. Closing it offers the next floor. */
export class GemCopyWinPanel extends CopyWinPanel {
  protected readonly rules: WinRules = { closed: offerNextFloor }
}

function offerNextFloor(): void {
  // The screen also closes at a log-out, when there is no next floor.
  if (dataHub.gemCopyInfo.curState !== FloorState.cleared) return
  managerHub.tipsManager.showDialogTip2({
    desc: text(DungeonsText.nextFloorQuestion),
    onBtn1Click: () => managerHub.gemCopyMessageSender.sendNext(),
    noAlertType: AlertType.Gem_Copy,
  })
}
