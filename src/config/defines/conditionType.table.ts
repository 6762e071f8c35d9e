/**
 * Keys of the define table, which holds the tunable constants of the game as texts. In the margin the form of the value:
 * one number, a list ("," between numbers unless told), or rows ("|" between rows, "," between cells unless told).
 */
export const ConditionType = {
  HandBook_Score:                        2,     // rows: level bound, score
  ShopRefresh_Cost:                      3,     // rows between ";", cells between "|": shop id, price of refresh 1, 2, ...
  ShopSendRefresh:                       4,     // rows: shop id, page type
  ShopOpenDay:                           5,     // rows: shop id, server-open day
  ShopRefreshTime:                       6,     // rows: shop id, page type, value
  ShopAutoBuy:                           7,     // rows: shop id, page type, VIP level
  HookMaxTime:                           12,    // number
  HookOpenGate:                          13,    // number
  CumulativeRechargeInfo:                14,    // not read
  HookQuickWatch:                        15,    // list
  AdvanceTicketType:                     16,    // list "|"
  AdvancePrisonAwardType:                17,    // rows: item template id, count
  SelfBattleTeamPos:                     18,    // rows, one per line-up place: x, z in hundredths of a scene unit
  EnemyBattleTeamPos:                    19,    // rows as those of SelfBattleTeamPos
  RenameCost:                            23,    // number
  TalentOpenGate:                        25,    // number
  TalentResetCost:                       26,    // number
  DrawCardFreeTimes:                     28,    // rows: type, two numbers
  Club_Create_Cost:                      30,    // number
  Club_Rename_Cost:                      31,    // number
  Club_Leave_Cd:                         34,    // number (seconds)
  AD_SETTING:                            39,    // rows: a first row that is not read, then ad type, cap, cool-down
  GOLD_DROP_PARAMS:                      40,    // rows
  GOLD_DROP_TIMES:                       41,    // rows: free uses, then min, max, price
  ShiKongMiJingMax:                      42,    // rows
  ShiKongMiJingFirstPass:                43,    // rows, one per first-pass milestone of the secret-realm tower
  advanceFight_Params:                   44,    // list
  shiKongMiJingFight_Params:             45,    // list
  materialTicketMax:                     46,    // number
  friend_params:                         47,    // list "|": gifts a day, free ones, unread, price
  Chat_Level_Limit:                      49,    // rows: channel, gate
  CatHouse_Limit:                        51,    // list
  CatHouse_PlayCat_Limit:                52,    // list
  Rob_Cat_Food:                          53,    // list
  Ring_Keep_Quality:                     54,    // number
  Club_Boss_Params:                      63,    // rows, one per attempt of the day: unread, price (0 free)
  Club_Skill_Reset:                      65,    // rows: free resets; then from, to, price of the paid ones
  Main_Battle_Params:                    66,    // rows: share of a monster, of a boss, split of a monster, of a boss, in percent
  Week_Boss_Params:                      68,    // list "|": weekly free attempts, price of one more attempt
  Chat_Interval_World:                   70,    // number
  Chat_Interval_Club:                    71,    // number
  ProgressAward_AddCost:                 79,    // rows: activity type, further numbers
  Club_Limit_Words:                      80,    // list
  FriendHelp_AddTime:                    83,    // number
  GiftItem_Num_RedDot:                   85,    // rows: item category, count
  HeroProp_Convert:                      86,    // rows: career, attack, defence, hp shares in ten-thousandths
  Gem_Copy_Hp_Data:                      92,    // not read
  Gem_Copy_Data:                         93,    // list; fourth: score from which the shard red dot shows
  Artifact_HandBook_Score:               97,    // rows: quality, score
  FetterSys_MaxLvs:                      98,    // rows: bond level, stars
  MakeGift_Day:                          99,    // list
  DiChengBaoDian_OpenLevel:              100,   // number
  ShiKongBaoDian_OpenLevel:              101,   // number
  ValorBattle_TicketFree:                103,   // list
  ValorBattle_TicketBuy:                 104,   // rows: from, to, price
  StarPattern_LevelProp:                 106,   // rows: property id, value
  StarPattern_LevelExProp:               107,   // rows: a step row, then property id, value
  StarPattern_LevelFactor:               108,   // rows: quality, factor, max level
  StarPattern_OpenCaoCount:              109,   // rows, one per star-pattern slot
  TempParams_LeadLevel_Hurt:             110,   // number
  TempParams_LeadLevel_RoleProps:        111,   // list: attack, defence, hp per leader level
  TempParams_RoleUp_NeedGold:            112,   // list of five parameters
  TempParams_HeroUp_Fight:               113,   // list of three parameters
  TempParams_HeroUp_RoleNeedGoldPercent: 114,   // number (percent)
  TempParams_EquipUp_NeedGold:           115,   // list of three parameters
  TempParams_EquipUp_Fight:              116,   // list of three parameters
  Sail_Params:                           117,   // list "|" of at least nine numbers
  Sail_Other_Awards:                     122,   // list "|": award of a common copy's box, of every tenth copy's
  MaxLevel_Lead_Hero_Equip:              123,   // number
  Lead_Awaken_Proportion:                127,   // number
  Farm_Enegy_Param:                      129,   // list: energy cap, recovery time
  Farm_Procted_Time:                     130,   // number: seconds a farm place stays protected once occupied
  Farm_Enegy_Price:                      131,   // list "|"
  Farm_Club_Percent:                     132,   // rows: member count, rate in percent
  Island_Base_Data:                      134,   // list; second: currency shown on the island war screens
  Island_Tickets_Price:                  135,   // rows: from, to, price
  MINE_ITEM_DATA:                        153,   // list; its fourth number is the base sickle cap
  MINE_AUTO_DATA:                        155,   // list: least count told when auto-dig is refused, count from which its red dot shows
  Garden_Rebate_Multiple:                156,   // number
  MINE_AUTO_AWARD:                       157,   // not read
  Activity_Loop_Info:                    160,   // rows: activity type, a number, length in days
  Garden_Item_Data:                      161,   // rows
  Chat_Limit:                            162,   // list: recharge in whole units, gate; a player below both may not chat
  Club_Build_Limit:                      163,   // list; fourth: VIP level needed to create a club
  Mount_UpExp_Data:                      164,   // rows: type, further numbers
  DaiBi_BeiLv:                           165,   // number
  Mount_Compose_Data:                    166,   // rows
  Leader_Equip_Property_Add:             168,   // rows: type, then one factor per star in ten-thousandths
  Create_Role_Giftt:                     169,   // list "|" of four awards
  Reserver_Show_Data:                    170,   // list; second: effect shown on reserve fighters
  ELF_SKILL_CD:                          176,   // rows, one per elf in battle order: unread, first wait, cool-down in seconds
  TreasureLottery_Award:                 179,   // rows: activity type, value, award id
  TreasureLottery_Rule:                  180,   // rows: activity type, value, text id
  Create_Role_Gift_Show:                 182,   // number: gate that opens the new-character gift while unclaimed
  Gate_Skip_Data:                        183,   // rows, one per gate-skip item: unread, item template id
  ShopDialog:                            10002, // rows: shop id, page type, text id
  HookAdvAddTime:                        10003, // number (seconds)
  SettingEfficiencyTime:                 10004, // list: the power-saving delays, indexed by the setting's choice
  GateMonsterLevel:                      10005, // list: first gate of the repeat range plus 1, then four coefficients of the monster power
  RenameMaxChars:                        10006, // number
  LeaderData:                            10007, // list: role for sex 1, for sex 2, x, z in hundredths, gate below which the team is guided, tap skill, early x, early z, gate below which the early place holds
  GoldEggItemGaiLvData:                  10008, // rows
  GoldEggDesGaiLvData:                   10009, // rows
  SilverEggItemGaiLvData:                10010, // rows
  SilverEggDesGaiLvData:                 10011, // rows
  GateSelfTeamPos:                       10012, // rows as those of SelfBattleTeamPos
  ArenaChatType:                         10013, // rows
  HookCatAnim:                           10014, // groups between ";", rows between "|", text cells: animation, seconds
  EenmeyHurtRate:                        10015, // list "|": power threshold in thousandths, percentage by which enemy damage rises below it
  HookCoinParams:                        10016, // rows: threshold, an unread number, state
  noShowNewHeroGate:                     10017, // number
  FetterSysHeroOffsetPos:                10018, // list
  VideoBattleSpeed:                      10019, // rows: gate, speed
  StarPatternType:                       10020, // rows: type, then item ids
  ValorBattle_TicketMaxCount:            10021, // number
  StarPattern_MaxSysLevel:               10022, // number
  EggMaxCount:                           10023, // number
  HeroAwakening_OpenLv:                  10024, // number
  Mount_MaxTotalExp:                     10025, // rows: type, experience cap
} as const
