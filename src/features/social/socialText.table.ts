/** The texts that only this feature shows. */
export const SocialText = {
  recruitment: 10000649, // {0}级公会招募伙伴，已有{1}名成员！<a href='join'><font color=#2f8df0>【申请加入】</font></a>

  // catHouse
  gates: 10000474, // 关卡
  leaveHouse: 10000479, // 退出
  sendAway: 10000480, // 请离
  houseLog: 10000481, // 日志
  invitations: 10000482, // 邀请
  inviteRoommates: 10000505, // 邀请室友
  helpHouses: 10000506, // 助力猫屋
  enterPlayerName: 10000507, // 输入玩家昵称
  onlyOwnerInvitesRoommates: 10000508, // 只有屋主才能邀请室友
  houseIncome: 10000509, // 我的收益 <font color=#3f9a22>{0}</font>　室友加成 <font color=#3f9a22>+{1}</font> 
  claimAgainIn: 10000510, // {0}后可以再次领取
  catTired: 10000511, // 猫咪玩累了，{0}后再来吧
  playWithCat: 10000512, // 逗猫 {0}/{1}
  noPlaysToday: 10000513, // 今天的逗猫次数已用完
  alreadyHasRoommate: 10000514, // 对方已经有室友了
  invitedToday: 10000515, // 今天已经邀请过对方了
  onlyOwnerInvites: 10000517, // 你不是屋主，无法邀请
  dissolveHouseQuestion: 10000519, // 你是屋主，退出后猫屋将会解散，确定退出吗？
  sendAwayQuestion: 10000537, // 确定将这位室友请离猫屋吗？
  leaveHouseQuestion: 10000538, // 退出后将失去室友加成，确定退出猫屋吗？
  movedIn: 10000558, // <font color=#2f7fd8>{0}</font> 住进了猫屋
  movedOut: 10000559, // <font color=#2f7fd8>{0}</font> 离开了猫屋
  playedWithCat: 10000560, // <font color=#2f7fd8>{0}</font> 陪猫咪玩耍，获得<font color=#3f9a22>{1}</font>铜币
  sentAway: 10000561, // <font color=#2f7fd8>{0}</font> 被请离了猫屋
  ownsHouse: 10000562, // （有猫屋）
  refreshTooFast: 10000670, // 刷新太快啦，请{0}秒后再试
  help: 10000671, // 助力
  houseOwned: 10000692, // 你已经有猫屋了
  catHelped: 10000695, // 已帮助{0}照看猫咪
  houseRulesTitle: 10000697, // 猫屋规则
  houseRules: 10000698, // 1. 猫屋会持续产出铜币，通过的关卡越多，收益越高。
  finishFoodQuestion: 10000699, // 是否花费{0}立即完成收集？
  raidEnergyFull: 10000700, // 体力已达上限
  harvestIn: 10000710, // {0}后收获
  energyBackIn: 10000712, // {0}后恢复
  playerHasNoHouse: 10000829, // 对方还没有猫屋
  foodTaken: 10000854, // 成功抢到{0}
  raidRules: 10000855, // 1. 消耗夺粮体力可以占领无主的猫粮，或掠夺其他玩家正在收集的猫粮。
  collectNow: '立即收获',
  collect: '收获',
  foodFree: '无人占领',

  // chat
  systemChannel: 10000544, // 系统
  worldChannel: 10000545, // 世界
  clubChannel: 10000546, // 公会
  messageTime: 10000547, // {0}年{1}月{2}日 {3}:{4}
  speakingTooFast: 10000549, // 说话太快啦，请{0}秒后再试
  unreadMessages: 10000566, // {0}条未读消息
  waitAfterLeaving: 10000658, // 退出公会后需等待一段时间才能申请
  messageTooLong: 10000797, // 一次最多发送60个字
  messageEmpty: 10000798, // 请先输入要发送的内容
  muted: 10000860, // 你已被禁言
  speakFromGate: 10001316, // 通过第{0}关后可以发言

  // club
  basics: 10000591, // 基本信息
  clubFlag: 10000592, // 公会旗帜
  skillNeeds: 10000593, // <font color=#e0761a>{0}</font>达到<font color=#d8412f>{1}级</font>后解锁
  skillAtTop: 10000597, // 该技能已满级
  resetSkillsQuestion: 10000613, // 重置该职业的全部技能，并返还公会贡献？
  resetFree: 10000614, // <font color=#3f9a22>本次重置免费</font>
  applications: 10000618, // 申请
  clubMembers: 10000619, // 公会成员
  online: 10000621, // 在线
  minutesAgo: 10000624, // {0}分钟前
  flags: 10000626, // 旗帜
  badges: 10000627, // 徽章
  chairman: 10000628, // 会长
  viceChairman: 10000629, // 副会长
  elite: 10000630, // 精英
  member: 10000631, // 成员
  appointVice: 10000633, // 任命副会长
  handOverChair: 10000634, // 转让会长
  removeMember: 10000635, // 请离公会
  pendingApplications: 10000642, // 待处理的申请：{0}
  leaveClubQuestion: 10000648, // 确定要退出公会吗？
  handOverFirst: 10000652, // 请先转让会长，再退出公会
  nameClubFirst: 10000653, // 请先为公会起个名字
  applied: 10000657, // 已申请
  clubFull: 10000659, // 该公会人数已满
  powerTooLow: 10000660, // 战力未达到该公会的要求
  powerNeeded: 10000661, // 需战力{0}
  handOverChairQuestion: 10000663, // 确定将会长转让给<font color=#e0761a>{0}</font>吗？
  appointViceQuestion: 10000664, // 确定任命<font color=#e0761a>{0}</font>为副会长吗？
  removeMemberQuestion: 10000665, // 确定将<font color=#e0761a>{0}</font>请离公会吗？
  manage: 10000667, // 管理
  signedInAlready: 10000676, // 今天已经签到过了
  signedIn: 10000677, // 已签到
  signIn: 10000678, // 签到
  logDate: 10000679, // {0}年{1}月{2}日
  hoursMinutesAgo: 10000680, // {0}小时{1}分前
  handOverVice: 10000681, // 转让副会长
  applicantPower: 10000682, // 战力：{0}
  nothingToRefuse: 10000684, // 没有可拒绝的申请
  nothingToAccept: 10000685, // 没有可同意的申请
  ownClubFull: 10000686, // 公会人数已满
  noticeHint: 10000687, // 写下想对成员说的话
  noticeEmpty: 10000688, // 公告不能为空
  tapForClubName: 10000689, // 点击输入公会名称
  leastPowerHint: 10000690, // 输入申请所需的最低战力
  searchClubName: 10000696, // 输入公会名称
  enterClubName: 10000701, // 请输入公会名称
  clubNameEmpty: 10000702, // 公会名称不能为空
  clubRulesTitle: 10000704, // 公会说明
  clubRules: 10000705, // 1. 每天可签到一次，获得公会贡献，并为公会增加经验。
  recruit: 10000706, // 发布招募
  recruiting: 10000707, // 招募中
  recruitedJustNow: 10000709, // 招募信息刚刚发出，请稍后再试
  clubNameTooLong: 10000735, // 公会名称不能超过{0}个字
  noticeTooLong: 10000736, // 公告不能超过{0}个字
  clubDetails: 10000740, // 公会详情
  clubShop: 10000741, // 公会商店
  clubSkills: 10000742, // 公会技能
  clubLog: 10000743, // 公会日志
  clubWar: 10000744, // 公会战
  clubBoss: 10000745, // 公会首领
  clubName: 10000754, // 公会名称
  memberCount: 10000755, // 成员人数
  clubLevel: 10000756, // 公会等级
  notOpenYet: 10000765, // 暂未开放，敬请期待
  notRecruiting: 10000773, // 不招人
  recruitsNobody: 10000774, // 该公会暂不招收成员
  powerDigitsOnly: 10000791, // 战力要求只能填写数字
  powerAboveZero: 10000792, // 战力要求需大于0
  usableFor: 10000793, // 使用期限：{0}
  skillLocked: 10000851, // 未解锁
  hoursAgo: 10000872, // {0}小时前
  dismissVice: 10000918, // 解除职务
  dismissViceQuestion: 10000919, // 确定解除<font color=#e0761a>{0}</font>的副会长职务吗？
  handOverViceQuestion: 10000920, // 确定将副会长转让给<font color=#e0761a>{0}</font>吗？
  viceChairmenFull: 10000921, // 副会长人数已达上限
  resignVice: 10000942, // 卸任副会长
  foundingVip: 10001317, // 贵族{0}级起可创建公会
  clubSettings: '公会设置',

  // friends
  friends: 10000470, // 好友
  recommended: 10000471, // 推荐
  requests: 10000472, // 申请
  friendPower: 10000487, // 战力{0}
  sendGift: 10000488, // 赠送
  noRecommended: 10000495, // 暂时没有推荐的玩家，刷新看看吧
  noRequests: 10000496, // 还没有收到好友申请
  friendHoursMinutesAgo: 10000501, // {0}小时{1}分前
  oneDayAgo: 10000503, // 1天前
  friendOnline: 10000504, // <font color=#3f9a22>在线</font>
  catHouse: 10000563, // 猫屋
  freeRefreshIn: 10000595, // {0}后可免费刷新
  noFriends: 10000638, // 还没有好友，去推荐里认识几位吧

  // mail
  noReadMail: 10000113, // 没有可以删除的已读邮件
  systemMail: 10000114, // 系统邮件
  ago: 10000115, // {0}前
  expiresIn: 10000116, // {0}后过期
  sentAt: 10000117, // 发送于{0}
  sender: 10000118, // 发件人：{0}
  deleteReadMailQuestion: 10000121, // 确定删除所有已读且已领取附件的邮件吗？

  // rank
  power: 10000475, // 战力
  boxScore: 10000572, // 冲榜积分：{0}
  score: 10000573, // 积分：{0}
  boxRace: 10000574, // 盲盒冲榜
  wishRace: 10000575, // 许愿冲榜
  wishRaceRules: 10000576, // 1. 每次许愿计一分，按积分高低排名。
  boxRaceRules: 10000763, // 1. 每开启一个盲盒计一分，与盲盒的种类无关，按积分高低排名。
  gemRace: 10000908, // 宝石冲榜
  gemRaceRules: 10000909, // 1. 按拥有宝石的总评分排名。1级宝石计1分，每高一级评分翻倍。
  gemScore: 10000910, // 宝石评分：{0}
  leastScore: 10000914, // {0}分可上榜
  handBookRace: 10001022, // 图鉴冲榜
  handBookRaceRules: 10001023, // 1. 只有在图鉴中领取的积分才计入排名。
  towerRace: 10001024, // 迷宫冲榜
  towerRaceRules: 10001025, // 1. 按地下迷宫通过的最高层数排名。
  leastFloor: 10001028, // 通过{0}层可上榜
  floorScore: 10001029, // 层数：{0}
  giftTakenToday: 10001250, // 今日礼包已领取，明天再来吧
  mountRace: 10001328, // 坐骑冲榜
  mountRaceRules: 10001329, // 1. 按坐骑战力排名，参与坐骑寻宝可以提升。
  leastPower: 10001353, // 战力{0}可上榜
  wingRace: 10001379, // 羽翼冲榜
  wingRaceRules: 10001380, // 1. 按羽翼战力排名，参与羽翼寻宝可以提升。
  elfRace: 10001403, // 精灵冲榜
  elfRaceRules: 10001404, // 1. 按精灵战力排名，参与精灵寻宝可以提升。
  raceEndsIn: '距离结束：{0}',
}
