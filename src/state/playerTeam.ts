import type { StageTeam } from '#battle/stage/stageTeam'
import { dataHub } from '#hubs'
import { lineupRecords } from './lineupRecords'

/** The player's leader, main-line heroes, elves and food as they are now. */
export function playerTeam(): StageTeam {
  const { selfPlayerInfo: player, heroInfoList, gourmetSupplyInfo } = dataHub
  return {
    leader: {
      sex: player.userSex,
      stage: player.userStage,
      fight: player.fight,
      properties: player.getLeaderPropertys(),
      shapeId: player.roleShapeFigureId,
      bulletId: player.roleBulletFigureId,
      wingId: player.roleWingFigureId,
      horseId: player.mountFigureId,
    },
    heroes: lineupRecords(heroInfoList.getBattleHeroMapByType()),
    elves: heroInfoList.getBattleElfList(),
    food: gourmetSupplyInfo.getActiveSkillTmp(),
  }
}
