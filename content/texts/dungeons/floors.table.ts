import { HOUR_SEC } from '#core/time/durations'
import { REALM_BASE, RealmLock } from '#features/dungeons/secretRealm/realmRules'
import { CRUSH_POWER, FLOORS_A_BASE } from '#features/dungeons/tower/towerRules'
import { materialCopies } from '../../tables/dungeons/copies'
import { inWords } from '../../tables/numerals'
import { Tower } from '../../tables/rules'

const PLACES = inWords(new Set(materialCopies.map(({ groupId }) => groupId)).size)

/** The tower, the secret realm, their ranking and the material copy. */
export default {
  252002: '地下迷宫',
  10000275: '深度{0}（{1}/{2}）',
  10000278: '宝库',
  10000604: `1. 地下迷宫每${FLOORS_A_BASE}层为一个深度，击败守卫即可乘升降梯前往下一层。\n2. 每次挑战消耗1把迷宫钥匙；钥匙不足${Tower.refilledKeys}把时会随时间恢复，也可以用钻石购买。\n3. 通关一个深度的全部${FLOORS_A_BASE}层后，领取宝库中的宝箱，即可进入下一深度。\n4. 阵容战力超过下一层推荐战力的${CRUSH_POWER}倍时，可以使用碾压，一次通过多层。`,
  10000605: '迷宫钥匙已达上限',
  10000835: `通关本深度${FLOORS_A_BASE}层可领取`,
  10000836: '购买成功',
  10001516: '通关推荐阵容',
  10001538: '下一层',

  10000852: '时空幻域',
  10000449: '幻域规则',
  10000450: `1. 时空幻域使用主线阵容挑战，每层共${REALM_BASE}关，第${REALM_BASE}关由首领镇守。\n2. 每通过一关都可获得通关奖励，击败首领还有额外奖励。\n3. 挑战不消耗道具，但累计失败${RealmLock.mostFailures}次后，需要休整${RealmLock.rest / HOUR_SEC}小时。\n4. 本服有玩家首次通过指定关卡后，所有玩家都可领取首通奖励。`,
  10000427: '累计通过{0}关',
  10000429: '该奖励已经领取过了',
  10000430: '尚未达成领取条件',
  10000432: '全服首位通过{0}关',
  10000434: '当前无法挑战',
  10000435: '{0}后可挑战',
  10000438: '本层奖励 剩{0}关',
  10000440: '首通于 {0}',
  10000833: '迷宫排行',
  10001148: '进度',

  10000468: '剩余 {0}',
  10000606: '扫荡',
  10000607: '请先通关上一个难度',
  10000608: '该秘境今日未开放',
  10000609: '开放：周',
  10000610: '日',
  10000612: `1. 失落秘境共有${PLACES}处，各自在每周固定的日子开放，产出不同的养成材料。\n2. 首次通关一个难度可获得首通奖励，并解锁下一个难度。\n3. 已通关的难度可以直接扫荡。\n4. 挑战和扫荡都消耗1张挑战券，${PLACES}处秘境共用，每日0点补满。`,
}
