/** Frames and kinds of replays. */
export const VideoConst = {
  // Frame types
  Add_Obj:             1,
  Remove_Obj:          2,
  Use_Skill:           3,
  Select_Target:       4,
  Update_Blood:        5,
  Update_Buff:         6,
  Update_Shield:       7,
  Update_Anger:        8,
  Update_Move:         9,
  Update_Rapid:        10,
  Update_Speed:        11,
  Update_Dead_State:   12,
  Play_Effect:         13,
  Update_Max_Hp:       15,
  Play_Sound:          18,
  Update_BehitBack:    19,
  Bebreak_Skill:       21,
  Play_InTime_Move:    22,
  Monster_Caller:      24,
  HP_Bar_Lock:         26,
  Update_Attack_Speed: 28,
  Update_Magic_Speed:  29,
  Move_Action_Update:  30,
  Add_Aoe:             31,
  Remove_Aoe:          32,
  Aoe_Use_Skill:       33,
  Aoe_Select_Target:   34,
  Reserver_Role:       51,
  Last_Pos_Update:     52,
  Add_Elf:             53,
  Bullet_Effect:       60,

  Package_Frame_Count: 1000,

  // Kinds: the mode whose fight is shown
  Video_Type1:  1,  // tower
  Video_Type2:  2,  // arena
  Video_Type3:  3,  // secret realm
  Video_Type4:  4,  // material copy
  Video_Type5:  5,  // boss of the day
  Video_Type6:  6,  // boss of the week
  Video_Type7:  7,  // club boss
  Video_Type8:  8,  // cat-food raid
  Video_Type9:  9,  // gem copy
  Video_Type10: 10, // sailing
  Video_Type11: 11, // valor ladder
  Video_Type12: 12, // island war
  Video_Type13: 13, // farm war
  Video_Type14: 14, // common copy
  Video_Type15: 15, // leader copy
  Video_Type99: 99, // between two players, both named by the replay

  /** Whether it plays under the panel with the boss's HP. */
  showVideoBoss: (type: number) => type === 5 || type === 6,
  /** Whether several fights follow each other: none does yet. */
  getIsMoreTeamType: (_type: number) => false,
} as const
