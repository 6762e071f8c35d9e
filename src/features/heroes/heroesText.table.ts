/** The texts that only this feature shows. */
export const HeroesText = {
  // awakening
  awakeningCall: 10001110, // 沉睡的力量啊，回应我的呼唤吧！
  awakeningRulesTitle: 10001114, // 觉醒说明
  awakeningRules: 10001115, // 拥有5位达到10000级的英雄后，即可进行首次觉醒。
  notAwakened: 10001116, // 尚未觉醒
  awaken: 10001117, // 觉醒
  awakeningStage: 10001118, // 觉醒{0}阶
  heroesAtLevel: 10001120, // {0}位英雄达到10000级 <font color={1}>（{2}/{3}）</font>
  leaderAtLevel: 10001121, // 主角等级达到 <font color={0}>{1}级</font>
  awakeningAtTop: 10001122, // 已达到最高觉醒阶数
  heroesNeeded: 10001123, // 需要5位英雄达到10000级
  leaderLevelNeeded: 10001124, // 主角达到{0}级后才能继续觉醒
  awakenedTimes: 10001125, // 主角已完成第{0}次觉醒
  awakenTo: 10001149, // 觉醒至{0}阶

  // bag
  composeHero: 10000037, // 消耗{0}个{1}，可合成英雄{2}
  fragmentsLacking: 10000038, // 碎片不足，当前只有{0}个{1}
  exchangeFragments: 10000092, // 使用万能碎片兑换{0}的碎片
  fragmentsToStar: 10000093, // 升星还需{0}个碎片
  exchange: 10000615, // 兑换
  noHeroToRaise: 10001159, // 暂无可升星的英雄
  allStarsRaised: 10001161, // 一键升星成功
  boundHeroNotComposed: '契约英雄无法通过碎片合成',

  // fashion
  skinRules: 10000957, // 消耗对应的皮肤道具即可激活皮肤。
  skinRulesTitle: 10000958, // 皮肤说明
  notOwnedYet: 10000960, // 尚未获得

  // growth
  raisableAfterAwakening: 10001138, // 觉醒后
  levelFollowsLeader: 10001139, // 英雄等级

  // handBook
  boxFromScore: 10000045, // 图鉴积分达到{0}可领取
  scoreToBox: 10000048, // 再获得{0}积分可领取宝箱
  boxReady: 10000049, // 积分已达成，快领取宝箱吧
  ownHeroFirst: 10000051, // 获得该英雄后才能激活图鉴
  powerAtTop: 10000795, // 满级战力
  heroScoreClaimed: 10000806, // 英雄当前星级的积分已全部领取
  byProfession: 10000811, // 按职业
  byType: 10000812, // 按类型
  bonds: 10000924, // 羁绊
  heroes: 10000946, // 英雄
  noBookScore: 10001160, // 暂无可领取的图鉴积分
  allBookScoreClaimed: 10001162, // 已领取全部图鉴积分
  highestStars: 10001249, // 历史{0}星
  allBoxesClaimed: '全部宝箱均已领取',
  nextAwards: '目标奖励',

  // info
  nothingToReset: 10000177, // 英雄当前为1级，无需重置
  resetQuestion: 10000873, // 是否将英雄重置为1级？
  resetPartnerQuestion: '是否将英雄重置为1级？\n升级与进阶消耗的材料将全部返还。\n契约英雄{0}共享其等级，也会随之下降。',

  // leader
  leaderLevelUp: 10000181, // 主角升级

  // lineUp
  chooseReplacement: 10000182, // 选择一位英雄进行替换，或将当前英雄下阵
  levelsWillSwap: 10000183, // {0}与{1}将互换等级、阶数和装备等级，对所有阵容生效
  chooseToReplaceFirst: 10000184, // 请先选择要替换上阵的英雄
  oneHeroNeeded: 10000185, // 至少要有一位英雄上阵
  placesFull: 10000186, // 上阵位置已满
  chooseHeroBelow: 10000188, // 请在下方选择要上阵的英雄
  boundHeroesApart: 10001175, // 缔结契约的两位英雄不能同时上阵
  heroGuardsFood: 10001176, // 该英雄正在占领其他猫粮
  levelsStay: 10001183, // 由{1}替换{0}上阵，双方等级不变
  partnerInTeam: 10001278, // 该英雄的契约伙伴已在阵中
  reserveRules: 10001382, // 主角觉醒后开启援军位。
  reservesLeft: 10001388, // 上阵英雄不足，援军已自动下阵
  notTogetherWith: 10001513, // 不能与{0}同时上阵

  // link
  alreadyBound: 10001171, // {0}已缔结契约，请先解除
  bindingRules: 10001174, // 契约英雄无需培养，与一位普通英雄缔结契约后，即可共享对方的等级、阶数和星级。
  unbindQuestion: 10001182, // 是否解除{0}与{1}的契约？
  contractRules: 10001254, // 契约英雄无法升星或合成。与一位普通英雄缔结契约后，将共享对方的等级、阶数和星级；两位英雄不能同时上阵。

  // main
  noHeroesYet: 10001497, // 还没有英雄上阵，点击前往布阵
  reserveLocked: 10001498, // 援军位尚未解锁，点击前往解锁
  reserveFree: 10001499, // 援军位空缺，点击上阵英雄

  // recommended
  holdForHero: 10000876, // 长按英雄头像可查看详情

  // stage
  levelLimit: 10000178, // 等级上限
  stageReached: 10000179, // 进阶至 +{0}
  stage: 10000180, // 阶数
  heroStageUp: '{0}进阶',
  leaderStageUp: '主角进阶',

  // star
  starLevel: 10000042, // 星级
  raiseStar: 10000100, // 升星
  heroStarsAtTop: 10000102, // 英雄已满星
  noExchangeNeeded: 10000850, // 英雄已满星，无需兑换碎片

  // widgets
  leaderAtTop: 10000163, // 主角已满级
  starsLabel: 10000176, // 星级：{0}
  riseAfterAwakening: 10001251, // 觉醒后可继续升级
}
