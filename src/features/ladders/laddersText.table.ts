/** The texts that only this feature shows. */
export const LaddersText = {
  // arena
  seasonEndsIn: 10000555, // 赛季结束：{0}
  arenaRulesTitle: 10000567, // 决斗场规则
  arenaRules: 10000568, // 1. 决斗场每天0:00至23:00开放，使用主线阵容出战。
  rankGained: 10001140, // 排名 {0}
  scoreGained: 10001141, // 积分 {0}
  dailyFightAwards: 10001142, // 今日对战奖励
  dailyFightAwardsDone: 10001143, // 今日的对战奖励已全部获得
  scoreProtected: 10001154, // 积分受到保护

  // emperor
  emperorCost: 10001262, // 每次参与消耗<font color=#ffe25e>1枚天选币</font>，必得一份奖励
  emperorPrize: 10001263, // 每期名额用完后，抽出<font color=#ffe25e>1位天选之王</font>独得大奖
  emperorChance: 10001264, // 本期参与次数越多，<font color=#b9ff6a>中奖机会越大</font>
  placesLeft: 10001265, // 本期剩余：{0}/{1}
  ownTickets: 10001266, // 我已参与：{0}次
  emperorRules: 10001267, // 1. 活动期间每天登录可获得天选币，每次参与消耗1枚。
  emperorRound: 10001268, // 第{0}期
  activityEnded: 10001269, // 活动已结束
  emperorCoinsLacking: 10001274, // 天选币不足
  timesTakenPart: 10001275, // 参与{0}次
  mysteriousPlayer: 10001276, // 神秘冒险者
  noWinnerYet: 10001277, // 大奖得主虚位以待

  // farm
  achievementNotReached: 10000428, // 未达成
  hoursAgo: 10000485, // {0}小时前
  rivalPower: 10001009, // 战力：{0}
  buyTicketsQuestion: 10001073, // 是否花费{0}购买{1}？
  idleTime: 10001186, // 累计时长：
  takeFarmFirst: 10001187, // 请先占领一座庄园
  nothingProduced: 10001188, // 暂无可领取的产出
  hourglassesLacking: 10001190, // 庄园沙漏不足
  personalScoreRanking: 10001191, // 个人积分排名
  clubScoreRanking: 10001192, // 公会积分排名
  noRanking: 10001193, // 暂无排名
  rivalProtected: 10001194, // 对方正处于保护中，暂时无法挑战
  placeFree: 10001195, // 虚位以待
  occupy: 10001196, // 占领
  farmPower: 10001197, // 战力：{0}
  clubLabel: 10001198, // 公会：
  serverLabel: 10001199, // 区服：
  protected: 10001200, // 保护中
  scoreLabel: 10001201, // 积分：
  seize: 10001202, // 抢夺
  clubMembersLabel: 10001203, // 公会成员：
  outputBonus: 10001204, // 产出加成：
  anHour: 10001205, // /小时
  noClubOnFarm: 10001206, // 暂无公会占领
  bonusFromThreeMembers: 10001207, // 同公会满3人可获得加成
  noClub: 10001208, // 未加入公会
  farmPlaceLost: 10001209, // {0}击败了你，夺走了你在{1}的位置
  farmPlaceDefended: 10001210, // {0}前来抢夺，被你击退了
  playersLabel: 10001211, // 人数：
  withOwnClub: 10001212, // 有本公会成员
  withFreePlace: 10001213, // 有空位的庄园
  farmAttackedQuestion: 10001214, // 你的庄园遭到了{0}的攻击，是否前往查看？
  noClubRanked: 10001215, // 暂无公会上榜
  farmWarEndsIn: 10001216, // 活动结束：{0}
  settlesIn: 10001217, // 距离结算：{0}
  leftToday: 10001218, // 今日剩余：{0}
  farmWarOverToday: 10001219, // 今日的争夺已结束，明天再战！
  farmRoundOver: 10001220, // 本轮争夺已结束，排名奖励将在活动结束后通过邮件发放。
  farmActivityOver: 10001221, // 本轮庄园争夺活动已结束。
  noFarmHeld: 10001222, // 未占领庄园
  farmRules: 10001223, // 1. 每轮庄园争夺持续三天，每天10:00至22:00可以占领和争夺。
  energyFull: 10001224, // 体力已达上限
  oneEnergy: 10001225, // 1点体力
  farmWarRuns: 10001226, // 争夺进行中：{0}
  farmWarStartsIn: 10001227, // 距离开战：{0}
  farmWarSettles: 10001228, // 结算中：{0}
  farmWarRests: 10001229, // 休战中，请在开战后再来
  occupyQuestion: 10001231, // 是否占领这个位置？
  farmWarEnded: 10001232, // 庄园争夺已结束，请等待下一轮
  commonFarm: 10001233, // 普通庄园
  fineFarm: 10001234, // 精良庄园
  grandFarm: 10001235, // 豪华庄园
  royalFarm: 10001236, // 皇家庄园
  unranked: 10001237, // 未上榜
  personalAwards: 10001241, // 个人奖励
  clubAwards: 10001242, // 公会奖励
  personalRanking: 10001243, // 个人排行
  clubRanking: 10001244, // 公会排行
  farmList: 10001245, // 庄园列表
  rankingEndsIn: 10001246, // 距离排名结算：{0}
  strongestClub: 10001252, // 最强公会
  alreadyOnFarm: 10001253, // 你已经在这座庄园中了
  leaveFarmQuestion: 10001256, // 你已占领了一座庄园，是否放弃原来的位置并占领这里？
  noScoreYet: 10001257, // 暂无积分
  noFarmMatches: 10001258, // 没有符合条件的庄园
  farmAwardsByMail: '排名奖励将在活动结束后通过邮件发放',

  // islandWar
  freeRefresh: 10000493, // 免费刷新
  buyTicketQuestion: 10001127, // 是否花费{0}{1}购买1张{2}？
  showTopThree: 10001128, // 查看前三
  showRanking: 10001129, // 查看榜单
  findRivals: 10001130, // 匹配对手
  freeTries: 10001132, // 免费次数：{0}
  fightsNeeded: 10001133, // 对战{0}次
  islandRules: 10001134, // 1. 浮岛争霸每周一轮，周二至周六可以挑战，周日结束时结算。
  islandFightRules: 10001135, // 1. 对手越强，获胜后得到的积分越多；挑战失败会扣除积分。
  ownScore: 10001136, // 我的积分
  challengeFor: 10001137, // {0}挑战
  islandOf: 10001145, // {0}之岛
  islandPlayers: 10001146, // {0}名冒险者正在争霸
  notFightTime: 10001147, // 当前不在挑战时间内
  scoreToRise: 10001151, // 再获得{0}积分即可晋级
  noPurchasesToday: 10001153, // 今日的购买次数已用完
  nextSeasonIn: 10001163, // 距离下赛季开启：{0}
  seasonLeft: 10001164, // 赛季剩余：{0}
  rankingRuns: 10001170, // 争夺排名中

  // valor
  ladderRulesTitle: 10000997, // 天梯规则
  ladderRules: 10000998, // 1. 同一段位的玩家分组比拼，每次挑战消耗1张挑战券。
  risesTo: 10001004, // 晋级至
  staysAt: 10001005, // 保持在
  fallsTo: 10001006, // 降级至
  afterSettling: 10001007, // 按当前排名，结算后将{0}{1}
  strongestOfEach: 10001010, // 各段位中最强的玩家
  ladderSettles: 10001013, // 天梯正在结算，请稍后再来
  ladderSeasonEndsIn: 10001015, // 赛季结算：{0}
  dayEndsIn: 10001016, // 今日结算：{0}
  untilReopening: 10001017, // 距离重新开放
  ticketsFull: 10001018, // 挑战券已达上限
  rivalRankChanged: 10001030, // 对手的排名已变化，请重新选择
  noChampionYet: 10001072, // 还没有人登上天梯之巅
  rivalWithoutClub: 10001085, // 未加入公会
  rivalClub: 10001086, // 公会：{0}
  ranksWillSwap: 10001087, // 对方排名比你高，获胜后将互换排名
  ranksWillStay: 10001088, // 对方排名比你低，获胜后排名不变

  // widgets
  dailyAwardRule: 10000550, // 每日奖励按每日结算时的排名，通过邮件发放
  seasonAwardRule: 10000551, // 赛季奖励按赛季结算时的排名，通过邮件发放
  ownDailyAward: 10000552, // 我的每日奖励
  ownSeasonAward: 10000553, // 我的赛季奖励
  dailySettlementIn: 10000554, // 每日结算：{0}
}
