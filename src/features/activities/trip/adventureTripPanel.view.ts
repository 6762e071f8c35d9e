import {
  box, btn, bubble, button, chest, circle, copperHeap, foot, fullHeight, GOLD, gemHeap, holder, INK, img, infoButton, linear,
  list, listGround, medal, type Picture, path, photo, picture, pictureButton, plainColour, progress, radial, rect, repeat,
  rowCover, strip, stroke, trackDot, tripRoad, tripSky, tripWoods, txt, view, word,
} from '#view'

const coin = medal('compass', 'gold', 'leaf', 48)
const beam = picture(720, 14, () => rect(-4, 1, 728, 12, 0, linear(GOLD.join(' ')), stroke(INK, 2)))
const halo = picture(170, 170, () =>
  circle(85, 85, 78, radial('#fffbd0 #ffd65c@0.6 #e58f4e'), stroke(INK, 11)) +
    circle(85, 85, 78, 'none', stroke(linear(GOLD.join(' ')), 6)))
const arrow = (line: string) => picture(36, 26, () =>
  path(line, 'none', stroke(INK, 11)) + path(line, 'none', stroke('#ffe25e', 5)))
const shade = picture(150, 150, () => circle(75, 75, 75, '#150a20', { opacity: 0.55 }))

/** The same picture twice; the second begins a pixel early, so that no seam shows. */
const layer = <const Name extends string>(name: Name, painted: Picture) =>
  box(name, 2047, painted.h, img('first', painted).as(name), img('second', painted).as(name).left(1023))

const taskItem = box('', 338, 152,
  img('bg', 'card_white', 338, 152),
  txt('titleLabel', '', 'name', 306, 'left').font({ size: 24 }).at(18, 14),
  txt('progressLabel', '', 'body', 306, 'left').font({ size: 20 }).at(18, 50),
  img('coin', coin).at(16, 86),
  txt('scoreLabel', '', 'name', 90, 'left').font({ color: '#e0761a' }).at(68, 92),
  button('btn', 'yellow', '', 150).at(174, 76).zoom(0.94),
  rowCover(338, 150, 'mask'))

const trackItem = box('', 88, 160,
  holder('gridPos', 88).top(8),
  box('effectPos', 0, 0).at(44, 52),
  img('dot', trackDot(false), 20, 20).at(34, 104),
  img('litDot', trackDot(true), 25, 25).at(31.5, 101.5),
  img('star', 'xingxingkong1', 25, 25).at(31.5, 101.5),
  img('litStar', 'xingxing01', 25, 25).at(31.5, 101.5),
  txt('scoreLabel', '', 'num', 88).top(128))

const bar = box('', 60, 120,
  img('track', plainColour('#1c1024'), 60, 12).top(108),
  img('fill', plainColour('#ffc02e'), 60, 8).top(110))

/** The end of the trip: two of the party beside what they have found. */
const feast = picture(700, 300, () =>
  repeat(26, i => rect(20 + ((i * 137) % 660), (i * 71) % 190, 12, 8, 2, ['#ffd65c', '#ff7a6a', '#7cd6ff', '#b9ff6a'][i % 4],
    { transform: `rotate(${i * 40} ${20 + ((i * 137) % 660)} ${(i * 71) % 190})` })) +
  photo(20101, 'full', 10, 40, 280, 250) + photo(20142, 'full', 420, 40, 280, 250) +
  chest(220, 26, 260, { open: true }) + copperHeap(232, 296, 2, 60) + gemHeap(468, 296, 2, 56))

export default view('adventureTripPanel',
  fullHeight(box('', 720, 1280,
    layer('back', tripSky()),
    layer('middle', tripWoods()).top(180),
    layer('road', tripRoad()).top(350),
    box('walkers', 0, 0).at(70, 440),
    img('title', word('冒险旅程', 76)).at(14, 14),
    infoButton('ruleBtn').at(655, 17),
    btn('scorePlate', 220, 48,
      img('btn', 'plate', 204, 42).at(16, 3),
      img('coin', coin),
      txt('', '积分', 'num').at(56, 9),
      txt('label', '', 'gold', 96).at(110, 7),
    ).at(26, 136),
    btn('awardBtn', 96, 104,
      img('btn', medal('scroll-unfurled', 'paper', 'sky', 76)).as('awards').cx(),
      txt('label', '奖励总览', 'hud', 96).top(72),
    ).at(22, 192),
    box('big', 170, 170,
      img('halo', halo),
      box('effectPos', 0, 0).at(85, 85),
      img('icon', 'toumingtuceng', 124, 122).at(23, 22),
      txt('countLabel', '', 'gold', 120).font({ size: 28 }).cx().top(134),
      box('claimed', 150, 150, img('mask', shade), img('gou', 'icon_gou', 84, 76).mid()).at(10, 10).through(),
    ).at(522, 250),
    box('bubble', 250, 118,
      img('ground', bubble(250, 118)).as('bubble'),
      txt('nameLabel', '', 'name', 226).font({ size: 23 }).at(12, 14),
      txt('needLabel', '', 'bad', 226).at(12, 48),
    ).at(430, 132),
    img('bg', listGround('teal'), 720, 730).top(470),
    img('beam', beam).top(464),
    img('', 'plate_plain', 704, 172).at(8, 484),
    strip('trackList', 688, 160).cells({ gap: [20, 0] }).at(16, 490),
    list('taskList', 688, 486).cells({ cols: 2, gap: [12, 10] }).at(16, 670),
    box('arrows', 720, 0,
      img('up', arrow('M7 19 L18 8 L29 19')).cx().top(-466),
      img('down', arrow('M7 7 L18 18 L29 7')).cx(),
    ).top(1132),
    box('complete', 720, 340,
      img('feast', feast).cx().top(-24),
      txt('label', '旅程圆满完成！', 'heading', 640).cx().top(280),
    ).top(730).hide(),
    foot(
      img('', 'foot', 720, 274).top(0),
      pictureButton('closeBtn', 'back', 84, 80).at(20, 26),
      txt('nextTitle', '下一站奖励', 'num').at(140, 24),
      progress('nextBar', 'nextLabel', 450).at(140, 60),
      img('', 'plate', 96, 88).at(604, 20),
      img('nextIcon', 'toumingtuceng', 84, 82).at(610, 23),
      box('allClaimed', 720, 120,
        txt('', '奖励已全部领取', 'num').at(140, 24),
        img('', 'icon_gou', 72, 64).at(616, 32),
      ).top(0).through().hide()))),
  { rows: { taskItem, trackItem, bar } })
