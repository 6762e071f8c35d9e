/** The texts that only this feature shows. */
export const GrowthText = {
  // bonds
  bondStars: 10000925, // 羁绊英雄总星级：{0}/{1}
  bondTotals: 10000926, // 羁绊总属性
  bondStarsLacking: 10000941, // 羁绊英雄的总星级不足
  bondLevel: 10000964, // 羁绊等级：
  raiseBond: 10000966, // 升级
  noBondToRaise: 10001312, // 暂时没有可以升级的羁绊

  // collection
  collectionRules: 10001494, // 1. 消耗藏品本身可以激活并升级藏品，属性对全体英雄生效。
  collection: 10001495, // 藏品

  // outfit
  alreadyWorn: 10000913, // 已经穿戴在身上了
  starCost: 10001319, // 升星消耗
  plainStars: 10001320, // {0}
  goldenStars: 10001321, // <font color=#ffe25e>{0}星</font>
  opensAtStage: 10001322, // 培养至{0}阶后解锁
  lookAtTop: 10001323, // 该外形已满星
  wardrobe: 10001373, // 衣柜
  shapes: 10001389, // 幻化
  lookPreview: 10001390, // 外观预览
  shapePreview: 10001391, // 幻化预览
  outfitTotals: 10001392, // 时装总属性
  shapeTotals: 10001393, // 幻化总属性
  activationCost: 10001514, // 激活消耗

  // resonance
  resonanceRulesTitle: 10001417, // 共鸣规则
  resonanceRules: 10001418, // 1. 同时拥有一对共鸣英雄后，可以提升他们的共鸣星级。
  resonanceGain: 10001420, // {0}获得的共鸣加成
  partnerNotOwned: 10001421, // 搭档未获得
  resonanceNow: 10001422, // 共鸣{0}星 · {1}
  raiseResonance: 10001424, // 共鸣升星
  raiseHeroFirst: 10001427, // 共鸣星级已追平英雄星级，请先为英雄升星
  resonanceNext: 10001432, // 共鸣{0}星 · {1}
  resonanceAtTop: 10001472, // 共鸣已满星 · 

  // talent
  raiseTalent: 10000301, // 天赋升级
  talentDetails: 10000302, // 天赋详情
  talentType: 10000304, // 类型：{0}
  basicTalent: 10000305, // 基础天赋
  skillTalent: 10000306, // 技能天赋
  resetTalentsQuestion: 10000307, // 重置后该英雄的天赋全部回到0级，
  talentNeeds: 10000308, // 「{0}」达到{1}级
  talentLocked: 10000309, // 未解锁
  talentUnlockable: 10000310, // 可解锁
  talentsReset: 10000312, // 天赋已重置
  noTalentsToReset: 10000313, // 该英雄没有可以重置的天赋
  breakthroughReady: 10001177, // 可突破
  breakthroughAtLevel: 10001178, // {0}级解锁
  opensAtTalentTotal: 10001179, // 总等级达{0}级解锁
  breakthroughEffect: 10001180, // 达成{0}后，「{1}」天赋会突破成
  previousBreakthroughFirst: 10001181, // 请先完成前一阶段的突破
  talentUnlocked: 10001185, // 已解锁

  // title
  promotionNeeds: 10001355, // 晋升条件：通过地下迷宫第{0}层
  rankAtTop: 10001357, // 头衔已晋升至最高等级
  promotionAfterFloor: 10001363, // 通过地下迷宫第{0}层后才能晋升
  promote: 10001364, // 晋升
  wearTitle: 10001394, // 佩戴
  forever: 10001396, // 永久
  titleTotals: 10001397, // 称号总属性
  timeLeft: 10001475, // 剩余时间：
  validFor: 10001476, // 有效期限：
  titleRules: 10001478, // 1. 消耗称号道具即可激活对应的称号。
}
