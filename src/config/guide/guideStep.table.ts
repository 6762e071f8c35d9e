/** Steps of the newbie guide that a screen knows, and what it offers to point at. */
export const GuideStep = {
  Fight_Guide_ID:         2,    // the hint of an idle battle
  Hero_Up_Btn:            12,   // HeroMainPanel: level up
  Hero_Up_Btn2:           22,   // HeroMainPanel: level up
  Bind_One_Btn:           32,   // BlindBoxPanel: draw one
  New_Hero_Close:         33,   // NewHeroGetPanel: close
  Bind_One_Btn2:          42,   // BlindBoxPanel: draw one
  New_Hero_Close2:        43,   // NewHeroGetPanel: close
  Wish_One_Btn:           53,   // WishBoxPanel: draw one
  New_Hero_Close3:        54,   // NewHeroGetPanel: close
  Wish_Close_Btn:         55,   // WishBoxPanel: close
  Gate_Fail_Hero:         61,
  Gourmet_Open:           71,   // in the scene
  Gourmet_Area_Click:     72,   // in the scene
  Gourmet_Use_Btn:        73,   // GourmetSupplyPanel: use
  Gourmet_Close_Btn:      74,   // GourmetSupplyPanel: close
  Equip_OneKey_Btn:       82,   // EquipMainPanel: upgrade
  Hero_Upgrade_Btn:       92,   // HeroMainPanel: the first row
  Adventure_Item:         103,  // AdventureTripPanel: the first row
  Adventure_Role:         104,  // AdventureTripPanel: the last award
  Adventure_Role_Shape:   105,  // RoleShapeLookPanel: its button
  DixiaMicheng_Tab:       1033, // CopyMainPanel: the tower
  DixiaMicheng_Btn:       1034, // AdvancePrisonMainPanel: battle
  DixiaMicheng_Gtn_Two:   1035, // AdvancePrisonInfoPanel, PersonPvpInfoPanel: battle
  OnHook_Btn:             1043, // OnHookPanel: claim
  Juedouchang_Tab:        1073, // CopyMainPanel: the arena
  Juedouchang_Btn:        1074, // ArenaMainPanel: the first row
  Boss_Tab:               1113, // CopyMainPanel: the bosses
  Boss_Btn:               1114, // BossMainPanel: its button
  ShiluoMijing_Tab:       1123, // CopyMainPanel: the material copy
  ShiluoMijing_Btn:       1124, // MaterialCopyMainPanel: the first row
  ShiluoMijing_Btn_Two:   1125, // MaterialCopyInfoPanel, LeaderCopyInfoPanel: battle
  ShikongHuanyu_Tab:      1143, // CopyMainPanel: the secret realm
  ShikongHuanyu_Btn:      1144, // ShiKongMiJingPanel: its button
  ShikongHuanyu_Btn_Two:  1145, // ShiKongMiJingInfoPanel: battle
  GemCopy_Tab:            1153, // CopyMainPanel: the gem copy
  Elf_Up_Star:            1163, // ElfMainPanel: the first row
  Elf_Upgrade_Tab:        1164, // ElfBasePanel: the first tab
  Elf_Upgrade_Btn:        1165, // ElfLevelTabView: level up
  Elf_Up_Battle_One:      1166, // ElfLevelTabView: battle order
  Elf_Up_Battle_Two:      1167, // ElfBattlePanel: the first row
  Mount_Tab:              1172, // LeaderMainPanel: the second tab
  Mount_Tab_Btn:          1173, // MountEquipTabView: raise the stage
  Mount_Tab_Huan:         1174, // MountEquipTabView: transform
  Mount_Tab_Equip:        1175, // MountEquipTabView: the tab of the equipment
  Mount_Tab_Dan:          1176, // MountEquipTabView: the pills
  Win_Tab:                1182, // LeaderMainPanel: the third tab
  Win_Tab_Btn:            1183, // WingEquipTabView: raise the stage
  Dian_Gold:              1193, // FunctionPreviewPanel: the award of the first row
  Dian_Go:                1194, // FunctionPreviewPanel: the way there of the first row
  CommonCopy_Tab:         1203, // CopyMainPanel: the common copy
  Mine_Tab:               1213, // CopyMainPanel: the mine
  Sail_Tab:               1223, // CopyMainPanel: the sailing
  Valor_Tab:              1233, // CopyMainPanel: the valor ladder
  LeaderCopy_Tab:         1243, // CopyMainPanel: the leader copy
  Recharge_In_Scene:      3001, // in the scene
  Recharge_In_Scene_Two:  3002, // in the scene, after trial heroes
} as const
