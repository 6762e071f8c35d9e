/** The texts that only this feature shows. */
export const ExpeditionsText = {
  // boss
  unranked: 10000582, // 未上榜
  damage: 10000583, // 伤害：{0}
  server: 10000585, // 【{0}】
  fightsLeft: 10000588, // 挑战 {0}/{1}
  highestDamage: 10000632, // 最高伤害：{0}
  personal: 10000647, // 个人
  damageReaches: 10000672, // 伤害达到{0}
  damageAwards: 10000673, // 伤害奖励
  clubRanking: 10000674, // 公会排名
  personalRanking: 10000675, // 个人排名
  bossTraits: 10000708, // 首领特性
  dayBoss: 10000713, // 每日首领
  weekBoss: 10000714, // 每周首领
  fightAgainQuestion: 10000717, // 是否花费{0}再挑战一次？
  dayBossRules: 10000720, // 每日首领规则
  weekBossRules: 10000722, // 每周首领规则
  clubBossRules: 10000724, // 公会首领规则
  bestDamage: 10000757, // 最高伤害：{0}
  bossHunt: 10000764, // 首领讨伐

  // mine
  gardenPackHint: 10001282, // 带上园丁的工具，一起开路吧！
  claimCard: 10001283, // 领取
  cardClaimed: 10001284, // 已领取
  cardDaysLeft: 10001293, // 剩余{0}天
  cardPrivileges: 10001294, // 月卡特权
  cardHint: 10001295, // 有效期30天，每日奖励需要当天领取
  autoDigQuestion: 10001298, // 是否消耗{0}把镰刀，自动采掘眼前的全部格子？
  autoDigNeedsCard: 10001299, // 激活花园月卡后，{0}天内可使用自动采掘
  sicklesLacking: 10001300, // 镰刀不足，等它慢慢恢复吧
  autoDigNeedsSickles: 10001301, // 自动采掘需要{0}把镰刀
  cartsRest: 10001302, // 车队还在休整中
  cartsReady: 10001303, // 车队就绪
  sendCartsQuestion: 10001304, // 是否派出车队，清除眼前的全部障碍？
  cartsLacking: 10001305, // 清障小车不足
  rowBlocked: 10001306, // 这一排的入口被挡住了，小车无法出发
  cellDark: 10001307, // 这里还照不到光，先清理旁边的格子吧
  cellCleared: 10001308, // 这里已经清理干净了
  potionsLacking: 10001309, // 除障药水不足
  potionNeedsFreeCell: 10001310, // 药水只能洒在空地上
  mineRules: 10001500, // 1. 点击被光照亮的格子，消耗1把镰刀清理它。荆棘和岩石需要多砍几下，打开宝箱不消耗镰刀。

  // research
  research: 10001287, // 研究
  researchNeeds: 10001288, // {0}达到{1}级
  researchDone: 10001289, // 该研究已全部完成
  researchRules: 10001290, // 1. 消耗秘境矿石可以提升研究等级，效果永久生效。

  // sail
  sea: 10001061, // 第{0}海域
  newPiratesLeft: 10001062, // 今日还可击败新海盗：{0}/{1}
  boxClaimed: 10001063, // 这个宝箱已经领取过了
  noPassesLeft: 10001064, // 今日的通关次数已用完，明天再来吧
  nextSeaQuestion: 10001065, // 这片海域的海盗已全部击败！是否前往下一片海域？
  ownPower: 10001066, // 我方战力：
  piratePower: 10001067, // 敌方战力：
  beatPreviousFirst: 10001068, // 请先击败前一个海盗
  opensAfterPreviousSea: 10001069, // 通过上一片海域后开放
  sailRules: 10001074, // 1. 每片海域有10个海盗，击败最后一个即可前往下一片海域。
  sailThere: 10001090, // 前往
  notSailedHere: 10001097, // 还没有航行到这里
  sailOn: 10001104, // 风向正好，船长！我们扬帆起航吧！
  boxWaits: 10001105, // 第{0}海域还有宝箱没有领取，别忘了带上它！
  starsMissing: 10001106, // 有的海域还差几颗星星，换个阵容再试试吧！
  allSeasDone: 10001107, // 所有海域都被我们征服啦，你是真正的海上之王！
}
