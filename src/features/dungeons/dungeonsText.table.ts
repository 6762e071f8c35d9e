/** The texts that only this feature shows. */
export const DungeonsText = {
  // commonCopy
  commonCopyRules: 10001474, // 1. 每座建筑有多个难度，通关后解锁下一难度，首次通关可获得首通奖励。

  // gemCopy
  claimAwards: 10000889, // 领取奖励
  finishNow: 10000890, // 立即完成
  toNextFloor: 10000891, // 前往下一层
  gemFragmentsLacking: 10000892, // 再收集{0}个宝石碎片即可合成宝石
  energyBackAtMidnight: 10000893, // 体力不足，每日0点恢复
  digitMeaning: 10000894, // 数字表示周围8格中藏着几个宝箱
  boxFoundAlready: 10000895, // 这个宝箱已经找到了
  bossAppeared: 10000897, // 首领已现身
  persuadeQuestion: 10000898, // 感化还需{1}，是否花费<font color=#d45500>{0}钻石</font>立即完成？
  gemCopyRules: 10000899, // 1. 每层有25块石板，消耗1点体力翻开一块，体力每日0点恢复。
  gemBoss: 10000901, // 秘境首领
  fightBoss: 10000902, // 挑战首领
  persuadeNow: 10000903, // 立即完成
  itemGained: 10000904, // 获得{0}×{1}
  floorDone: 10000906, // 本层已通关，通往下一层的门开了
  boxesHint: 10000943, // 本层已找到的宝箱，全部找齐后即可挑战首领。
  bossHint: 10000944, // 本层的首领，击败或感化它即可前往下一层。
  boxFound: 10000948, // 发现宝箱！获得{0}×{1}
  nextFloorQuestion: 10001091, // 本层首领已被击败，是否前往下一层？
  floorEntered: 10001092, // 已进入下一层，继续寻找宝箱吧
  findBoxesFirst: 10001093, // 找齐本层所有宝箱后才能挑战首领
  autoOpeningStopped: 10001285, // 已停止自动探宝
  autoOpeningStarted: 10001286, // 开始自动探宝，点击任意位置停止
  allBoxesFound: 10001296, // 本层宝箱已全部找到

  // leaderCopy
  teamIsFinal: 10001460, // 进入副本后，今日将<font color=#d8412f>无法更换</font>出战队伍。英雄的生命与能量会带入下一场战斗，阵亡后不能再出战。
  leaderCopyRules: 10001465, // 1. 每日可选择至多5名英雄组队，每场战斗派出其中1名。
  potionMerchant: 10001466, // 勇士请留步！我这儿的<font color=#d45500>药水</font>物美价廉，带几瓶再上路吧。
  secretMerchant: 10001467, // 能走到这里可不简单，来看看我<font color=#d45500>秘藏</font>的好东西吧。
  treasureMerchant: 10001468, // 前面就是最后的强敌了，压箱底的<font color=#d45500>珍宝</font>只卖给你！
  resetsIn: 10001471, // {0}后重置

  // material
  two: 10000329, // 二
  three: 10000330, // 三
  four: 10000331, // 四
  five: 10000332, // 五
  six: 10000333, // 六
  ticketsLeft: 10000468, // 剩余 {0}
  sweep: 10000606, // 扫荡
  passPreviousFirst: 10000607, // 请先通关上一个难度
  closedToday: 10000608, // 该秘境今日未开放
  openOnWeekdays: 10000609, // 开放：周
  sunday: 10000610, // 日
  materialCopyRules: 10000612, // 1. 失落秘境共有三处，各自在每周固定的日子开放，产出不同的养成材料。

  // rank
  towerRanking: 10000833, // 迷宫排行
  progress: 10001148, // 进度

  // secretRealm
  gatesPassedInAll: 10000427, // 累计通过{0}关
  awardClaimed: 10000429, // 该奖励已经领取过了
  awardNotReached: 10000430, // 尚未达成领取条件
  firstToPass: 10000432, // 全服首位通过{0}关
  notNow: 10000434, // 当前无法挑战
  fightableIn: 10000435, // {0}后可挑战
  floorAwardLeft: 10000438, // 本层奖励 剩{0}关
  firstPassedAt: 10000440, // 首通于 {0}
  realmRulesTitle: 10000449, // 幻域规则
  realmRules: 10000450, // 1. 时空幻域使用主线阵容挑战，每层共5关，第5关由首领镇守。
  secretRealm: 10000852, // 时空幻域

  // shared
  ticketsLacking: 10000273, // 挑战券不足

  // tower
  claimBoxFirst: 10000274, // 请先领取宝箱奖励
  depth: 10000275, // 深度{0}（{1}/{2}）
  treasury: 10000278, // 宝库
  towerRules: 10000604, // 1. 地下迷宫每10层为一个深度，击败守卫即可乘升降梯前往下一层。
  keysFull: 10000605, // 迷宫钥匙已达上限
  treasuryCondition: 10000835, // 通关本深度10层可领取
  bought: 10000836, // 购买成功
  winningTeams: 10001516, // 通关推荐阵容
  nextFloor: 10001538, // 下一层
}
