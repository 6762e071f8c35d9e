/*
 * Gives the dispatcher's events their argument types. The interface maps an event's text to a
 * tuple of what its handlers receive, and ArgumentsOf looks an event up there. Battle_Obj_Add
 * gives one RoleInfo, an unlisted name such as Shop_Buy gives an empty tuple, and a plain string
 * gives unknown values. A union of events gives the union of their tuples. Keys are the texts of
 * the event table, so two names with one text share one entry. Everything here is types: it
 * constrains callers while compiling and checks nothing while the game runs.
 */
import type { AoeInfo } from '#battle/field/aoeInfo'
import type { RoleInfo } from '#battle/fighter/roleInfo'
import type { VideoInfo } from '#battle/replay/videoInfo'
import type { VideoLogEntry } from '#battle/replay/videoList'
import type { SkillItem } from '#battle/skill/skillItem'
import type { Point3 } from '#core/math/geometry'
import type { Node2D } from '#engine/2d/node'
import type { XuanZhangTeMaiRecord } from '#features/activities/offers/outfitSales'
import type { ActivityTargetRecord } from '#features/activities/week/activityRecords'
import type { BossClubRankInfo, BossRankInfo } from '#features/expeditions/boss/bossInfo'
import type { MineItemInfo } from '#features/expeditions/mine/mineItemInfo'
import type { Awards } from '#features/expeditions/mine/screen/mineMotions'
import type { IconItem } from '#features/home/icons/iconItem'
import type { IslandwarPlayerInfo } from '#features/ladders/islandWar/islandwarPlayerInfo'
import type { ValorBattleKingInfo, ValorBattleRankInfo, ValorBattleTeamInfo } from '#features/ladders/valor/valorBattleInfo'
import type { ChatMessageInfo } from '#features/social/chat/chatMessageInfo'
import type { ItemInfo } from '#state/itemInfo'
import type { Obtained } from '#ui/awards/getItemCell'
import type { TUINode } from '#ui/kit/tuiNode'
import type { EventType as E } from './eventType.table'

/** What the handlers of an event are given. An event that is not listed carries nothing. */
export interface EventArguments {
  // Scene objects and battle
  [E.Scene_Update_Rotation]: [rotation: Point3]
  [E.Scene_Update_Position]: [position: Point3]
  [E.Scene_Update_Scale]: [scale: Point3]
  [E.Battle_Obj_Add]: [fighter: RoleInfo]
  /**
   * Removal brings only the id, not the object that Battle_Obj_Add brings, so a handler that keeps
   * something for a fighter has to find it by this number.
   */
  [E.Battle_Obj_Remove]: [objId: number]
  [E.Battle_Aoe_Add]: [area: AoeInfo]
  [E.Battle_Aoe_Remove]: [objId: number]
  /**
   * A template id, not the objId of the removal events. Both are plain numbers, so the compiler
   * will not notice if one is used for the other.
   */
  [E.Battle_Obj_Dead]: [templateId: number]
  [E.Elf_Skill_Use_Main]: [skill: SkillItem]

  // Replays
  [E.Video_Result_Detail_List]: VideoInfo[]
  /**
   * A bare array, not a tuple around one: three entries arrive as three arguments, and an empty
   * list as none. A handler needs a rest parameter to collect them, unlike Club_Boss_Log, whose
   * whole list is one argument.
   */
  [E.Video_Log_List]: VideoLogEntry[]
  [E.Video_BLOOD_UPDATE]: [change: { objId: number; type: number; value: number }]
  [E.Video_TIME_UPDATE]: [milliseconds: number]
  [E.Video_Elf_Skill_Set]: [side: { isEnemy: boolean; ids: readonly number[] }]
  [E.Video_Elf_Skill_Use]: [use: { isEnemy: boolean; skill: SkillItem }]

  // Gate, player and day
  [E.Gate_Update]: [restart?: boolean]
  /**
   * Both are numbers, so only their order tells them apart; swapping them still compiles.
   */
  [E.Gate_Wave_Update]: [wave: number, copper: number]
  [E.Fight_StartChapter_Update]: [restart: boolean]
  [E.Player_Money_Update]: [payType: number]
  /**
   * The createDay property must be present but may hold undefined, so a handler has to deal with
   * that before it compares days.
   */
  [E.PlayerInfo_Update_RoleDay]: [before: { createDay: number | undefined; oldOpenDay: number }]
  /** Without a number from records that only tell that their own dots have changed. */
  [E.Common_RedDot_Update]: [redDotId?: number]
  [E.Mission_ItemInfo_Update]: [id: number]
  [E.Mission_Info_Update]: [taskType: number]
  [E.Mission_ActiveAward_Update]: [taskType: number]
  [E.Player_UpdateHeadState]: [kind: number]
  [E.Player_UpdateHead]: [kind: number]
  [E.Setting_Rename]: [result: number]
  [E.RedemptionCode_State]: [state: number]
  [E.NewsTicker_AddMsg]: [text: string]

  // Panels and icons
  [E.Panel_close]: [panelId: number]
  [E.MainMenuDownVisible]: [isVisible: boolean]
  [E.Scene_MenuIcon_Single_Update]: [item: IconItem]
  [E.Scene_MenuIconGroup_State]: [index: number]
  [E.Main_Group_Click]: [clicked: number, other: number]

