import { box, dialog, img, list, lookDisplay, lookStage, section, showWindow, txt, view } from '#view'

const propItem = box('', 256, 39,
  img('', 'chip', 256, 36),
  txt('proNameLbl', '', 'name', 130, 'left').font({ size: 21, color: '#8a5a30' }).at(16, 4),
  txt('proValueLbl', '', 'name', 100, 'right').font({ size: 22 }).right(14).top(3))

export default view('roleShapeLookPanel',
  box('', 720, 1280,
    dialog('时装预览', 660, 960, { title: 'titleLbl' },
      img('window', showWindow(592, 650, 'plaque', ['#ffd9f0', '#a862d8', '#3a1c78'], 296, () => '')).at(34, 64),
      box('shizhuangdi', 720, 620, lookStage('violet')).at(-30, 82).through(),
      lookDisplay(330, 597).zoom(0.82),
      img('', 'plate', 340, 52).cx().top(88),
      txt('nameLbl', '', 'heading', 320).cx().top(93),
      section('heading', '全队属性').cx().top(726),
      list('propList', 527, 120).cells({ cols: 2, gap: [15, 0] }).at(66, 776),
      img('topArrow', 'small_arrow', 28, 20).cx().top(900),
    ).top(120),
  ).through(),
  { rows: { propItem } })
