/** The texts that only this feature shows. */
export const GearText = {
  // artifact
  heroOnly: 10000421, // {0}专属
  replace: 10000422, // 替换
  takeOff: 10000423, // 卸下
  chooseArtifactFirst: 10000425, // 请先选择一件神器
  swapArtifactQuestion: 10000794, // 这件神器正由{0}穿戴，是否交换？
  reset: 10001518, // 重置
  resetArtifactQuestion: 10001519, // 是否将{0}重置为1星？重置后共得到{1}件1星神器。
  basicProperties: 10001540, // 基础属性

  // artifactBook
  artifactNotOwned: 10000930, // 尚未获得该神器
  artifactScoreClaimed: 10000940, // 神器当前星级的积分已全部领取

  // bag
  gifts: 10000003, // 礼包
  materials: 10000004, // 材料
  fragments: 10000005, // 碎片
  ownedCount: 10000030, // 拥有：{0}
  getMore: 10000426, // 获取
  ring: 10000520, // 戒指
  skinActivated: 10000959, // 成功激活皮肤「{0}」
  heroNeeded: 10000963, // 需要先获得英雄{0}
  starPatterns: 10001041, // 星纹

  // equip
  raiseAll: 10000073, // 一键升级
  equipmentAtTop: 10000076, // 装备已满级
  suitProgress: 10000077, // {0}套装（{1}/{2}）
  suitInactive: 10000078, // （未激活）
  weapon: 10000080, // 武器
  equipmentAboveLeader: 10000084, // 装备等级不能超过主角等级
  allEquipmentAtTop: 10000085, // 装备已满级
  resetEquipmentQuestion: 10000111, // 是否将该英雄的全部装备重置为1级？消耗的强化材料将全部返还。
  equipmentNotRaised: 10000400, // 装备尚未升级，无需重置
  artifactCard: 10000469, // 神器

  // gem
  level: 10000040, // 等级
  swapGemQuestion: 10000885, // 这颗宝石正由{0}镶嵌，是否交换？
  gemProperties: 10000886, // 宝石属性
  gemRulesTitle: 10000887, // 宝石说明
  gemRules: 10000888, // 1. 每位英雄有四个宝石槽，每个槽位只能镶嵌对应种类的宝石。
  noFurtherProperties: 10000956, // 暂无其他属性加成
  bestGemsSet: 10001279, // 已镶嵌最佳宝石
  noBetterGems: 10001280, // 没有更好的宝石可以镶嵌

  // ring
  randomProperties: 10000523, // 随机属性（最高{0}）
  shownWhenOwned: 10000524, // 获得后揭晓
  resultPending: 10000525, // 该属性有待确认的结果，请勾选对比洗练后查看
  ringBasics: 10000526, // 基础属性
  noRingsToFuse: 10000527, // 没有可以一键合成的戒指
  fourRingsNeeded: 10000528, // 需要4枚相同的戒指作为材料
  refinesToQuality: 10000529, // 再洗练{0}次必出{1}属性（{2}/{3}）
  fuse: 10000531, // 合成
  refine: 10000532, // 洗练
  keptProperties: 10000535, // 保留属性
  chooseProperties: 10000536, // 自选属性
  choosePropertiesFirst: 10000542, // 请先选择要保留的属性
  refineRing: 10000556, // 洗练
  showResult: 10000557, // 查看结果
  wearRing: 10000569, // 穿戴戒指
  replaceRing: 10000570, // 替换戒指
  ringQualityAtTop: 10000571, // 已是最高品质，无法合成
  refineOnQuestion: 10000587, // 该属性为{0}品质，确定要继续洗练吗？
  refinesLacking: 10000589, // 洗练次数不足，暂时无法自选
  fuseRings: 10000643, // 戒指合成
  ringsToBeFused: 10000644, // 将消耗闲置的低品质戒指，合成以下戒指
  ringRefining: 10000645, // 戒指洗练
  compareRefining: 10000646, // 对比洗练
  fuseByHand: 10000662, // 高品质戒指需要选择保留属性，无法一键合成
  noRingToWear: 10000666, // 没有可穿戴的戒指
  currentProperties: 10000668, // 当前属性
  newProperties: 10000669, // 新属性
  chooseToRefine: 10000749, // 选择要洗练的属性
  propertyToKeep: 10000750, // 保留属性
  fuseRules: 10000785, // 消耗五枚相同的戒指，可合成一枚更高品质的戒指。传说及以上品质的戒指可保留选定的属性。
  swapRingQuestion: 10000828, // 这枚戒指正由{0}穿戴，是否交换？

  // starPattern
  summonRulesTitle: 10001019, // 召唤规则
  summonRules: 10001020, // 1. 每次召唤消耗1份星辰之尘，随机获得一种星纹的一至三枚碎片，各品质的概率：
  luckLacking: 10001026, // 还差{0}点幸运值即可领取
  freeSummons: 10001027, // 免费召唤（{0}/{1}）
  bookLevelAndLimit: 10001040, // 图鉴等级：{0}　　佩戴上限：{1}
  eachLevel: 10001042, // 每级：{0}
  bonusAfterLevels: 10001043, // 再升{0}级提升额外加成：
  propertyTotals: 10001044, // 属性总览
  extraBonus: 10001045, // 额外加成
  bookLevelBonus: 10001046, // 图鉴等级加成（Lv.{0}）
  skillInactive: 10001047, // 技能尚未激活
  patternBook: 10001051, // 星纹图鉴
  patternBookRules: 10001052, // 1. 集齐碎片即可激活星纹，之后可继续消耗碎片升星。
  wearersLimit: 10001053, // 可供{0}名英雄佩戴
  wearersUnlimited: 10001054, // 佩戴人数不限
  unlocksAtPatternStars: 10001055, // {0}升至{1}星后解锁
  currentBookLevel: 10001056, // 当前图鉴等级
  opensAtBookLevel: 10001057, // 图鉴等级达到{0}级后解锁
  summonTimes: 10001060, // 召唤{0}次
  noFreeSlot: 10001077, // 没有空余的星纹槽位
  noPatternToWear: 10001078, // 没有可佩戴的星纹
  placeOpensAtStars: 10001079, // 英雄达到{0}星后解锁该槽位
  patternWorn: 10001080, // 佩戴成功
  patternReplaced: 10001081, // 已替换同组星纹「{0}」
  patternTakenOff: 10001082, // 已卸下星纹
  slotOpensAtStars: 10001094, // 英雄达到{0}星后解锁该槽位
  wearable: 10001095, // 可佩戴
  opensAtStars: 10001096, // {0}星解锁
  patternAtTop: 10001100, // 已满星
  activePatternTotals: 10001101, // 已激活星纹的属性总和
  raisePattern: 10001108, // 星纹升星
  activatePattern: 10001109, // 星纹激活
  noPatternToRaise: 10001521, // 暂无可升星的星纹
  supremeForRaiseAll: 10001523, // 开通第{0}档至尊特权即可一键升星，是否前往？
  allPatternsRaised: 10001539, // 一键升星成功
}
