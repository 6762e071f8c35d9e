/** The texts that only this feature shows. */
export const HomeText = {
  // fight
  idleAwards: 10000160, // 挂机奖励
  idleAwardsFull: 10000161, // 奖励已满
  reserve: 10001405, // 援军

  // icons
  farmAttacked: 10001230, // 你的庄园遭到攻击
  claimable: 10001470, // 可领取

  // modes
  progress: 10000466, // 当前进度
  ownRank: 10000467, // 我的排名
  notOpen: 10000596, // 暂未开启
  bossRefresh: 10000719, // 首领刷新
  allPassed: 10000838, // 已通关
  timeLeft: 10000840, // 剩余时间
  tickets: 10000841, // 挑战券
  over: 10000843, // 已结束
  unranked: 10000877, // 未上榜
  score: 10000922, // 当前积分
  energyLeft: 10000954, // 剩余体力
  daySettlement: 10000999, // 今日结算
  seasonSettlement: 10001000, // 赛季结算
  settling: 10001001, // 结算中
  currentTier: 10001002, // 当前段位
  noTier: 10001003, // 暂无段位
  seasonSettles: 10001014, // 赛季结算中，请稍后再来
  towerProgress: 10001070, // 当前进度
  triesLeft: 10001071, // 剩余次数
  opensAtGateAndDay: 10001083, // 通过第{0}关且开服第{1}天开放{2}
  ready: 10001297, // 已就绪

  // onHook
  raiseLimit: 10000141, // 提升上限
  watchAd: 10000142, // 观看广告（{0}/{1}）
  claimAwards: 10000143, // 领取奖励
  idleFor: 10000144, // 已挂机 <font color=#3f9a22>{0}</font><font color=#d8412f>{1}</font>
  extraHours: 10000145, // 额外获得{0}小时收益
  claimDouble: 10000146, // 双倍领取
  monthCardSkipsAds: 10000147, // 开通<a href="onCheckClick"><font color=#2f8df0>月卡</font></a>即可免看广告
  adPauses: 10000149, // 广告冷却中，请稍后再试
  limitReached: 10000150, // （已满）
  raiseLimitForever: 10000151, // 永久提升挂机时间上限
  limitHours: 10000152, // {0}小时
  eachRaiseAdds: 10000153, // 每次可多累积<font color=#3f9a22>{0}分钟</font>的挂机收益
  friendsRaisedLimit: 10000154, // 好友已为你延长挂机上限：{0}
  limitRaised: 10000155, // 上限+{0}分钟
  idleTimeAtTop: 10000405, // 挂机时间上限已提升至最高
  idleTimeRaised: 10000406, // 挂机时间上限提升成功
  noAdsToday: 10000464, // 今日观看次数已用完

  // outline
  awayFor: 10000340, // 你离开了 <font color=#ffe25e>{0}</font>
  gatesPassedAway: 10000341, // 队伍一路奋战，已通过第{0}关
  closesIn: 10000404, // {0}秒后自动关闭

  // preview
  previewGateAndDay: 10000961, // 通过第{0}关且开服第{1}天开放

  // replay
  secretRealm: 10000437, // 时空幻域
  replayTimeLeft: 10000602, // 剩余时间 
  arena: 10000616, // 决斗场
  clubBoss: 10000715, // 公会首领
  gemRealm: 10000905, // 宝石秘境

  // skip
  skippedAwardsSent: 10001526, // 跳过关卡的奖励已全部发放
  chooseScroll: 10001527, // 选择一张卷轴，跳过战力已达标的关卡
  scrollLeadsTo: 10001528, // 使用{0}可直接前往第{1}关
  scrollFromGate: 10001529, // 通过第{0}关后开放{1}
  chooseScrollFirst: 10001530, // 请先选择要使用的卷轴
  noGateToSkip: '当前没有可以跳过的关卡',
}
