import { configHub, dataHub, managerHub } from '#hubs'
import { FIRST_PASS_MARK } from '../shared/copyParts'
import { CopyWinPanel, type WinRules } from '../shared/copyWinPanel'
import { difficultyCount, settingsOf, triesLeft, triesText } from './commonCopyRules'
import { spendTry, ticketIcon } from './spendTry'

const NEXT: WinRules['next'] = {
  isOffered() {
    const info = dataHub.commonCopyInfo
    return info.lastFightPassIndex < difficultyCount(info.lastFightGroup) && info.checkCanFightCopy(info.lastFightGroup)
  },
  cost() {
    const settings = settingsOf(dataHub.commonCopyInfo.lastFightGroup)
    if (!settings) return ''
    return triesLeft(settings) > 0 ? triesText(settings) : `消耗：1${ticketIcon(settings.ticketId)}`
  },
  take() {
    const group = dataHub.commonCopyInfo.lastFightGroup
    spendTry(group, () => managerHub.copyMessageSender.sendCommonCopyFight(group))
  },
}

/** After a won fight: marks the first-clear award and offers the next difficulty. */
export class CommonCopyWinPanel extends CopyWinPanel {
  protected readonly rules: WinRules = { next: NEXT }

  override updateView(): void {
    super.updateView()
    const { lastFightGroup, lastFightPassIndex } = dataHub.commonCopyInfo
    const row = configHub.commonCopyTemplateList.getInfoByGateAndIndex(lastFightGroup, lastFightPassIndex)
    const [first] = configHub.awardTemplateList.getPropsByStr(row?.firstAwardStr, '|')
    for (const cell of this.awardCells) if (cell.getItemInfo()?.tempId === first?.tempId) cell.setTipsIconSkin(FIRST_PASS_MARK)
  }
}
