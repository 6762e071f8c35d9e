import {
  box, btn, circle, holder, INK, img, money, object, observatory, picture, radial, rich, ringGauge, skipBox, tabPage,
  titleInfo, txt, view, word,
} from '#view'

const drawButton = <const Name extends string>(name: Name, skin: 'btn_green_l' | 'btn_yellow_l', out: string) =>
  btn(name, 270, 92,
    img('btn', skin, 270, 92),
    img('', 'items/magicDust', 66, 66).at(18, 8),
    rich('label', '', 170, 'heading', 44).font({ size: 34, color: '#fffef4', out, align: 'center' }).at(82, 20))

const core = picture(80, 80, () =>
  circle(40, 40, 39, INK) + circle(40, 40, 36, radial('#b162f7 #371070')) + object('polar-star', 'gold', 12, 11, 56, { ink: 2 }))

export default view('starPatternChouJiangTabView',
  tabPage('星纹召唤', { paper: false, scene: 'resources/ui/starPatternChouJiangTabView/starPatternChouJiangTabView-observatory.jpg' },
    holder('figureLayer', 720, 1).at(0, 0),
    money('moneyLayer').right(20).top(20),
    titleInfo('ruleBtn', '星纹召唤'),
    box('poster', 720, 160,
      img('slogan', word('群星之约', 70, 'gold')).cx(10),
      txt('hint', '幸运值满，必得最高品质星纹', 'hud', 400).font({ size: 23 }).cx(10).top(104),
    ).top(118).follow('middle').through(),
    ringGauge('luckyBtn', '幸运值', core, '#4a4494').at(566, 790).follow('middle'),
    btn('adBtn', 260, 54,
      img('btn', 'btn_blue_s', 260, 54),
      txt('label', '', 'num', 240).at(10, 9),
    ).at(60, 962).follow('bottom').hide(),
    skipBox().at(440, 978).follow('bottom'),
    drawButton('oneBtn', 'btn_green_l', '#2b5322').at(60, 1036).follow('bottom'),
    drawButton('tenBtn', 'btn_yellow_l', '#8a4410').at(390, 1036).follow('bottom')),
  { loose: { 'observatory.jpg': observatory() } })
