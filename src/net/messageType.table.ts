/** Ids of all frames on the game socket, by name. One id serves both directions. */
export const MessageType = {
  // Account and system
  Account_Login:       10001,
  Account_HeartBeat:   10005,
  Account_Disconnect:  10006,  // server only
  System_Date:         10007,  // server only
  Client_Log_Post:     10016,  // server only
  Internal_Player:     10018,  // server only
  Server_Open_Days:    10019,  // server only
  Login_Bin_Finish:    10020,  // server only
  Server_TimeZone:     10021,  // server only
  Create_Role:         10022,  // server only
  Offline_SocketClose: 10023,  // client only

  // Player, hero and gear core
  Player_Info:             11001,  // server only
  Player_Level:            11002,
  Hero_Info:               11003,  // server only
  Hero_Level:              11004,  // client only
  Hero_Fragment:           11005,  // unused
  Hero_Battle:             11006,
  HeroEquip_Upgrade:       11007,  // client only
  HeroEquip_Reset:         11008,  // client only
  Player_UpdateFight:      11009,  // server only
  FetterSystem_UpdateInfo: 11010,
  Talent_Info_Update:      11011,  // server only
  Talent_Upgrade:          11012,  // client only
  Talent_Unlock:           11013,  // client only
  Talent_Reset:            11014,  // client only
  Talent_TuPo:             11015,
  Player_Awaken:           11016,
  Player_Roles_Link:       11017,
  JiBan_OneKey_Update:     11018,  // client only
  Leader_Property_Update:  11019,  // server only
  GourmetSupply_Info:      11020,
  GongMing_Info:           11021,
  Artifact_Upgrade:        11026,
  Artifact_Equip:          11027,  // client only
  Artifact_Reset:          11028,  // client only
  Ring_Fuse:               11031,
  Ring_Refine:             11032,
  Ring_RefineResult:       11033,
  Ring_CustomRefine:       11034,  // client only
  Ring_RefineTimes:        11035,  // server only
  Ring_Equip:              11036,  // client only
  Ring_OneKeyFuse:         11037,  // client only
  Gem_Upgrade:             11041,  // client only
  Gem_Equip:               11042,  // client only
  Reserve_Open:            11045,
  IP_Place:                11049,  // server only
  Recharge_Return:         11050,  // server only
  Recharge_Info:           11051,  // server only
  Client_Pay:              11052,  // client only
  DaiBi_Pay:               11053,  // client only
  Player_VipInfo:          11060,  // server only
  Player_VipGift_Info:     11061,
  Title_Info:              11065,
  Chenghao_JiHuo:          11066,
  Chenghao_Wear:           11067,
  Role_Skin_Active:        11070,
  Role_SKin_Select:        11071,
  Star_Pattern_Info:       11075,  // server only
  Star_Pattern_Stage:      11076,  // client only
  Star_Pattern_Equip:      11077,  // client only
  Collection_Info:         11081,  // server only
  Collection_Update:       11082,  // client only
  Hero_Starup_Onekey:      11085,  // client only

  // Profile, mounts, elves and welfare gifts
  Guide_Type_List:                 11100,
  Look_PlayerInfo:                 11101,
  Player_RenameTimes:              11102,
  Player_Rename:                   11103,
  Player_HeadList:                 11104,
  Player_SetHead:                  11105,
  Player_RedemptionCode:           11106,
  Player_PVP:                      11107,  // client only
  WenJuanStar_Info:                11109,  // server only
  Mount_UpStar:                    11110,
  Mount_Cultivate:                 11111,  // client only
  Mount_Synthesis:                 11112,  // client only
  Mount_EquipUp:                   11113,
  Mount_EquipRePlace:              11114,  // client only
  Mount_FantasyUpStar:             11115,  // client only
  Elf_Data:                        11120,
  Elf_Equip_Merge:                 11121,  // client only
  Elf_Equip_Move:                  11122,  // client only
  Elf_Active:                      11123,  // client only
  DailyAttendance_Info:            11151,
  DailyAttendance_GetAward:        11152,
  DailyAttendance_GetCurrentAward: 11153,
  DailyAttendance_ClosePanel:      11154,  // client only
  DailyDeal_Info:                  11161,
  DailyDeal_Reward:                11162,
  DailyDeal_OpenPanel:             11163,  // client only
  Limit_UpdateInfo:                11171,
  Limit_GetFree:                   11172,  // client only
  Limit_ClosePanel:                11173,  // client only
  FirstRecharge_Info:              11181,  // server only
  FirstRecharge_Get:               11182,
  ChaoZhi_Info:                    11183,  // server only
  ChaoZhi_Get:                     11184,  // client only
  PigGift_Info:                    11185,  // server only
  PigGift_Get:                     11186,  // client only
  HeroTehui_Info:                  11187,  // server only
  NewHero_Gift_Get:                11188,
  NewHero_Gift_Info:               11189,  // server only
  GardenActivity_Info_Gift:        11190,
  Privilege_Card_Info:             11191,  // server only
  Privilege_Card_Get:              11192,  // client only
  Privilege_Card_Discount:         11193,  // server only
  TongGuanZhanLing_Info:           11195,  // server only
  TongGuanZhanLing_Award:          11196,  // client only
  daiBiBuy_Info:                   11197,  // server only

  // Special sales and gifts
  XuanZhangTeMai_Info: 11201,
  Create_Role_Gift:    11211,
  Supreme_Day_Reward:  11221,  // server only
  DailSale_Info:       11231,

  // Money
  Money_Glod:              11901,  // server only
  Money_Copper:            11902,  // server only
  Money_EquipStone:        11904,  // unused
  Money_TenTemples:        11905,  // server only
  Money_PVP:               11906,  // server only
  Money_Club:              11907,  // server only
  Money_XinWen:            11908,  // server only
  Money_Valor:             11909,  // server only
  Money_Farm:              11910,  // server only
  Money_OH_ChosenEemperor: 11911,  // server only
  Money_Balance:           11912,  // server only
  Money_Points:            11913,  // server only

  // Bag and gold mine
  Bag_Info:        12001,
  Bag_Move:        12002,  // client only
  Bag_Use:         12003,  // client only
  Bag_GetTips:     12004,  // server only
  Bag_SelectUse:   12005,  // client only
  Bag_ItemDate:    12006,  // server only
  Exchaget_To_Bag: 12007,  // client only
  GetGold_Info:    12091,
  GetGold_Get:     12092,

  // Handbook, idle rewards and draws
  HandBook_Award_Info:     12101,
  HandBook_List_Info:      12102,  // server only
  HandBook_Award_Get:      12103,
  HandBook_Item_Get:       12104,
  HandBook_All_Get:        12105,  // client only
  OnHook_Info:             12111,
  OnHook_Awards:           12112,  // server only
  OnHook_Get:              12113,  // client only
  OnHook_AwardState:       12114,  // server only
  OnHook_FriendHelp:       12116,
  OnHook_RemainCountTime:  12117,  // server only
  BlindBox_Send:           12151,  // client only
  BlindBox_Info:           12152,
  BlindBox_Chou:           12153,
  BlindBox_Close:          12154,  // client only
  EggHouse_Info:           12161,
  EggHouse_Progress:       12162,
  EggHouse_Find:           12163,
  EggHouse_ClosePanel:     12164,  // client only
  EggHouse_MaxAwardTimes:  12165,  // server only
  WishBox_Info:            12171,
  WishBox_Draw:            12172,
  WishBox_ClosePanel:      12173,  // client only
  DouCat_Draw:             12176,  // client only
  XingWen_ChouJiang:       12177,  // client only
  XingWen_ChouJiang_Lucky: 12178,
  XingWen_ChouJiang_Open:  12179,  // client only
  Treasure_Lottery:        12181,
  Treasure_BigAward:       12182,

  // Shops
  Shop_Info:            12201,
  Shop_RefreshTime:     12202,  // server only
  Shop_Buy:             12203,  // client only
  Shop_GoldRefresh:     12204,
  Shop_GoldRefreshInfo: 12205,  // server only
  Shop_FixInfo:         12206,  // server only
  Shop_ClearFixBuyInfo: 12207,  // server only
  Shop_AutoBuy:         12208,
  Shop_Buy_Diff:        12209,  // client only

  // Gates and replays
  Gate_Pass:            13101,  // server only
  Gate_Pass_Res:        13102,
  Gate_Outline_Pass:    13103,  // server only
  Gate_Skip:            13104,
  Battle_Video_Data:    13131,  // server only
  Battle_Result_Detail: 13132,
  Battle_Video_Start:   13133,
  Battle_Video_Log:     13135,

  // Sailing
  Sail_Total_Info:     13441,
  Sail_Copy_Info:      13442,
  Sail_Copy_Pirates:   13443,  // server only
  Sail_Copy_Fight:     13444,
  Sail_Copy_Get_Award: 13445,
  Sail_Copy_Pos:       13446,  // client only
  Sail_Copy_Pass_Log:  13447,
  Sail_Copy_Main_Info: 13448,  // server only

  // Leader copy
  Leader_Copy_Left_Life: 13501,  // server only
  Leader_Copy_Get_Info:  13502,
  Leader_Copy_Set_Team:  13503,
  Leader_Copy_Use_Item:  13504,
  Leader_Copy_Fight:     13505,

  // Tips, news ticker and server red dots
  FloatTips:         14002,  // server only
  NewsTicker_Msg:    14003,  // server only
  All_RedDot_Update: 14061,  // server only

  // Chat
  Chat_Panel_Open:    14100,
  Chat_Info:          14101,
  Chat_IsBanned:      14102,  // server only
  Chat_Banned_Inform: 14103,  // server only

  // Ads and function preview
  Ad_Info_Update:   14201,
  Ad_Start:         14202,  // client only
  Ad_End:           14203,  // client only
  FuncPreview_Info: 14211,

  // Friends, cat house, cat-food raid, farm war and research
  PLAYER_FRIEND_LIST:           14302,
  PLAYER_FRIEND_SEARCH:         14303,
  PLAYER_FRIEND_REQUIRE:        14304,
  PLAYER_FRIEND_APPLY_LIST:     14305,
  PLAYER_FRIEND_APPLY:          14306,  // client only
  PLAYER_FRIEND_ANSWER:         14307,  // client only
  PLAYER_FRIEND_DELETE:         14308,
  PLAYER_FRIEND_APPLY_DELETE:   14309,  // server only
  PLAYER_FRIEND_SEND_GIFT:      14310,
  PLAYER_FRIEND_RECV_GIFT:      14311,  // server only
  PLAYER_FRIEND_GET_GIFT:       14312,
  PLAYER_FRIEND_BATCGIFT:       14313,
  PLAYER_FRIEND_ANSWER_BATCH:   14314,
  PLAYER_RECOMMAND_REMOVE:      14315,  // client only
  PLAYER_FRIEND_SEARCCLOSE_UI:  14316,  // client only
  PLAYER_FRIEND_CLOSE_UI:       14317,  // client only
  PLAYER_FRIEND_ONEKEY:         14318,  // client only
  CatHourse_Info:               14331,  // server only
  CatHourse_Friend:             14332,
  CatHourse_Get:                14333,
  CatHourse_Play:               14334,
  CatHourse_Invite_List:        14335,
  CatHourse_Invite:             14336,
  CatHourse_Help_List:          14337,
  CatHourse_Help:               14338,
  CatHourse_Log:                14339,
  CatHourse_Bei_Invite_List:    14340,
  CatHourse_Bei_Invite_Result:  14341,
  CatHourse_Bei_INVITES_ANSWER: 14342,  // client only
  Rob_Cat_Food_Ticket:          14351,
  Rob_Cat_Food_MyInfo:          14352,  // server only
  Rob_Cat_Food_List:            14353,  // server only
  Rob_Cat_Food_RobTar:          14354,
  Rob_Cat_Food_Battle:          14355,
  Rob_Cat_Food_GetAward:        14356,
  Rob_Cat_Food_Record:          14357,
  Rob_Cat_Food_BuyCount:        14358,
  Farm_Open_Time:               14361,  // server only
  Farm_Main_Info:               14362,
  Farm_Club_Info:               14363,  // server only
  Farm_Player_Info:             14364,  // server only
  Farm_Fight_Team_Info:         14365,
  Farm_Fight_Occupy:            14366,  // client only
  Farm_Get_Award:               14367,  // client only
  Farm_Fight_Log:               14368,
  Farm_Buy_Enegy:               14369,
  Farm_Start_Fight:             14370,  // client only
  Farm_BeAttack_Alert:          14371,  // server only
  Farm_Self_Occupy:             14372,  // server only
  Research_Info:                14376,

  // Club, club boss and club skills
  Club_Info:              14401,  // server only
  Club_List:              14402,
  Club_Search:            14403,  // client only
  Club_OpenUI:            14404,
  Club_MemInfo:           14405,
  Club_Create:            14406,  // client only
  Club_Apply:             14407,
  Club_ApplyList:         14408,
  Club_DealApply:         14409,  // client only
  Club_QuickDealApply:    14410,  // client only
  Club_MemUpdate:         14411,  // server only
  Club_ApplyDelete:       14412,  // server only
  Club_Leader_Use:        14413,
  Club_Editor_Icon:       14414,
  Club_Editor_Notice:     14415,
  Club_Editor_Name:       14416,
  Club_Mem_Type_Update:   14417,
  Club_Log:               14418,
  Club_Exit:              14419,
  Club_Kick:              14420,
  Club_Close:             14421,  // client only
  Club_Sign:              14422,
  Club_Boss_Info:         14423,
  Club_Boss_Fight:        14424,
  Club_Boss_Rank:         14425,
  Club_Boss_Times:        14426,  // server only
  Club_Boss_Log:          14427,
  Club_Send_Invite:       14428,
  Club_Skil_Money:        14450,  // server only
  Club_Skill_List:        14451,  // server only
  Club_Skill_UpLv:        14452,  // client only
  Club_Skill_Reset_Times: 14453,  // server only
  Club_Skill_Reset:       14454,

  // Bosses
  Boss_Info:           14500,
  Boss_Fight:          14501,
  Boss_Times:          14502,  // server only
  Boss_Rank_Info:      14503,
  Boss_Week_Club_Rank: 14504,  // server only

  // Missions
  Mission_Update:          15001,  // server only
  Mission_Submit:          15002,  // client only
  Mission_Client_Finish:   15003,  // client only
  Mission_Leader_Hurt:     15004,  // client only
  Mission_Spec_Tasks:      15005,  // client only
  Mission_OneKey_Awards:   15006,  // client only
  Mission_Active:          15031,  // server only
  Mission_Active_Award:    15032,  // client only
  SevenDayStandard_Info:   15035,  // server only
  RiskHandbook_Info:       15036,  // server only
  Mission_ShowMain_TaskId: 15037,

  // Dungeons and arena
  Advance_Prison_Info:      15501,
  Advance_Prison_Battle:    15502,
  Advance_Prison_Award:     15503,  // client only
  Advance_Prison_BuyTicket: 15504,
  Advance_Prison_CloseView: 15505,  // client only
  Advance_Prison_Level:     15506,  // server only
  Advance_Prison_Jump:      15507,
  ShiKongMiJing_Info:       15511,
  ShiKongMijing_Fight:      15512,
  ShiKongMiJing_FirStPass:  15513,
  ShiKongMiJing_Award:      15514,
  ShiKongMiJing_Self:       15515,
  Material_Copy_Info:       15521,
  Material_Copy_Battle:     15522,
  Material_Copy_Time:       15523,  // server only
  Material_Copy_Sweep:      15524,
  Common_Copy_Info:         15525,  // server only
  Common_Copy_Fight:        15526,
  Common_Copy_Sweep:        15527,
  Arena_Time:               15531,
  Arena_Ranks:              15532,
  Arena_Self_Rank:          15533,  // server only
  Arena_Free_Times:         15534,  // server only
  Arena_Battle_List:        15535,
  Arena_Battle:             15536,  // client only
  Arena_Result:             15537,  // server only
  Arena_Logs:               15538,
  Arena_Challenges_Number:  15539,  // server only
  Gem_Copy_Hp:              15541,  // server only
  Gem_Copy_Data:            15542,
  Gem_Copy_Score:           15543,
  Gem_Copy_Open_Dot:        15544,
  Gem_Copy_Fight:           15545,

  // Valor ladder, island war and mine
  ValorBattle_Time:       15600,  // server only
  ValorBattle_Info:       15601,  // server only
  ValorBattle_Ticket:     15602,
  ValorBattle_List:       15603,
  ValorBattle_Team:       15604,
  ValorBattle_Fight:      15605,
  ValorBattle_RankChange: 15606,  // server only
  ValorBattle_Rank:       15607,
  ValorBattle_Log:        15608,
  ValorBattle_King:       15609,
  IslandWar_Time:         15620,  // server only
  IslandWar_Open_Info:    15622,
  IslandWar_Duan_Info:    15623,  // server only
  IslandWar_Refresh:      15624,
  IslandWar_Ticket:       15625,
  IslandWar_Perpare:      15626,
  IslandWar_Fight:        15627,
  IslandWar_Fight_Log:    15628,
  IslandWar_Duan_Award:   15629,
  IslandWar_Day_Award:    15630,
  IslandWar_Fight_Open:   15631,  // server only
  Mine_Items:             15640,  // server only
  Mine_Map:               15641,
  Mine_Func:              15642,
  Mine_Auto:              15643,

  // Ranks
  Rank_UpdateInfo: 16001,
  Rank_LikesCount: 16002,  // server only
  Rank_UpdatLikes: 16003,
  Rank_ClosePanel: 16004,  // client only
  Rank_SendSelf:   16005,
  Rank_Data:       16006,
  Rank_DayAward:   16007,

  // Activities, gifts, passes and draws
  CumulativeRecharge_Info:   16101,
  CumulativeRecharge_Get:    16102,
  CumulativeRecharge_Close:  16103,  // client only
  WeekActivity_Info:         16105,  // server only
  WeekActivity_GetAward:     16106,  // client only
  WeekActivity_Target_Info:  16107,  // server only
  WeekActivity_Gift_Info:    16108,  // server only
  TimeLimit_Gift_Info:       16109,
  Active_EndInfo:            16110,  // server only
  Seven_Login_Info:          16111,
  XinshouTehui_Info:         16112,
  XinshouTehui_Buy:          16113,  // client only
  ProgressAward_Info:        16115,
  ProgressAward_GetReward:   16116,  // client only
  ProgressAward_BuyProgress: 16117,  // client only
  CustomTenDraw_Info:        16121,  // server only
  CustomTenDraw_Draw:        16122,
  CustomTenDraw_Reward:      16123,
  SpecialShop_Buy:           16130,  // client only
  MadeGift_Set:              16135,  // client only
  Award_MadeGift:            16136,  // client only
  MadeGift_Info:             16137,  // server only
  JiTianGift_Info:           16140,  // server only
  JiTianGift_Get:            16141,
  ChosenEmperor_Open:        16150,  // server only
  ChosenEmperor_Info:        16151,
  ChosenEmperor_Buy:         16152,
  ChosenEmperor_Logs:        16153,
  ChosenEmperor_Notice:      16154,  // server only
  WitchRefresh_Info:         16161,
  OnlineAward_Info:          16165,

  // Mail
  Email_Info_Update: 18001,  // server only
  Email_Info_Read:   18002,
  Email_Info_Get:    18003,
  Email_Info_Delete: 18004,
  Email_Info_Batch:  18005,  // client only
} as const
