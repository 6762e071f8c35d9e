import { daybreak } from '#content/paint/journeys'
import { box, img, list, plainObject, txt, view, word } from '#view'

const title = <const Name extends string>(name: Name, text: string, y: number) =>
  txt(name, text, 'small', 104, 'left').font({ size: 20, bold: true }).at(10, y)
const value = <const Name extends string>(name: Name, y: number) =>
  txt(name, '', 'name', 130, 'left').font({ size: 20, color: '#7b4921' }).at(118, y)

const inletItem = box('', 288, 398,
  img('bg', 'card_gold', 276, 386).at(6, 6),
  img('roleImg', 'toumingtuceng', 256, 250).at(16, 16),
  img('', 'ribbon_red', 420, 92).zoom(0.66).at(5, 232),
  txt('titleLabel', '', 'heading', 190).font({ size: 28, out: '#7c1a10' }).cx().top(238),
  img('', 'hollow', 256, 80).at(16, 296),
  box('propressLayer', 252, 80,
    title('timeTitle', '赛季剩余', 10),
    value('timeLabel', 10),
    title('rankTitle', '我的排名', 43),
    value('rankLabel', 43),
  ).at(18, 296).hide(),
  box('lockLayer', 256, 360,
    img('', 'YXJNzhezhaoWJS', 64, 74).cx().top(72),
    txt('lockDescLabel', '', 'bad', 232, 'left').font({ size: 20, wrap: true, lead: 28, valign: 'top' }).size(232, 60)
      .at(12, 291),
  ).at(16, 16).hide())

export default view('copyMainPanel',
  box('', 720, 1280,
    img('bg', 'resources/ui/copyMainPanel/copyMainPanel-daybreak.jpg', 720, 1600).pin({ top: 0 }),
    img('', plainObject('treasure-map', 'paper', 120)).as('map').at(84, 44),
    img('', plainObject('compass', 'gold', 116)).as('compass').at(520, 46),
    img('', word('冒险之旅', 72)).as('title').cx().top(46),
    img('', 'frame', 656, 1040).at(32, 186).pin({ top: 186, bottom: 54 }),
    list('itemListView', 576, 928).cells({ cols: 2 }).at(72, 222).pin({ top: 222, bottom: 130 })),
  { rows: { inletItem }, loose: { 'daybreak.jpg': daybreak() } })
