import { box, dialog, img, list, plaqueStage, titleNeeds, txt, view } from '#view'

const item = box('', 237, 45,
  img('gongji', 'gongji', 36, 36).at(14, 4),
  txt('label1', '', 'name', 70, 'left').font({ size: 23, color: '#8a5a30' }).at(56, 7),
  txt('label2', '', 'good', 106, 'left').font({ size: 23 }).at(128, 7))

const caption = (words: string) => txt('caption', words, 'gold', 200).cx().top(40)

export default view('titleUpPanel',
  dialog('头衔晋升', 660, 690, { bg: 'Image22' },
    plaqueStage(592, 210, ['#cfe0ff', '#4a5ed8', '#1a1c58'], () => '').at(34, 64),
    img('', 'hollow', 580, 155).at(40, 284),
    box('layer1', 286, 370,
      caption('当前头衔'),
      img('img1', 'toumingtuceng', 264, 79).cx().top(84),
      txt('noImgLbl', '暂无头衔', 'heading', 200).cx().top(102).hide(),
      list('list1', 237, 135).at(24, 230),
    ).at(46, 64),
    box('layer2', 286, 370,
      caption('下一头衔'),
      img('img2', 'toumingtuceng', 264, 79).cx().top(84),
      list('list2', 237, 135).at(24, 230),
    ).at(328, 64),
    img('jiantou', 'arrow', 36, 48).at(312, 164).flip(),
    titleNeeds().at(40, 456)),
  { rows: { item } })
