import { dataHub } from '#hubs'
import { SocialText } from '../../socialText.table'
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
  const remove: MemberOperation = {
    slot: Opt_QingLiGongHui,
    label: SocialText.removeMember,
    title: SocialText.removeMember,
    question: SocialText.removeMemberQuestion,
  }
  if (clubInfo.isDutyVicePresident())
    return [
      {
        slot: Opt_ZhuanRangFuHuiZhang,
        label: SocialText.handOverVice,
        title: SocialText.handOverVice,
        question: SocialText.handOverViceQuestion,
        duty: vice,
      },
      remove,
    ]
  return [
    {
      slot: Opt_ZhuanRangHuiZhang,
      label: SocialText.handOverChair,
      title: SocialText.handOverChair,
      question: SocialText.handOverChairQuestion,
      duty: president,
    },
    duty === vice
      ? {
          slot: Opt_XieRenFuHuiZhang,
          label: SocialText.resignVice,
          title: SocialText.dismissVice,
          question: SocialText.dismissViceQuestion,
          duty: member,
        }
      : {
          slot: Opt_RenMingFuHuiZhang,
          label: SocialText.appointVice,
          title: SocialText.appointVice,
          question: SocialText.appointViceQuestion,
          duty: vice,
        },
    remove,
  ]
}
