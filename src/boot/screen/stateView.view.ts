import { box, headPlace, img, list, section, tabPage, txt, view } from '#view'

const fact = <const Name extends string>(name: Name, title: string, shown: string, w: number) =>
  box('', w, 42,
    img('', 'chip', w, 42),
    txt('', title, 'small').at(14, 9),
    txt(name, '', 'name', w - 70, 'right').font({ size: 22 }).right(14).top(7).sample(shown))

// Below the head a strip stays free for the frame rate of test builds.
export default view('stateView',
  tabPage('冒险者', { paper: false },
    img('', 'frame', 704, 972).at(8, 168).pin({ top: 168, bottom: 140 }),
    headPlace('head', 92).at(44, 202),
    txt('nickLabel', '', 'name', 250, 'left').at(150, 206).sample('晨曦旅人'),
    txt('timeLabel', '', 'small', 300, 'right').right(44).top(210).sample('初阳原野  2026/12/26 10:00:00'),
    fact('levelLabel', '等级', '85', 140).at(148, 248),
    fact('fightLabel', '战力', '9.77万', 190).at(298, 248),
    fact('gateLabel', '关卡', '126', 178).at(498, 248),
    section('', '货币').cx().top(302),
    list('moneyList', 640, 144).at(40, 336),
    section('', '阵容').cx().top(486),
    list('teamList', 640, 100).at(40, 520),
    section('', '英雄').cx().top(626),
    list('heroList', 640, 208).at(40, 660),
    section('', '背包').cx().top(874),
    list('itemList', 640, 200).at(40, 908).pin({ top: 908, bottom: 172 })))