  // Bag, heroes and gear
  [E.ItemList_Update]: [bagTypes: readonly number[]]
  [E.ItemList_Add]: [added: readonly ItemInfo[]]
  [E.ItemList_Remove]: [removed: readonly ItemInfo[]]
  /**
   * The list may be left out, which is not the same as an empty one: a handler must allow for
   * undefined before it loops.
   */
  [E.HeroList_Update]: [newHeroes?: readonly number[]]
  [E.HeroInfoPanel_Select]: [heroId: number]
  /**
   * May come without a value, which a plain truth test treats like false. The two events below
   * must state theirs.
   */
  [E.HandBookInfo_Update]: [sorts?: boolean]
  [E.HandBookInfo_Get]: [sorts: boolean, animates: boolean]
  [E.HandBookAwardGet_Update]: [sorts: boolean, animates: boolean]
  [E.HandBookAwardGet_Play]: [button: TUINode]
  [E.ArtifactAwardGet_Play]: [button: TUINode]
  [E.Artifact_Upgrade_Success]: [templateId: number]
  /**
   * One argument that is itself a pair: property 12 in slot 2 is sent as [12, 2], not as two
   * arguments.
   */
  [E.Ring_Skill_Keep]: [kept: readonly [propertyId: number, slot: number]]
  [E.Ring_Custom_Refine]: [propertyId: number]
  [E.FetterSys_OneKeyUpdate]: [levels: ReadonlyMap<number, number>]
  [E.GongMing_Info_One_Update]: [heroId: number]
  [E.Collection_Item_Update]: [id: number]

  // Chat, clubs, rankings and the cat house
  [E.Chat_Fight_Update]: [lines: readonly ChatMessageInfo[]]
  [E.Chat_Notice_BanID]: [userId: number]
  [E.Chat_CurPanelType_Len]: [count: number]
  [E.Chat_Msg_Update]: [channel: number, batch: ChatMessageInfo[], isNewer: boolean, newBefore: number, oldBefore: number]
  [E.Chat_Face_Click]: [kind: number, index: number]
  [E.Club_EditorNotice]: [content?: string]
  [E.Club_RenameEditor]: [content: string]
  /**
   * The type may be missing here, while the three rank events below always name one.
   */
  [E.Rank_Info_Update]: [rankType?: number]
  [E.Rank_Like_Update]: [rankType: number]
  [E.Rank_Self_Update]: [rankType: number]
  [E.Rank_DayAward_Update]: [rankType: number]
  [E.RobCatFood_ListInfo_Update]: [foodIds: readonly number[]]

  // Ladders, expeditions and dungeons
  [E.Boss_Info_Update]: [kind: number]
  [E.Boss_Times_Update]: [kind: number]
  [E.Club_Boss_Log]: [rows: readonly BossRankInfo[]]
  [E.Boss_Day_Rank_Update]: [rows: readonly BossRankInfo[]]
  [E.Boss_Week_Play_Rank_Update]: [rows: readonly BossRankInfo[]]
  [E.Boss_Week_Club_Rank_Update]: [rows: readonly BossClubRankInfo[], ownClub: BossClubRankInfo]
  [E.Mine_Map_Update]: [reset: number, added: readonly MineItemInfo[]]
  [E.Mine_Func_Update]: [awards: Awards]
  [E.Mine_Auto_Return_Update]: [awards: Awards]
  [E.Mine_Play_Icon_Motion]: [cell: Node2D, itemId: number]
  [E.Sail_Total_Info_Update]: [copyId?: number]
  [E.Sail_Main_Go_Way]: [pirateIndex: number, sailsOn: boolean]
  [E.Islandwar_Fight_Log_Update]: [fights: readonly IslandwarPlayerInfo[]]
  [E.ValorBattle_TotalRankList]: [ranks: readonly ValorBattleRankInfo[]]
  [E.ValorBattle_KingRankList]: [kings: readonly ValorBattleKingInfo[]]
  /**
   * Despite its name, dataList is typed as a single team record, not an array.
   */
  [E.ValorBattle_OnDefense]: [answer: { dataList: ValorBattleTeamInfo }]
  [E.ValorBattle_SendResultPreRank]: [ranks: readonly [ownRank: number, otherRank: number]]
  [E.Gem_Copy_View_Update]: [cellIds: readonly number[], isWhole: boolean]
  [E.Leader_Copy_Use_Item]: [itemId: number]
  [E.Leader_Show_Get_Float]: [gains: readonly Obtained[]]

  // Shops, draws and activities
  [E.Shop_Info]: [shopTmpIds: readonly number[]]
  [E.Shop_FixInfo]: [shopTmpIds: readonly number[]]
  [E.LimitStore_UpdateInfo]: [type: number]
  [E.AdInfo_Update]: [type: number]
  /**
   * A number, not a boolean, so comparing it with true does not compile.
   */
  [E.TimeLimit_Gift_Info]: [isLater: number]
  [E.WishBox_Info]: [state: readonly [used: number, nextTime: number]]
  [E.EggHouse_OpenEggEffct_Dis]: [count: number]
  [E.WeekActivity_TargetInfo]: [list: ActivityTargetRecord[], changed: number]
  [E.WeekActive_GiftInfo]: [isSeen?: boolean]
  [E.StarPatternActivity_NewBagClose]: [redDotId: number]
  /**
   * Only actType is promised. A sender may pass a larger record, but handlers can rely on nothing
   * else in it.
   */
  [E.ProgressAward_Info]: [pass: { actType: number }]
  [E.XuanZhangTeMai_Info]: [types: readonly number[]]
  [E.XuanZhangTeMai_Click]: [offer: XuanZhangTeMaiRecord]
}

/** The arguments of an event. If its name is known only when the game runs, they can be anything. */
export type ArgumentsOf<E extends string> = E extends keyof EventArguments ? EventArguments[E] : string extends E ? unknown[] : []
