/** Why a screen does not open yet. */
export default {
  10000359: '通过第{0}关后开放{1}',
  10000360: '开服第{0}天开放，敬请期待',
  10000361: '角色创建天数不足，敬请期待',
  10000961: '通过第{0}关且开服第{1}天开放',
  10000962: '通过第{0}关后开放',
  10001531: '通过第{0}关或贵族{1}级后开放{2}',

  // The club and its bosses. The first text is added after other reasons
  10000586: '（需加入公会）',
  10000739: '请先加入公会',
  10000746: '加入公会或通过第{0}关后开放',

  // The island war rests; a gate can't be skipped
  10001150: '本轮争霸尚未开启，敬请期待',
  10001541: '当前关卡暂时无法跳过',
}
