/** The texts that only this feature shows. */
export const ActivitiesText = {
  // gatePass
  gatesPassed: 10000401, // 已通过{0}关
  gatePassRules: 10000565, // 1. 通过指定的主线关卡，即可领取对应的免费奖励。

  // offers
  claimPreviousFirst: 10001381, // 请先领取上一档礼包
  onlineTimeLacking: 10001469, // 在线时间不足，请稍后再来领取

  // online
  onlineRounds: 10001461, // 每天可完成一轮，完成{0}轮即得大奖
  lastRoundGives: 10001462, // 最后一轮可得：{0}
  roundsDoneUntilTomorrow: 10001463, // 本轮奖励已领完，距明日还有
  grandPrize: 10001464, // 终极大奖
  finishRoundsFirst: 10001485, // 领完所有轮次的奖励后才能领取

  // pages
  goThere: 10000454, // 前往
  roundsDone: 10000453, // 完成轮次：{0}/{1}
  wishEgg: 10000758, // 许愿彩蛋
  boxEgg: 10000759, // 盲盒彩蛋
  boxEggRules: 10000760, // · 完成盲盒达标的全部轮次后，每再开启一个盲盒积一分
  wishEggRules: 10000761, // · 完成许愿达标的全部轮次后，每再许愿一次积一分
  opensAtGate: '第{0}关解锁',

  // pass
  dayNumber: 10000327, // 第{0}天
  buyPassFirst: 10000732, // 购买宝典后才能提升等级
  buyLevelsQuestion: 10000733, // 是否花费{0}钻石，将{1}提升{2}级？
  activityNotOpen: 10000830, // 该活动尚未开启
  passHint: 10000858, // 提升宝典等级，解锁好礼
  timeLeft: 10000970, // 剩余时间：{0}
  unlockAdvanced: 10000987, // 解锁进阶奖励，已达成的奖励立即可领
  offerLeft: 10001165, // 特惠剩余：{0}
  unlockAllFor: 10001166, // {0}元全部解锁
  singlePrices: 10001167, // 单独购买共需{0}元
  gainAtOnce: 10001169, // 购买后立即获得
  gardenPassRules: 10001291, // · 在秘境花园每使用一次工具可获得5点宝典经验
  getExperience: 10001292, // 获取经验

  // themed
  buyHero: 10001270, // {0} 购买英雄
  buySkin: 10001271, // {0} 购买皮肤
  buyBoth: 10001272, // {0} 全部带走
  heroAppears: 10001273, // 购买即得该英雄，已拥有时转化为碎片
  witchHint: 10001352, // 超值材料，助你登顶榜单！
  refreshPacks: 10001374, // 刷新礼包
  refreshesLeft: 10001375, // 今日剩余刷新：{0}次
  claimBoughtFirst: 10001376, // 请先领取已购买的礼包
  refreshPacksQuestion: 10001377, // 是否花费{0}刷新礼包的限购次数？
  noRefreshesToday: 10001378, // 今日刷新次数已用完
  onSaleFromDay: 10001428, // 活动第{0}天开放购买

  // trip
  tripRulesTitle: 10000911, // 旅程规则
  tripRules: 10000912, // · 完成旅程任务可获得旅程积分
  tripDone: 10000917, // 旅程圆满完成！{0}后关闭
  scoreMissing: '还差{0}积分',

  // week
  bossPass: 10000730, // 首领宝典
  arenaPass: 10000731, // 决斗宝典
  goToArena: 10000737, // 前往决斗场
  goToEggs: 10000738, // 前往孵蛋
  handbook: 10000769, // 冒险手册
  handbookRules: 10000772, // 完成手册任务可获得经验，经验累计到一定数量即可提升手册等级。前七天每天解锁一批新任务，次数从当天算起。
  bossPassRules: 10000820, // · 每挑战一次首领可获得20点宝典经验，其中每日首领每天只计前3次
  arenaPassRules: 10000821, // · 每挑战一次决斗场可获得20点宝典经验
  bossPassRulesTitle: 10000822, // 首领宝典规则
  arenaPassRulesTitle: 10000823, // 决斗宝典规则
  passLevel: 10000824, // 等级
  passFree: 10000825, // 免费奖励
  passAdvanced: 10000826, // 进阶奖励
  goToCat: 10000861, // 前往逗猫
  towerPassLevel: 10000967, // 等级
  towerPassFree: 10000968, // 免费奖励
  towerPassAdvanced: 10000969, // 进阶奖励
  floorsPassed: 10000980, // 已通过{0}层
  towerPassHint: 10000981, // 深入迷宫，层层有奖
  towerPassRules: 10000983, // · 宝典进度为地下迷宫已通过的层数
  realmPassRules: 10000986, // · 宝典进度为时空幻域已通过的关数
  realmPassHint: 10000988, // 穿越幻域，关关有礼
  journeyPassLevel: 10000989, // 等级
  journeyPassFree: 10000990, // 免费奖励
  journeyPassAdvanced: 10000991, // 进阶奖励
  journeyPassHint: 10000992, // 完成每日任务，提升宝典等级
  journeyPass: 10000993, // 征途宝典
  journeyPassRules: 10000994, // · 领取每日任务的奖励时，每点活跃度可获得1点宝典经验
  gates: 10001021, // 关卡
  patternTargetRules: 10001089, // · 活动期间，星纹总星级达到目标即可领取奖励
  eggTargetRules: 10001102, // · 活动期间，孵金蛋达到指定次数即可领取奖励
  artifactTargetRules: 10001103, // · 活动期间，累计获得的神器达到指定件数即可领取奖励
  awakeningPassRulesTitle: 10001155, // 觉醒宝典规则
  awakeningPassRules: 10001156, // · 宝典进度为主角的总等级
  totalLevels: 10001157, // 总等级
  days: 10001168, // 天数
  warPackHint: 10001184, // 战事正酣，补给限时特惠！
  warPassLevel: 10001238, // 等级
  warPassFree: 10001239, // 免费奖励
  warPassAdvanced: 10001240, // 进阶奖励
  islandPassRulesTitle: 10001247, // 争霸宝典规则
  islandPassRules: 10001248, // · 领取每日任务的奖励时，每点活跃度可获得1点宝典经验
  farmPassRules: 10001259, // · 领取每日任务的奖励时，每点活跃度可获得1点宝典经验
  farmPassRulesTitle: 10001260, // 庄园宝典规则
  farmPassHint: 10001261, // 完成每日任务，收获庄园好礼

  // welfare
  sevenDaysHint: 10000198, // 冒险的前七天，每天都有新目标
  rechargeDaysHint: 10000229, // 充值天数越多，大奖越豪华！
  dailyRechargeHint: 10000230, // 每日充值满6元即可领取丰厚奖励
  daysProgress: 10000231, // {0}/{1}天
  rechargeDays: 10000232, // 累计充值{0}天
  daysSignedIn: 10000236, // 累签{0}天
  signInAgainQuestion: 10000237, // 今日充值任意金额，即可再领一次签到奖励，是否前往充值？
  signInRules: 10000451, // 1. 每天登录即可签到一次，漏签不会中断进度。
  skinForRecharge: 10000971, // 累计充值达标，即送{0}的限定皮肤
  rechargeProgress: 10000972, // 已累计充值：{0}/{1}元
  previewSkin: 10001281, // 预览
  supremeRankNeeded: 10001501, // 需要激活至尊特权{0}才能使用，是否前往查看？
  ownTreasureCoins: 10001536, // 我的积分币：{0}
  treasureRules: 10001537, // 活动期间每充值1元，即可获得1枚积分币
}
