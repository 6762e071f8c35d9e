import { text } from '#core/text/yuyanbaoManager'
import type { TUINode } from '#ui/kit/tuiNode'
import { HeadItem } from '#ui/widgets/headItem'
import type { Layout } from '#view'
import { SocialText } from '../../socialText.table'
import type { CatHouseInviteInfo } from '../catHouseInfos'

type Face = Pick<CatHouseInviteInfo, 'headId' | 'headFrame' | 'sex'>

export function showHead(place: TUINode, { headId, headFrame, sex }: Face): HeadItem {
  const head = new HeadItem(place)
  head.setHeadInfo(headId, headFrame, sex)
  return head
}

type Corner = Layout<'tree:img' | 'cat:img' | 'ground:img'>

/** Shows as much of the cat's corner as some entries leave free. Entries that reach the cat get a plain ground. */
export function showCorner({ ui }: TUINode<Corner>, entries: number, height: number): void {
  ui.tree.setVisible(entries < 2)
  ui.ground.setVisible(height > ui.cat.getPosition().y)
}

/** The nick, followed by a note if the player already has a house. */
export const candidateName = (player: CatHouseInviteInfo): string =>
  player.nick + (player.haveCatHouse() ? text(SocialText.ownsHouse) : '')
