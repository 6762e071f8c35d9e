/** Kinds of tasks, as used in tables and messages. */
export const TaskType = {
  Achievement_Type:       1,
  Day_Type:               2,
  Week_Type:              3,
  SevenDay_Standard_Type: 21,
  RiskHandbook_Type:      22,
  GrowthTrain_Type:       23,
  AdventureTrip_Type:     24,
  MainTask_Type:          25,
  StarPattentTask_Type:   26,
  ShenqiTask_Type:        27,
  Farm_Type:              28,
  Mounts_Type:            29,
  Wing_Type:              30,
  Elf_Type:               31,
} as const

/** Tasks that are done by opening a screen. */
export const TaskId = {
  OpenSuperPrivilege_Id: 20060,
  OpenCustomTenDraw_Id:  20073,
} as const
