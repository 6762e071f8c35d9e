import { ItemId as I } from '#config/items/itemId.table'
import { DAY_SEC, HOUR_SEC, MINUTE_SEC } from '#core/time/durations'
import type { Letter } from './mail'

const goods = (...pairs: [itemId: number, count: number][]) => pairs.map(([itemId, count]) => ({ itemId, count }))

/** The mails of the showcase account, the oldest first. `age` is in seconds; `isDone` means read and claimed. */
export const sampleLetters: readonly { age: number; isDone?: true; letter: Letter }[] = [
  { age: 12 * DAY_SEC, isDone: true, letter: { title: 10090001, content: 10090002 } },
  {
    age: 5 * DAY_SEC,
    isDone: true,
    letter: {
      title: '七日同行礼',
      content: '感谢你一周以来的陪伴，愿好运常伴你的旅途。',
      attachments: goods([I.MONEY_ITEMID_GOLD, 200], [I.WISH_BOX_CARD, 3]),
    },
  },
  {
    age: 2 * DAY_SEC,
    letter: {
      title: '版本更新说明',
      content: [
        '亲爱的冒险者，晨曦大陆迎来了新版本，本次更新的内容如下：',
        '<font color=#a5521f>【新英雄】</font><br>霜月群岛的旅人已经抵达营地，可以通过许愿与他们相遇。',
        '<font color=#a5521f>【玩法调整】</font><br>决斗场的每日奖励改为通过邮件发放，赛季奖励在每周一结算。',
        '<font color=#a5521f>【体验优化】</font><br>背包整理更快了，一键领取现在会合并相同的物品。',
        '<font color=#a5521f>【问题修复】</font><br>修复了猫咪偶尔在屋顶上睡过头的问题。',
        '感谢你的支持，祝冒险愉快！',
      ].join('<br><br>'),
    },
  },
  {
    age: DAY_SEC + HOUR_SEC,
    letter: {
      title: '公会的谢礼',
      content: '多亏了你的活跃，公会上周又壮大了不少。这是大家的一点心意，请收下！',
      attachments: goods([I.MONEY_ITEMID_CLUB_Coin, 600], [I.EQUIP_STONE, 2000]),
    },
  },
  {
    age: 9 * HOUR_SEC,
    letter: {
      title: '丰收节的礼物',
      content: '晨曦大陆迎来了丰收的季节，村民们为每一位冒险者准备了满满一车礼物。',
      attachments: goods(
        [I.MONEY_ITEMID_GOLD, 188],
        [I.MONEY_ITEMID_COOPER, 500_000],
        [I.STAGE_STONE_TEMPLATE_ID, 300],
        [I.GOURMET_CANDY, 2],
        [I.SILVEREGG_TEMPLATE_ID, 5],
        [I.GLODEGG_TEMPLATE_ID, 1],
        [I.LIAN_DAO_ID, 20],
      ),
    },
  },
  {
    age: 25 * MINUTE_SEC,
    letter: {
      title: '维护补偿',
      content:
        '亲爱的冒险者：<br>服务器已于今日完成例行维护，感谢你的耐心等待。附件是我们准备的<font color=#e0761a>维护补偿</font>，请注意查收。',
      attachments: goods([I.MONEY_ITEMID_GOLD, 300], [I.WISH_BOX_CARD, 2], [I.MONEY_ITEMID_COOPER, 200_000]),
    },
  },
]
