import {
  box, circle, holder, img, infoButton, lookStage, lookTitle, medalButton, picture, placeHolder, property, section, series,
  suitArrows, suitCentre, suitPaper, txt, view, WARDROBE_SHEET,
} from '#view'

const equipItemView = box('', 132, 132,
  img('bg', `${WARDROBE_SHEET}/t0`, 142, 142).at(-5, -9),
  img('icon', 'toumingtuceng', 100, 100).at(16, 10),
  img('xingBg', 'plate', 124, 28).at(4, 104).hide(),
  series(0, 4, i => img(`star${i}`, 'xingxingkong1', 24, 24).at(10 + i * 22, 106).hide()),
  txt('levelLabel', 'Lv.0', 'num', 90, 'left').font({ out: '#754800' }).at(4, -6).hide())

const suitSkillItem = box('', 106, 106,
  img('bg', 'JNDKCG01', 106, 106),
  img('icon', 'toumingtuceng', 82, 82).at(12, 12),
  img('shade', picture(106, 106, () => circle(53, 53, 50, '#000', { opacity: 0.3 }))).hide(),
  img('lock', 'YXJNzhezhaoWJS', 54, 61).at(27, 22).hide(),
  img('current', 'resources/ui/outPic/sanjiaobiankuang.png', 106, 106).hide(),
  txt('label', '', 'heading', 100, 'left').font({ size: 26 }).size(100, 50).at(64, 80))

const PLACES = [[62, 0], [436, 0], [0, 150], [498, 150], [40, 300], [458, 300]]
const ICONS = ['shengming', 'gongji', 'fangyu'] as const

export default view('leaderEquipTabView',
  box('', 720, 1280,
    img('scene', 'resources/ui/leaderMainPanel/leaderMainPanel-throneHall.jpg', 720, 1600).top(-160).pin({ centerY: 0 }),
    box('center', 720, 620,
      box('roleLayer', 720, 620,
        lookStage('sky'),
        holder('figurePos', 400, 420).at(160, 106)).top(24),
      box('equipLayer', 630, 580,
        suitCentre(315, 150),
        series(0, 5, i => placeHolder(`cell${i}`, PLACES[i])),
      ).at(45, 26).hide(),
    ).top(200).follow('middle').through(),
    box('upLayer', 720, 110,
      lookTitle('stageLabel').cx().top(14),
      infoButton('tipBtn').at(24, 20),
      medalButton('equipBtn', '装备', ['chest-armor', 'gold', 'ruby']).at(630, 6),
      medalButton('roleBtn', '主角', ['crown', 'gold', 'night']).at(630, 6).hide(),
    ).top(106).through(),
    box('downLayer', 720, 360,
      box('roleLayer', 720, 360,
        medalButton('titleBtn', '头衔', ['laurels-trophy', 'gold', 'violet'], 96).at(14, -138),
        medalButton('touxianBtn', '称号', ['ribbon-medal', 'gold', 'teal'], 96).at(14, -14),
        medalButton('yiguiBtn', '衣柜', ['cape', 'ruby', 'sky'], 96).at(610, -14),
        img('', 'frame', 704, 252).at(8, 108),
        section('heading', '全队属性加成', 160).cx().top(136),
        series(0, 5, i =>
          property(`propName${i}`, `propValue${i}`, 312, ICONS[i % 3]).at(i < 3 ? 42 : 366, 180 + (i % 3) * 49)),
      ).through(),
      suitPaper('equipLayer').top(30).hide(),
    ).top(786).follow('bottom').through()),
  { rows: { equipItemView, suitSkillItem }, pictures: suitArrows })
