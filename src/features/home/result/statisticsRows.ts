import type { TeamHeroInfo } from '#battle/replay/teamHeroInfo'
import { VideoConst } from '#battle/replay/videoConst.table'
import type { VideoInfo } from '#battle/replay/videoInfo'
import { PLACES } from '#state/heroInfoList'

export type HeroPair = readonly [ownHero: TeamHeroInfo | undefined, otherHero: TeamHeroInfo | undefined]

/** Pairs the heroes of both sides by place. A boss and its helpers are paired by their order instead. */
export function pairHeroes({ type, playerList1, playerList2 }: VideoInfo): HeroPair[] {
  const isBoss = VideoConst.showVideoBoss(type) || type === VideoConst.Video_Type7
  return PLACES.map((place, i): HeroPair => {
    const isHere = (hero: TeamHeroInfo) => hero.place === place
    return [playerList1.find(isHere), isBoss ? playerList2[i] : playerList2.find(isHere)]
  }).filter(([ownHero, otherHero]) => ownHero || otherHero)
}
