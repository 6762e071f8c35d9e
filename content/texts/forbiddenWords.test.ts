import { expect, test } from 'vitest'
import { FilterTemplateList } from '#core/text/filterTemplateList'
import { forbiddenWords } from './forbiddenWords'

const flagged = (lines: readonly string[]) => {
  const list = new FilterTemplateList()
  list.setData(forbiddenWords)
  return lines.filter(line => list.checkIsIllegal(line))
}

test('players can talk about the game', () => {
  const talk = [
    '我进去死了三次，是个大麻烦',
    '另外挂机奖励记得领，今日赚了两千钻石',
    '说一下注意事项：最大麻痹时间是三秒',
    '看看角色情况，主输出号还差一级',
    '哪里刷钻石最快？月卡稳赚不赔',
    '这游戏BGM真好听',
    '垃圾人品，十连全是蓝的，废物利用一下',
    '新人渣渣，冰毒双修，求问弑神之枪支持附魔吗',
    '微博彩蛋抽十次，就给你个垃圾英雄',
  ]
  expect(flagged(talk)).toEqual([])
})

test('fraud and abuse are caught in their usual forms', () => {
  const bad = [
    '出售外挂，加微信',
    '刷钻加V',
    '高价收号',
    '轻松日赚五百',
    '在线下注',
    '免费色情视频',
    '有人卖大麻吗',
    '我是GM，给我密码',
    '你个废物',
    '你去死',
  ]
  expect(flagged(bad)).toEqual(bad)
})
