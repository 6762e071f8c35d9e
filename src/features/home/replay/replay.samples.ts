import { TeamHeroInfo } from '#battle/replay/teamHeroInfo'
import { VideoConst } from '#battle/replay/videoConst.table'
import { VideoInfo } from '#battle/replay/videoInfo'
import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { dataHub } from '#hubs'

const withReserves = (team: TeamHeroInfo[]) => [
  ...team,
  ...team.slice(0, 3).map(({ templateId, starCount }, i) => new TeamHeroInfo({ templateId, starCount, place: 6 + i })),
]

/** The HUD of a duel whose sides both have reserves. */
async function openDuel(hand: Hand): Promise<void> {
  const { videoId } = (await hand.command('replay', { type: VideoConst.Video_Type2, win: false })) as { videoId: number }
  await hand.shown('videoFightPanel')
  const record = dataHub.videoList.getVideo(videoId)
  const teams = { fightList1: withReserves(record.fightList1), fightList2: withReserves(record.fightList2) }
  await hand.open('videoFightPanel', [Object.assign(new VideoInfo(), record, teams)])
}

export default [
  { panel: 'videoFightPanel', once: true, open: hand => hand.command('replay', { type: VideoConst.Video_Type1, win: true }) },
  { panel: 'videoFightPanel', name: 'reserves', once: true, open: openDuel },
] satisfies Sample[]
