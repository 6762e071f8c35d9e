import type { VideoInfo } from '#battle/replay/videoInfo'
import type { HeadItem } from '#ui/widgets/headItem'

/** The avatar of one side of a replay. A side without a player shows the fighter after whom it is named. */
export function showSideHead(head: HeadItem, record: VideoInfo, side: 1 | 2): void {
  const headId = record[`playerHead${side}`]
  head.setHeadInfo(headId, record[`playerHeadFrame${side}`], record[`playerSex${side}`])
  if (headId) return
  const team = [...record[`fightList${side}`], ...record[`playerList${side}`]]
  const named = team.find(member => member.getTemplate()?.name === record[`playerNick${side}`])
  head.setRoleHead((named ?? team[0])?.templateId ?? 0)
}
