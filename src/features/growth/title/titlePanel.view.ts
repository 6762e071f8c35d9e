import { box, dialog, img, laurelWreath, list, medalButton, object, plaqueStage, section, titleNeeds, txt, view } from '#view'

const item = box('', 450, 47,
  img('', 'chip', 450, 43),
  img('gongji', 'gongji', 36, 36).at(70, 3),
  txt('label1', '', 'name', 130, 'left').font({ size: 23, color: '#8a5a30' }).at(114, 6),
  txt('label2', '', 'good', 150, 'left').font({ size: 24 }).at(286, 5))

const wreath = () => laurelWreath(296, 304, 124) + object('crown', 'gold', 248, 24, 96)

export default view('titlePanel',
  dialog('头衔', 660, 880, { bg: 'Image18' },
    box('layer1', 592, 580,
      plaqueStage(592, 360, ['#ffc0a8', '#c4312c', '#4a0c20'], wreath),
      img('img', 'toumingtuceng', 360, 108).cx().top(136),
      txt('noImgLbl', '暂无头衔', 'heading', 300).font({ size: 30 }).cx().top(170).hide(),
      section('heading', '全队属性').cx().top(372),
      list('list', 500, 170).at(71, 416),
    ).at(34, 64),
    medalButton('tipBtn', '一览', ['ladder', 'gold', 'night']).at(524, 300),
    titleNeeds().at(40, 646)),
  { rows: { item } })
