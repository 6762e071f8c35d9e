import { dataHub } from '#hubs'
import type { ClubMemberInfo } from '../clubMembers'

// Positions in the menu. The first two are alternatives of which one is shown.
const Opt_ZhuanRangHuiZhang = 0
const Opt_ZhuanRangFuHuiZhang = 0
export const Opt_RenMingFuHuiZhang = 1
const Opt_XieRenFuHuiZhang = 2
const Opt_QingLiGongHui = 3

export interface MemberOperation {
  slot: 0 | 1 | 2 | 3
  // Text ids. The question contains the member's name.
  label: number
  title: number
  question: number
  /** The member's new duty; without it the member is removed. */
  duty?: number
}

/** What the player may do with a member, in the order of the menu buttons. */
export function operationsOn({ userId, duty }: Pick<ClubMemberInfo, 'userId' | 'duty'>): MemberOperation[] {
  const { clubInfo, selfPlayerInfo } = dataHub
  const { Duty_President: president, Duty_VicePresident: vice, Duty_Mem: member } = clubInfo
  if (userId === selfPlayerInfo.userId || !clubInfo.isLeader() || duty <= clubInfo.getDuty()) return []
  const remove: MemberOperation = { slot: Opt_QingLiGongHui, label: 10000635, title: 10000635, question: 10000665 }
  if (clubInfo.isDutyVicePresident())
    return [{ slot: Opt_ZhuanRangFuHuiZhang, label: 10000681, title: 10000681, question: 10000920, duty: vice }, remove]
  return [
    { slot: Opt_ZhuanRangHuiZhang, label: 10000634, title: 10000634, question: 10000663, duty: president },
    duty === vice
      ? { slot: Opt_XieRenFuHuiZhang, label: 10000942, title: 10000918, question: 10000919, duty: member }
      : { slot: Opt_RenMingFuHuiZhang, label: 10000633, title: 10000633, question: 10000664, duty: vice },
    remove,
  ]
}
