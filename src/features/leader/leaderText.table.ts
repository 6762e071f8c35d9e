/** The texts that only this feature shows. */
export const LeaderText = {
  // elf
  soulStoneProperties: 10001398, // 魂石属性
  setSoulStone: 10001400, // 镶嵌魂石
  stoneNotSet: 10001401, // 尚未镶嵌{0}
  noStoneToSet: 10001402, // 背包中没有可镶嵌的{0}
  elfLevelRules: 10001406, // 1. 消耗精灵果实可提升精灵的等级。
  elfStarRules: 10001407, // 消耗精灵碎片可以提升星级。
  soulStoneRules: 10001408, // 每只精灵可以镶嵌四颗魂石，魂石的属性对全队生效。
  soulStonesToChoose: 10001409, // 可选魂石
  chooseStoneFirst: 10001411, // 请先选择一颗魂石
  raiseSoulStone: 10001412, // 魂石升级
  threeStonesMakeOne: 10001413, // 三颗相同魂石合成一颗，不足时自动使用低级魂石
  holdForStone: 10001414, // 长按魂石可查看属性
  soulStone: 10001415, // 魂石
  onlyHigherStones: 10001416, // 只能替换为等级更高的魂石
  levelUpHint: 10001429, // 升级提升全队属性
  starUpHint: 10001430, // 升星提升全队属性
  fireStone: 10001479, // 炎魂石
  earthStone: 10001480, // 地魂石
  windStone: 10001481, // 风魂石
  lightStone: 10001482, // 光魂石
  setAll: 10001520, // 一键镶嵌
  activateElfFirst: '请先激活该精灵',

  // equip
  plainQuality: 10000010, // 平凡
  nextSuitHint: 10001351, // 全部穿戴{0}及以上品质的装备，可激活下一级套装
  mountSuit: 10001367, // 坐骑套装
  leaderSuit: 10001368, // 主角套装
  wingSuit: 10001369, // 羽翼套装
  mountSuitRules: 10001370, // 1. 坐骑的4个部位全部穿戴装备后，激活套装。
  leaderSuitRules: 10001371, // 1. 主角的6个部位全部穿戴装备后，激活套装。
  wingSuitRules: 10001372, // 1. 羽翼的4个部位全部穿戴装备后，激活套装。
  rulesTitle: 10001477, // 规则说明

  // main
  leader: 10001324, // 主角
  mount: 10001325, // 坐骑
  wing: 10001326, // 羽翼
  leaderRules: 10001502, // 1. 主角的属性加成对所有上阵英雄生效。
  leaderEquipRules: 10001503, // 1. 主角可穿戴6件装备，装备属性对所有上阵英雄生效。

  // mount
  mountRules: 10001504, // 1. 消耗培养材料可提升坐骑星级，每10星提升1阶，升阶时有机会解锁新的外形。
  mountEquipRules: 10001505, // 1. 坐骑可穿戴4件装备，装备属性对所有上阵英雄生效。
  wingRules: 10001506, // 1. 消耗培养材料可提升羽翼星级，每10星提升1阶，升阶时有机会解锁新的外形。
  wingEquipRules: 10001507, // 1. 羽翼可穿戴4件装备，装备属性对所有上阵英雄生效。

  // wardrobe
  plainSuit: 10001340, // 套装
  noSuit: 10001350, // 未激活套装
}
