import {
  box, button, campsite, elfPortrait, elfStand, glade, holder, img, list, NIGHT_GLADE, pictureButton, series, symbol, tabPage,
  txt, view,
} from '#view'

const itemView = box('', 679, 120,
  img('', 'card_white', 679, 120),
  elfPortrait(110).at(18, 4),
  txt('nickLabel', '', 'name', 120, 'left').font({ size: 27 }).at(138, 18),
  txt('levelLabel', '', 'name', 76, 'left').font({ size: 21 }).at(138, 66),
  txt('stageLabel', '', 'gold', 68, 'left').font({ size: 21 }).at(210, 66),
  holder('skillPos', 117).at(284, 0),
  button('shangzhenBtn', 'green', '上阵', 96, 'small').at(404, 32),
  img('upShangzhenBtn', symbol.tag('已上阵', 'green')).cx(112).cy(),
  img('icon', 'toumingtuceng', 38, 38).at(514, 10),
  txt('counLabel', '', 'name', 116, 'left').font({ size: 21 }).at(554, 15),
  button('btn', 'yellow', '前往升级', 154, 'small').at(510, 52))

const STAND_TOPS = [216, 160, 130, 160, 216]

export default view('elfMainPanel',
  tabPage('精灵', { paper: false, scene: NIGHT_GLADE },
    box('topLayer', 720, 450,
      img('glade', 'resources/ui/elfMainPanel/elfMainPanel-glade.jpg', 720, 470),
      series(1, 5, i => elfStand(`item${i}`, i).at(140 * i - 135, STAND_TOPS[i - 1])),
      button('bianduiBtn', 'yellow', '调整编队', 220).cx().top(346),
      button('getBtn', 'blue', '获取', 120).hide(),
    ).top(104),
    box('bottomLayer', 720, 650,
      img('bg', 'frame_plain', 736, 650).left(-8).pin({ top: 0, bottom: 0 }),
      // Visible below a short list.
      box('home', 690, 608, campsite('home', 690, 608)).at(15, 18).pin({ top: 18, bottom: 24 }),
      list('listView', 679, 596).cells({ gap: [5, 5] }).at(20, 26).pin({ top: 26, bottom: 28 }),
      box('noneLayer', 500, 40,
        txt('noneLabel', '集齐精灵碎片，即可激活精灵', 'name', 500).font({ size: 24, color: '#a0703f' }),
      ).cx().top(54).hide(),
    ).top(540).pin({ top: 540, bottom: 90 }),
    box('bottomlayer11', 720, 114,
      img('', 'foot', 720, 274),
      pictureButton('closeBtn', 'back', 84, 80).at(20, 26),
      txt('', '精灵的属性对全队生效，上阵后还会释放技能', 'hud', 560).font({ size: 22 }).at(120, 50),
    ).top(1166)),
  { rows: { itemView }, loose: { 'glade.jpg': glade('day', 720, 470, 170, 30) } })
