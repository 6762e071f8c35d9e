import type { TUINode } from '#ui/kit/tuiNode'
import { HeadItem } from '#ui/widgets/headItem'
import type { ClubApplyInfo, ClubMemberInfo } from '../clubMembers'

/** Shows the avatar of a member or an applicant in the default frame. A tap requests the profile. */
export function showPersonHead(place: TUINode, { headId, sex, userId, serverId }: ClubMemberInfo | ClubApplyInfo): void {
  const head = new HeadItem(place)
  head.setHeadInfo(headId, null, sex)
  head.setLookOther(userId, serverId)
}
