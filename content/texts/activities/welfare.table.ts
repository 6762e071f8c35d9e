import { attendance } from '../../tables/activities/passes'
import { inWords } from '../../tables/numerals'
import { FIRST_DAYS, POINTS_PER_UNIT } from '../../tables/rules'

const daysOf = (type: number) => attendance.filter(row => row.type === type).map(({ signDay }) => signDay)
const [MONTH, MILESTONES] = [daysOf(1), daysOf(3)]

/** Attendance, the first week, recharge gifts and the online award. */
export default {
  10000198: `冒险的前${inWords(FIRST_DAYS)}天，每天都有新目标<br/>次数从当天算起，完成即可领奖`,
  10000229: '充值天数越多，大奖越豪华！',
  10000236: '累签{0}天',
  10000237: '今日充值任意金额，即可再领一次签到奖励，是否前往充值？',
  10000451: `1. 每天登录即可签到一次，漏签不会中断进度。\n2. 当天充值任意金额，可再领一次当天的签到奖励。\n3. 累计签到${MILESTONES.join('、')}天可领取额外奖励。\n4. 签满${MONTH.length}天后，次日开启新一轮签到。`,
  10000971: '累计充值达标，即送{0}的限定皮肤<br/><font color=#c2361c>{1}</font>',
  10000972: '已累计充值：{0}/{1}元',
  10001281: '预览',
  10001461: '每天可完成一轮，完成{0}轮即得大奖',
  10001462: '最后一轮可得：{0}',
  10001463: '本轮奖励已领完，距明日还有',
  10001464: '终极大奖',
  10001485: '领完所有轮次的奖励后才能领取',
  10001536: '我的积分币：{0}',
  10001537: `活动期间每充值1元，即可获得${POINTS_PER_UNIT}枚积分币<br/>积分币可在积分商店兑换珍稀道具`,
}
