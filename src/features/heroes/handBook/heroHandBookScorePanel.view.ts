import { box, button, claimedStamp, dialog, img, list, progress, rowCover, scoreIcon, strip, symbol, txt, view } from '#view'

const awards = <const Name extends string>(name: Name) => strip(name, 284, 88).cells({ gap: [8, 0], zoom: 0.6 })

const listItem = box('', 638, 120,
  img('bg', 'card_white', 638, 120),
  txt('nameLabel', '所需积分：', 'body', 130, 'left').at(28, 22),
  scoreIcon('scoreIcon').at(12, 54),
  txt('scoreLabel', '', 'name', 110, 'left').font({ size: 30 }).at(68, 56),
  awards('itemList').at(196, 15),
  img('canGet', symbol.tag('可领取', 'yellow')).right(40).cy().hide(),
  txt('notYet', '未达成', 'small', 100).font({ size: 22 }).right(30).cy(),
  claimedStamp('haveGet').right(24).cy().hide(),
  rowCover(638, 118))

export default view('heroHandBookScorePanel',
  dialog('积分奖励', 690, 1060, { bg: 'panelBg' },
    img('', 'hollow', 630, 166).at(30, 64),
    txt('', '下一目标：', 'name', 130, 'left').font({ size: 24 }).at(54, 80),
    txt('aimLabel', '', 'name', 130, 'left').font({ size: 28, color: '#e0761a' }).at(184, 77),
    box('progress', 300, 80,
      progress('bar', 'barLabel', 300).top(44),
      box('bubble', 76, 42,
        img('', 'level_plate', 76, 30).left(-22),
        img('', 'small_arrow', 20, 14).at(6, 29),
        txt('label', '', 'num', 72).font({ size: 19 }).at(-20, 2)),
    ).at(70, 128),
    txt('awardsLabel', '目标奖励', 'name', 200).font({ size: 24 }).at(418, 80),
    awards('awardList').at(376, 122),
    list('itemList', 638, 670).cells({ gap: [5, 5] }).at(26, 242),
    button('getBtn', 'green', '领取', 280, 'large').cx().top(928)),
  { rows: { listItem } })
