import { configHub, dataHub } from '#hubs'
import type { PanelParams } from '#ui/panels/panelClasses'
import { SkillTipBase } from '#ui/tips/skillTips'
import type { LeaderCopyItemTemplateInfo } from './leaderCopyItemTemplateList'

type Params = PanelParams['leaderCopySkillTip']

const PASSIVE = 2
const GOLDEN_FRAME = 1
/** The type of items that last for a number of fights. */
const BUFF = 1

function describe({ id, type, descript, percent }: LeaderCopyItemTemplateInfo): string {
  const used = dataHub.leaderCopyInfo.getItemUseCount(id)
  if (type === BUFF) return `${descript}<br/>(已使用${used}个，可持续${used}场战斗)`
  return descript.replaceAll('{0}', String(used)).replaceAll('{1}', String((percent * used) / 100))
}

/** What a buff potion or a skill item does at present. */
export class LeaderCopySkillTip extends SkillTipBase<Params> {
  /** Redraws the tip on a new day, on which the run has ended and the item is gone. */
  override renew(): void {
    this.setParams(this.params)
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    if (!params) return
    const [row] = params
    const grid = this._skillGrid!
    grid.setIcon(row.picArr[0], row.picArr[1])
    grid.setActType(PASSIVE)
    grid.setSkillIsAction(true)
    grid.setBgSkin(GOLDEN_FRAME)
    this.ui['infoLayer/nameLabel'].setString(configHub.itemtemplateList.getTemp(row.id)?.name ?? '')
    this.ui['infoLayer/actDescLabel'].setString(this.kindText(PASSIVE))
    this.ui['infoLayer/descLabel'].setString(describe(row))
    this.fit()
  }
}
