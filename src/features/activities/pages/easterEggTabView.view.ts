import { box, button, holder, img, infoButton, object, progress, stagePoster, strip, timePlate, txt, view, word } from '#view'

const eggs = () =>
  object('cosmic-egg', 'pink', 40, 700, 120, { rotate: -14 }) + object('cosmic-egg', 'teal', 566, 712, 108, { rotate: 12 }) +
  object('cosmic-egg', 'gold', 590, 430, 70, { rotate: 20 }) + object('cosmic-egg', 'sky', 64, 470, 64, { rotate: -22 })

export default view('easterEggTabView',
  box('', 720, 1280,
    img('ditu1', 'resources/ui/easterEggTabView/easterEggTabView-ditu1.jpg', 720, 1600).top(-160).hide(),
    img('ditu2', 'resources/ui/easterEggTabView/easterEggTabView-ditu2.jpg', 720, 1600).top(-160),
    box('rolePos', 720, 1280).through(),
    box('topLayer', 720, 270,
      infoButton('tishi').at(26, 20),
      holder('moneyLayer1', 172, 44).at(528, 24),
      holder('moneyLayer2', 172, 44).at(340, 24),
      img('biaoti1', word('盲盒彩蛋', 92, 'violet')).cx().top(74).hide(),
      img('biaoti2', word('许愿彩蛋', 92)).cx().top(74),
      timePlate('timeLabel').cx().top(214)),
    box('bottomLayer', 680, 390,
      img('', 'frame', 680, 390),
      txt('', '彩蛋积分：', 'name').at(48, 40),
      txt('scoreLabel', '', 'name', 150, 'left').font({ color: '#e0761a' }).at(180, 40),
      txt('roundLabel', '', 'name', 260, 'right').right(48).top(40),
      progress('bar', 'barLabel', 584).at(48, 86),
      img('', 'hollow', 584, 130).at(48, 128),
      strip('itemList', 560, 104).cells({ gap: [16, 0], zoom: 0.7 }).at(60, 141),
      button('getBtn', 'yellow', '前往', 280, 'large').cx().top(268),
    ).at(20, 746)),
  { loose: { 'ditu1.jpg': stagePoster(720, 1600, 810, 'teal', eggs), 'ditu2.jpg': stagePoster(720, 1600, 810, 'night', eggs) } })
