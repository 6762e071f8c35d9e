import { text } from '#core/text/yuyanbaoManager'
import type { TUINode } from '#ui/kit/tuiNode'
import { HeadItem } from '#ui/widgets/headItem'
import { SocialText } from '../../socialText.table'
import type { CatHouseInviteInfo } from '../catHouseInfos'

type Face = Pick<CatHouseInviteInfo, 'headId' | 'headFrame' | 'sex'>

export function showHead(place: TUINode, { headId, headFrame, sex }: Face): HeadItem {
  const head = new HeadItem(place)
  head.setHeadInfo(headId, headFrame, sex)
  return head
}

/** The nick, followed by a note if the player already has a house. */
export const candidateName = (one: CatHouseInviteInfo): string =>
  one.nick + (one.haveCatHouse() ? text(SocialText.ownsHouse) : '')
