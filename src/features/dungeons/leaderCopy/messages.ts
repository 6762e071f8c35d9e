import { fromServer, int8, int16, int32, list, purchase, question, toServer } from '#core/binary/layout'
import { obtained } from '#features/gear/bag/messages'
import { MessageType as M } from '#net/messageType.table'

/** -1 = no run is under way, or it has just ended. */
export const LeaderCopyLeftLifeMessage = fromServer(M.Leader_Copy_Left_Life, { leftLiveCount: int8, dieHeroCount: int8 })

/** Kind 1 asks for the run, 2 leaves the mystery shop. */
export const LeaderCopyGetInfoRequest = question(M.Leader_Copy_Get_Info, { kind: int8 })
/** `refreshShopId`: shop type of the mystery shop on offer, 0 = none. */
export const LeaderCopyGetInfoMessage = fromServer(M.Leader_Copy_Get_Info, {
  gateId: int16,
  refreshShopId: int8,
  selectHeroId: int32,
})

export const LeaderCopySetTeamRequest = toServer(M.Leader_Copy_Set_Team, { heroIds: list(int8, int32) })
export const LeaderCopySetTeamMessage = fromServer(M.Leader_Copy_Set_Team, {
  heroes: list(int8, {
    id: int32,
    level: int32,
    star: int16,
    stage: int16,
    enegy: int16, // full at 1000
    hPercent: int8, // 0 = dead
  }),
})

export const LeaderCopyUseItemRequest = toServer(M.Leader_Copy_Use_Item, { itemId: int32, count: int16 })
export const LeaderCopyUseItemMessage = fromServer(M.Leader_Copy_Use_Item, {
  items: list(int8, { itemId: int32, leftCount: int16, useCount: int16 }),
})

/** Chooses who fights next. */
export const LeaderCopyChooseRequest = question(M.Leader_Copy_Fight, { heroId: int32 }, M.Leader_Copy_Get_Info)
/** Starts the fight. Its `heroId` is 0. */
export const LeaderCopyFightRequest = purchase(M.Leader_Copy_Fight, { heroId: int32 })
export const LeaderCopyFightMessage = fromServer(M.Leader_Copy_Fight, { awards: list(int8, obtained) })
