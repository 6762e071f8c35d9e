/** Names of all events. On one dispatcher, equal texts are the same event. */
export const EventType = {
  // Log-in, server list, version data, day rollover
  Login_Select_Server:       'login_select_server',
  Server_List_Data_Complete: 'server_list_data_complete',
  Version_Data_Update:       'version_data_update',
  Across_Date_Update:        'across_date_update',
  /** The server has floated a text, which is how it refuses a request. */
  Server_Notice:             'server_notice',
  /** More has come for the window that shows what the player gets. */
  Gains_Update:              'gains_update',

  // Scene objects and battle
  Scene_Buff_Update:     'scene_buff_update',
  Scene_Update_Rotation: 'scene_update_rotation',
  Scene_Update_Position: 'scene_update_position',
  Scene_Update_Scale:    'scene_update_scale',
  Scene_Update_Name:     'scene_update_name',
  Scene_Walk_Start:      'scene_walk_start',
  Scene_Walk_Complete:   'scene_walk_complete',
  Scene_Update_Hp:       'scene_update_hp',
  Scene_Update_Anger:    'scene_update_anger',
  Scene_Update_Fear:     'scene_update_fear',
  Scene_Update_Shield:   'scene_update_shield',
  Battle_Obj_Add:        'battle_obj_add',
  Battle_Obj_Remove:     'battle_obj_remove',
  Battle_Aoe_Add:        'battle_aoe_add',
  Battle_Aoe_Remove:     'battle_aoe_remove',
  Battle_Obj_Dead:       'battle_obj_dead',
  Scene_Role_State:      'scene_role_update',

  // Gate, player level, money and fight power
  Gate_Update:            'gate_update',
  Gate_Wave_Update:       'gate_wave_update',
  Gate_Monster_Hp_Update: 'gate_monster_hp_update',
  Gate_Time_Update:       'gate_time_update',
  Player_Level_Update:    'player_level_update',
  Player_Money_Update:    'player_money_update',
  Player_Info_Update:     'player_info_update',
  Player_Level_RedDot:    'player_level_reddot',
  Player_Fight_Up:        'Player_Fight_Up',

  // Main-menu icons
  Scene_MenuIcon_Single_Update: 'scene_menuIcon_single_update',
  Scene_MenuIconGroup_State:    'scene_menuIconGroup_state',

  // Bag and items
  Item_One_Update:       'item_one_update',
  ItemList_PackRedDot:   'itemlist_packreddot',
  Item_Gate_Skip_Update: 'Item_Gate_Skip_Update',
  ItemList_Update:       'item_list_update',
  ItemList_Add:          'item_list_add',
  ItemList_Remove:       'item_list_remove',

  // Heroes
  HeroItemInfo_Update:           'heroiteminfo_update',
  HeroInfoPanel_Select:          'heroinfopanel_select',
  HeroUpgrade_RedDot:            'heroupgrade_reddot',
  HeroBag_RedDot_Update:         'HeroBag_RedDot_Update',
  HeroItemInfo_Skin_Update:      'HeroItemInfo_Skin_Update',
  HeroItemInfo_Skin_Add:         'HeroItemInfo_Skin_Add',
  HeroList_Link_Update:          'HeroList_Link_Update',
  HeroList_Reserve_Update:       'HeroList_Reserve_Update',
  HeroList_Update:               'hero_list_update',
  HeroFragmentList_Update:       'hero_fragment_list_update',
  HeroItemInfo_StarCount_Update: 'heroItemInfo_starCount_update',

  // Tower and material copy
  Advance_Prison_Info:        'advance_prison_info',
  Advance_Prison_Battle:      'advance_prison_battle',
  Advance_Prison_Count:       'advance_prison_count',
  Advance_Prison_Award:       'advance_prison_award',
  Material_Copy_Info:         'material_copy_info',
  Material_Copy_Battle:       'material_copy_battle',
  Material_Copy_Count:        'material_copy_count',
  Material_Copy_Award:        'material_copy_award',
  Advance_Prison_GetAwardTip: 'Advance_Prison_GetAwardTip',

  // Line-up selection, handbook
  HeroBattleSelectList_Update: 'herobattleselectlist_update',
  HandBookInfo_Update:         'handbookinfo_update',
  HandBookInfo_Get:            'handbookinfo_get',
  HandBookAwardGet_Update:     'handbookawardget_update',
  HeroItemInfo_Zhan_Update:    'heroiteminfo_zhan_update',
  HandBookAwardGet_Play:       'HandBookAwardGet_Play',
  ArtifactAwardGet_Play:       'ArtifactAwardGet_Play',

  // Mail
  Email_Info_Update:     'email_info_update',
  Email_Read_Update:     'email_read_update',
  Email_Delete_Update:   'email_delete_update',
  Email_GetAward_Update: 'email_getawardupdate',

  // Shops and recharge
  Shop_Info:                       'shop_info',
  Shop_RefreshTime:                'shop_refreshtime',
  Shop_Buy:                        'shop_buy',
  Shop_GoldRefresh:                'shop_goldrefresh',
  Shop_FixInfo:                    'shop_fixinfo',
  Shop_ClearFixBuyInfo:            'shop_clearfixbuyinfo',
  Shop_AutoBuy:                    'shop_autobuy',
  selfPlayerInfo_AllRecharge_Info: 'selfPlayerInfo_AllRecharge_Info',
  Shop_GoldRefreshInfo:            'shop_goldrefreshInfo',
  playerInfo_Recharge_Return:      'playerInfo_recharge_return',

  // Missions and ranks
  Mission_Info_Update:        'mission_info_update',
  Mission_ActiveAward_Update: 'mission_activeaward_update',
  Rank_Info_Update:           'Rank_Info_Update',
  Rank_Like_Update:           'Rank_Like_Update',
  Rank_Self_Update:           'Rank_Self_Update',
  Rank_Time_Update:           'Rank_Time_Update',
  Mission_ItemInfo_Update:    'mission_itemInfo_update',

  // Idle rewards
  OnHook_Info:            'onhook_info',
  OnHook_Awards:          'onhook_awards',
  OnHook_Get:             'onhook_get',
  OnHook_AwardState:      'OnHook_AwardState',
  OnHook_Time_Up:         'OnHook_Time_Up',
  OnHook_FriendHelp:      'OnHook_FriendHelp',
  OnHook_RemainCountTime: 'OnHook_RemainCountTime',

  // Role day and log-in finish
  PlayerInfo_Update_RoleDay: 'PlayerInfo_Update_RoleDay',
  Login_Bin_Finish:          'Login_Bin_Finish',

  // Cumulative recharge, seven-day targets, daily deal
  CumulativeRecharge_Info:     'cumulativerecharge_info',
  CumulativeRecharge_get:      'cumulativerecharge_get',
  SevenDayStandard_Info:       'sevendaystandard_info',
  DailyDeal_UpdateRewardState: 'DailyDeal_UpdateRewardState',
  DailyDeal_RedDot:            'DailyDeal_RedDot',

  // Settings, rename, head, gift code
  Setting_RenameState:    'setting_renamestate',
  Setting_Rename:         'setting_rename',
  Player_UpdateHeadState: 'player_updateheadstate',
  Player_UpdateHead:      'player_updatehead',
  RedemptionCode_State:   'redemptioncode_state',
  Head_RedDot_Update:     'head_reddot_update',

  // Attendance
  DailyAttendance_Info:            'dailyattendance_info',
  DailyAttendance_GetAward:        'dailyattendance_getaward',
  DailyAttendance_GetCurrentAward: 'dailyattendance_getcurrentaward',
  DailySupreme_GetAward:           'dailyattendance_getaward',

  // Replays
  Video_Result_Detail:      'video_result_detail',
  Video_Log_List:           'video_log_list',
  Video_Result_Detail_List: 'video_result_detail_list',
  Video_BLOOD_UPDATE:       'video_blood_update',
  Video_TIME_UPDATE:        'video_time_update',
  Video_Elf_Skill_Use:      'Video_Elf_Skill_Use',
  Video_Elf_Skill_Set:      'Video_Elf_Skill_Set',

  // Talents, draws, offers, menus and the stage fight
  WishBox_Info:              'wishbox_info',
  WishBox_Draw:              'wishbox_draw',
  WishBox_Red:               'wishbox_red',
  DouCat_Red:                'doucat_red',
  NewsTicker_AddMsg:         'newsticker_addmsg',
  FirstRecharge_Update:      'firstrecharge_update',
  Privilege_Info_Update:     'privilege_info_update',
  LimitStore_UpdateInfo:     'LimitStore_UpdateInfo',
  Talent_Info_Update:        'Talent_Info_Update',
  Talent_Red:                'Talent_Red',
  Talent_Reset:              'Talent_Reset',
  BlindBox_Info_Update:      'BlindBox_Info_Update',
  BlindBox_Chou_Update:      'BlindBox_Chou_Update',
  MainMenuDownVisible:       'MainMenuDownVisible',
  EggHouse_Info_Update:      'EggHouse_Info_Update',
  EggHouse_OpenEggEffct_Dis: 'EggHouse_OpenEggEffct_Dis',
  Common_RedDot_Update:      'Common_RedDot_Update',
  ChaozhiGift_Info:          'ChaozhiGift_Info',
  GateFight_Fail:            'GateFight_Fail',
  GateFight_WalkInScene:     'GateFight_WalkInScene',
  GourmetSupply_Info:        'GourmetSupply_Info',
  GourmetSupply_Red:         'GourmetSupply_Red',
  Fight_StartChapter_Update: 'Fight_StartChapter_Update',
  TongGuanZhanLing_Update:   'tongGuanZhanLing_Update',

  // Equipment, artifacts, rings, gems
  Equip_Red_Update:         'equip_red_update',
  Artifact_Item_Update:     'artifact_item_update',
  Artifact_Red_Update:      'artifact_red_update',
  Artifact_Upgrade_Success: 'artifact_upgrade_success',
  Ring_Skill_Keep:          'ring_skill_keep',
  Ring_Custom_Refine:       'ring_custom_refine',
  Ring_Update_Times:        'ring_update_times',
  Ring_Refine_Success:      'ring_refine_success',
  Ring_Refine_Result:       'ring_refine_result',
  Ring_RedDot_Update:       'ring_reddot_update',
  Gem_RedDot_Update:        'gem_reddot_update',

  // Secret-realm tower
  ShikongMiJing_FirstPassAward: 'ShikongMiJing_FirstPassAward',
  ShikongMiJing_Info:           'ShiKongMiJing_Info',
  ShikongMiJing_Result:         'ShiKongMiJing_Result',
  ShikongMiJing_FirstPass:      'ShiKongMiJing_FirstPass',

  // New-hero panel, gold, ads, week activity, tab views, friends
  WeekActivity_TargetInfo: 'weekactivity_targetinfo',
  Close_NewHeroPanel:      'Close_NewHeroPanel',
  GetGoldInfo:             'GetGoldInfo',
  GetGoldInfo_UpdateSpine: 'GetGoldInfo_UpdateSpine',
  AdInfo_Update:           'AdInfo_Update',
  WeekActive_GiftInfo:     'WeekActive_GiftInfo',
  TabView_ShowUpdate:      'TabView_ShowUpdate',
  Firend_UpdateList:       'Firend_UpdateList',
  Firend_UpdateTime:       'Firend_UpdateTime',
  Firend_UpdateState:      'Firend_UpdateState',

  // Cat house and cat-food raid
  CatHourse_Update:                    'CatHourse_Update',
  CatHourse_Friends_Update:            'CatHourse_Friends_Update',
  CatHourse_Invite_Update:             'CatHourse_Invite_Update',
  CatHourse_Log_Update:                'CatHourse_Log_Update',
  CatHourse_InviteSearchResult_Update: 'CatHourse_InviteSearchResult_Update',
  CatHourse_GetTime_Update:            'CatHourse_GetTime_Update',
  CatHourse_PlayCat_Update:            'CatHourse_PlayCat_Update',
  CatHourse_Invest_Success:            'CatHourse_Invest_Success',
  RobCatFood_Time_Update:              'RobCatFood_Time_Update',
  RobCatFood_MyInfo_Update:            'RobCatFood_MyInfo_Update',
  RobCatFood_List_Update:              'RobCatFood_List_Update',
  RobCatFood_ListInfo_Update:          'RobCatFood_ListInfo_Update',
  RobCatFood_Battle:                   'RobCatFood_Battle',
  RobCatFood_Logs:                     'RobCatFood_Logs',

  // Chat
  Chat_Msg_Update:       'Chat_Msg_Update',
  Chat_CurPanelType_Len: 'Chat_CurPanelType_Len',
  Chat_Notice_BanID:     'Chat_Notice_BanID',
  Chat_Fight_Update:     'Chat_Fight_Update',
  Chat_UnRead_Update:    'Chat_UnRead_Update',
  Chat_Face_Click:       'Chat_Face_Click',

  // Arena
  Arena_SeasonTime:       'Arena_SeasonTime',
  Arena_Ranks:            'Arena_Ranks',
  Arena_SelfRank:         'Arena_SelfRank',
  Arena_FreeTimes:        'Arena_FreeTimes',
  Arena_BattleList:       'Arena_BattleList',
  Arena_Result:           'Arena_Result',
  Arena_LogsList:         'Arena_LogsList',
  Arena_ChallengesNumber: 'Arena_ChallengesNumber',

  // Bosses and club skills
  Boss_Info_Update:           'Boss_Info_Update',
  Club_Boss_Times:            'Club_Boss_Times',
  Club_Boss_Rank:             'Club_Boss_Rank',
  Club_Boss_Log:              'Club_Boss_Log',
  Boss_Day_Rank_Update:       'Boss_Day_Rank_Update',
  Boss_Week_Club_Rank_Update: 'Boss_Week_Club_Rank_Update',
  Boss_Week_Play_Rank_Update: 'Boss_Week_Play_Rank_Update',
  Boss_Times_Update:          'Boss_Times_Update',
  Club_Skill_Money:           'Club_Skill_Money',
  Club_Skill_List:            'Club_Skill_List',
  Club_Skill_ResetTimes:      'Club_Skill_ResetTimes',
  Club_Skill_Reset:           'Club_Skill_Reset',

  // Club
  Club_Info:          'Club_Info',
  Club_SearchList:    'Club_SearchList',
  Club_DetailInfo:    'Club_DetailInfo',
  Club_RequestClub:   'Club_RequestClub',
  Club_MemInfo:       'Club_MemInfo',
  Club_DeleteApply:   'Club_DeleteApply',
  Club_LeaderUse:     'Club_LeaderUse',
  Club_IconUpdate:    'Club_IconUpdate',
  Club_EditorNotice:  'Club_EditorNotice',
  Club_EditorName:    'Club_EditorName',
  Club_MemTypeUpdate: 'Club_MemTypeUpdate',
  Club_LogUpdate:     'Club_LogUpdate',
  Club_SignUpdate:    'Club_SignUpdate',
  Club_ApplyList:     'Club_ApplyList',
  Club_InviteTime:    'Club_InviteTime',
  Club_Red_Apply:     'Club_Red_Apply',
  Club_RenameEditor:  'Club_RenameEditor',

  // Gem copy
  Gem_Copy_Hp_Update:    'Gem_Copy_Hp_Update',
  Gem_Copy_Info_Update:  'Gem_Copy_Info_Update',
  Gem_Copy_Score_Update: 'Gem_Copy_Score_Update',
  Gem_Copy_View_Update:  'Gem_Copy_View_Update',

  // Offers, passes, custom draw, VIP, welfare activities
  ProgressAward_Info:       'progressaward_info',
  ProgressAward_Red:        'progressaward_red',
  CustomTenDraw_Info:       'customtendraw_info',
  CustomTenDraw_RedDot:     'customtendraw_reddot',
  TimeLimit_Gift_Info:      'TimeLimit_Gift_Info',
  Vip_Info_Update:          'Vip_Info_Update',
  Vip_GetGiftAward_Update:  'Vip_GetGiftAward_Update',
  Vip_Bubble_Update:        'Vip_Bubble_Update',
  Seven_Login_Update:       'Seven_Login_Update',
  RiskHandbook_Task_Update: 'RiskHandbook_Task_Update',
  WeekActivity_OpenInfo:    'WeekActivity_OpenInfo',
  Icon_All_Update:          'Icon_All_Update',
  XinshouTehui_Info:        'XinshouTehui_Info',
  WenJuanStar_Info:         'WenJuanStar_Info',
  XinshouTehui_Red:         'XinshouTehui_Red',
  RoleShapeOpen_Info:       'RoleShapeOpen_Info',

  // Player looks, UI signals, gift packs, bonds, offers
  SelfPlayerShape_Update:        'SelfPlayerShape_Update',
  BlindBox_RedDot:               'BlindBox_RedDot',
  ClickBlackBg:                  'ClickBlackBg',
  MissionPanel_PlayAlpha:        'MissionPanel_PlayAlpha',
  Panel_show:                    'Panel_show',
  Panel_close:                   'Panel_close',
  AdventureTrip_AlertRed_Update: 'AdventureTrip_AlertRed_Update',
  MadeGift_Info:                 'MadeGift_Info',
  FetterSys_InfoUpdate:          'FetterSys_InfoUpdate',
  FetterSys_OneKeyUpdate:        'FetterSys_OneKeyUpdate',
  PigGift_Info:                  'PigGift_Info',
  HeroTehui_Info:                'HeroTehui_Info',
  JiTianGift_Info_Update:        'JiTianGift_Info_Update',
  JiTianGift_Get_Update:         'JiTianGift_Get_Update',
  Mission_ShowMain_TaskId:       'Mission_ShowMain_TaskId',
  Role_Fashion_Update:           'Role_Fashion_Update',
  Privilege_Disount:             'Privilege_Disount',
  FuncPreview_Info:              'FuncPreview_Info',

  // Alert red dots, treasure lottery, medal sale, daily sale, online awards
  LimitTimeSkin_AlertRed_Update:       'LimitTimeSkin_AlertRed_Update',
  SupremePrivilege_AlertRed_Update:    'SupremePrivilege_AlertRed_Update',
  AccumulatedTreasure_AlertRed_Update: 'AccumulatedTreasure_AlertRed_Update',
  DailysSale_AlertRed_Update:          'DailysSale_AlertRed_Update',
  TreasureLottery_UpdateInfo:          'TreasureLottery_UpdateInfo',
  TreasureLottery_UpdateBigAward:      'TreasureLottery_UpdateBigAward',
  XuanZhangTeMai_Info:                 'XuanZhangTeMai_Info',
  XuanZhangTeMai_Finish:               'XuanZhangTeMai_Finish',
  XuanZhangTeMai_Click:                'XuanZhangTeMai_Click',
  DailySale_AllInfo:                   'DailySale_AllInfo',
  OnlineAward_Info:                    'OnlineAward_Info',
  OnlineAward_Update_Item:             'OnlineAward_Update_Item',
  OnlineAward_UpdateRed:               'OnlineAward_UpdateRed',

  // Star patterns
  StarPattern_UpdateInfo:  'StarPattern_UpdateInfo',
  StarPattern_UpdateRed:   'StarPattern_UpdateRed',
  StarPattern_ItemUpdate:  'StarPattern_ItemUpdate',
  StarPattern_ChouJiang10: 'StarPattern_ChouJiang10',
  StarPattern_Lucky_Info:  'StarPattern_Lucky_Info',

  // Sailing
  Sail_Total_Info_Update:   'Sail_Total_Info_Update',
  Sail_Current_Info_Update: 'Sail_Current_Info_Update',
  Sail_Pass_Log_Update:     'Sail_Pass_Log_Update',
  Sail_Main_Info_Update:    'Sail_Main_Info_Update',
  Sail_Main_Go_Way:         'Sail_Main_Go_Way',

  // Valor ladder
  ValorBattle_TotalRankList:     'ValorBattle_TotalRankList',
  ValorBattle_KingRankList:      'ValorBattle_KingRankList',
  ValorBattle_UpdateTime:        'ValorBattle_UpdateTime',
  ValorBattle_UpdateRank:        'ValorBattle_UpdateRank',
  ValorBattle_UpdateTicket:      'ValorBattle_UpdateTicket',
  ValorBattle_PlayerRankList:    'ValorBattle_PlayerRankList',
  ValorBattle_UpdateRed:         'ValorBattle_UpdateRed',
  ValorBattle_OnDefense:         'ValorBattle_OnDefense',
  ValorBattle_SendResultPreRank: 'ValorBattle_SendResultPreRank',

  // Promotion pages, timed red dots, hero star patterns, chat faces
  StarPatternActivity_NewBagClose: 'StarPatternActivity_NewBagClose',
  Client_FiveHour_RedDot_Update:   'Client_FiveHour_RedDot_Update',
  HeroStarPattern_RedDot:          'HeroStarPattern_RedDot',
  Chat_FaceView_Close:             'Chat_FaceView_Close',

  // Farm war
  Farm_Open_Time:    'Farm_Open_Time',
  Farm_Main_Info:    'Farm_Main_Info',
  Farm_Target_Team:  'Farm_Target_Team',
  Farm_Fight_Log:    'Farm_Fight_Log',
  Farm_Enegy_Update: 'Farm_Enegy_Update',
  Farm_Data_Update:  'Farm_Data_Update',
  Farm_Panel_Alert:  'Farm_Panel_Alert',
  Farm_Icon_Alert:   'Farm_Icon_Alert',
  Farm_Self_Occupy:  'Farm_Self_Occupy',

  // Mine
  Mine_Time_Reply_Update:  'Mine_Time_Reply_Update',
  Mine_Map_Update:         'Mine_Map_Update',
  Mine_Func_Update:        'Mine_Func_Update',
  Mine_Item_Update:        'Mine_Item_Update',
  Mine_Auto_Return_Update: 'Mine_Auto_Return_Update',
  Mine_Item_Light_Update:  'Mine_Item_Light_Update',
  Mine_Play_Icon_Motion:   'Mine_Play_Icon_Motion',
  Mine_Item_LIst_Update:   'Mine_Item_LIst_Update',

  // Island war
  Islandwar_Open_Stage:        'Islandwar_Open_Stage',
  Islandwar_Enemy_Update:      'Islandwar_Enemy_Update',
  Islandwar_My_Duan_Update:    'Islandwar_My_Duan_Update',
  Islandwar_My_Refresh_Update: 'Islandwar_My_Refresh_Update',
  Islandwar_Ticket_Update:     'Islandwar_Ticket_Update',
  Islandwar_Fight_Log_Update:  'Islandwar_Fight_Log_Update',
  Islandwar_Duan_Award_Update: 'Islandwar_Duan_Award_Update',
  Islandwar_Day_Award_Update:  'Islandwar_Day_Award_Update',

  // Awakening, activity end, talent breakthrough, rank awards, new-hero activity, leader properties
  Player_AwakenStage_Update:   'Player_AwakenStage_Update',
  Awaken_Red_Update:           'Awaken_Red_Update',
  Activity_EndInfo:            'Activity_EndInfo',
  Talent_TuPo_Update:          'Talent_TuPo_Update',
  Rank_DayAward_Update:        'Rank_DayAward_Update',
  NewHero_Activity_EndInfo:    'NewHero_Activity_EndInfo',
  NewHero_Activity_Gift_State: 'NewHero_Activity_Gift_State',
  Leader_Property_Update:      'Leader_Property_Update',

  // Chosen emperor
  ChosenEmperorList_Open_Update:     'ChosenEmperorList_Open_Update',
  ChosenEmperorList_isOpenAward:     'ChosenEmperorList_isOpenAward',
  ChosenEmperorList_AlertRed_Update: 'ChosenEmperorList_AlertRed_Update',
  ChosenEmperor_Open:                'ChosenEmperor_Open',
  ChosenEmperor_Info:                'ChosenEmperor_Info',
  ChosenEmperor_Buy:                 'ChosenEmperor_Buy',
  ChosenEmperor_Logs:                'ChosenEmperor_Logs',

  // Garden activity, research
  GardenActivity_Gift_Info:        'GardenActivity_Gift_Info',
  GardenActivity_MonthlyCard_Info: 'GardenActivity_MonthlyCard_Info',
  Research_Info_Update:            'Research_Info_Update',

  // Mount, wing and leader wardrobe; main-menu groups
  Mount_UpStar_Update:        'Mount_UpStar_Update',
  Mount_EquipUp_Update:       'Mount_EquipUp_Update',
  Mount_UpSelectCount_Update: 'Mount_UpSelectCount_Update',
  Mount_EquipWear_Update:     'Mount_EquipWear_Update',
  Mount_EquipRed_Update:      'Mount_EquipRed_Update',
  Mount_DanRed_Update:        'Mount_DanRed_Update',
  Main_Group_Click:           'Main_Group_Click',

  // Titles, honorifics, resonance, new-character gift
  Title_Level_Update:        'Title_Level_Update',
  Title_RedDot_Update:       'Title_RedDot_Update',
  Chenghao_Info_Update:      'Chenghao_Info_Update',
  Chenghao_Wear_Update:      'Chenghao_Wear_Update',
  Chenghao_RedDot_Update:    'Chenghao_RedDot_Update',
  Chenghao_BagRedDot_Update: 'Chenghao_BagRedDot_Update',
  GongMing_Info_Update:      'GongMing_Info_Update',
  GongMing_Info_One_Update:  'GongMing_Info_One_Update',
  GongMing_RedDot_Update:    'GongMing_RedDot_Update',
  Create_Role_Gift_State:    'Create_Role_Gift_State',

  // Common copy, line-up view, elves
  Common_Copy_Data_Update: 'Common_Copy_Data_Update',
  Fresh_Battle_Team_View:  'Fresh_Battle_Team_View',
  Elf_Skill_Use_Main:      'Elf_Skill_Use_Main',
  Elf_Data_Update:         'Elf_Data_Update',
  ElfBasePanel_Select:     'ElfBasePanel_Select',
  Elf_Data_RedLevel:       'Elf_Data_RedLevel',
  Elf_Data_RedActive:      'Elf_Data_RedActive',
  Elf_Data_RedBag:         'Elf_Data_RedBag',

  // Leader copy
  Leader_Copy_Info:        'Leader_Copy_Info',
  Leader_Copy_Left_Life:   'Leader_Copy_Left_Life',
  Leader_Copy_Team_Update: 'Leader_Copy_Team_Update',
  Leader_Copy_Item_Update: 'Leader_Copy_Item_Update',
  Leader_Copy_Use_Item:    'Leader_Copy_Use_Item',
  Leader_Win_Panel_close:  'Leader_Win_Panel_close',
  Leader_Show_Get_Float:   'Leader_Show_Get_Float',

  // Collection, balance shop
  Collection_Info_Update:   'Collection_Info_Update',
  Collection_Item_Update:   'Collection_Item_Update',
  Collection_Data_RedLevel: 'Collection_Data_RedLevel',
  BalanceShop_UpdateDayRed: 'BalanceShop_UpdateDayRed',
} as const
