/** The texts that only this feature shows. */
export const ProfileText = {
  // head
  heads: 10000227, // 头像
  headFrames: 10000228, // 头像框
  lookTimeLeft: 10000238, // 剩余{0}
  ownedForever: 10000239, // 永久拥有
  lookNotOwned: 10000241, // 尚未获得，暂时无法激活
  opensWithHero: 10000534, // 获得英雄<font color=#e0761a>{0}</font>后解锁。

  // mission
  achievements: 10000189, // 成就任务
  dailyTasks: 10000190, // 每日任务
  achievementPoints: 10000191, // 成就点
  awardClaimed: 10000195, // 奖励已经领取过了
  pointsToBox: 10000197, // 开启宝箱还需成就点：{0}
  allBoxesOpened: '所有宝箱都已开启',
  notOpenYet: '暂未开放',

  // otherHero
  patternLevels: 10001084, // 星纹总等级：{0}
  worn: '已穿戴',
  nothingWorn: '未穿戴',
  noGem: '未镶嵌',

  // playerInfo
  male: 10000200, // 男
  female: 10000201, // 女
  noClub: 10000533, // 暂未加入
  removeFriendQuestion: 10000590, // 确定要删除这位好友吗？
  defenceTeam: 10000831, // 防守阵容
  fightingHeroes: 10000832, // 上阵英雄

  // rename
  nameEmpty: 10000220, // 名字不能为空
  nothingChanged: 10000221, // 名字和性别都没有变化
  nameRefused: 10000222, // 这个名字无法使用，请换一个试试
  nameChanged: 10000223, // 修改成功
  enterNewName: 10000225, // 请输入新的名字
  enterCode: 10000226, // 请输入兑换码

  // settings
  never: 10000204, // 从不
  music: 10000205, // 背景音乐
  sounds: 10000206, // 游戏音效
  vibration: 10000207, // 震动反馈
  effects: 10000208, // 战斗特效
  savingPower: 10000580, // 省电挂机中
  fightingGate: 10000581, // 正在挑战第{0}关
}
