import type { VideoInfo } from '#battle/replay/videoInfo'
import type { HeadItem } from '#ui/widgets/headItem'

/** The head of a replay's side; one without a player shows its first fighter. */
export function showSideHead(head: HeadItem, record: VideoInfo, side: 1 | 2): void {
  const headId = record[`playerHead${side}`]
  head.setHeadInfo(headId, record[`playerHeadFrame${side}`], record[`playerSex${side}`])
  const first = record[`fightList${side}`][0] ?? record[`playerList${side}`][0]
  if (!headId && first) head.setRoleHead(first.templateId)
}
