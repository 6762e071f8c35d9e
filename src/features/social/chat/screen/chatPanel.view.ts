import { FaceDataList } from '#config/chat/faceDataList'
import { clubHall } from '#content/paint/clubYard'
import {
  box, btn, button, clubBadge, fullHeight, holder, img, input, linear, list, medal, type Picture, path, picture, pictureButton,
  rect, rich, stroke, txt, view, vignette,
} from '#view'

type Colours = readonly [fill: string, edge: string]
const [OTHER, OWN]: Colours[] = [['#ffffff', '#d2a467'], ['#d9f7ae', '#6fae44']]

/** The lowest pixels of a bubble are its edge and shadow. */
const bubble = ([fill, edge]: Colours) =>
  picture(44, 52, () =>
    rect(1, 8, 42, 43, 13, '#6b3d1e', { opacity: 0.14 }) + rect(0, 4, 44, 44, 13, edge) +
    rect(1, 1, 42, 43, 12, fill, stroke(edge, 2)), { slice: [16, 16, 22, 16] })
const tail = ([fill, edge]: Colours) =>
  picture(16, 22, () => path('M16 2 L2 6 L16 20Z', fill) + path('M13 2.6 L2 6 L13 17', 'none', stroke(edge, 2)))
const rule = (colours: string) => picture(40, 4, () => rect(0, 1, 40, 2, 0, linear(colours, 0)))
const smile = new FaceDataList().datas[0][0]

function chatItem(side: 'self' | 'other') {
  const isOwn = side === 'self'
  const [colours, headX, textX] = isOwn ? [OWN, 426, 31] : [OTHER, 4, 149]
  const pointer = img('tail', tail(colours)).as(`${side}Tail`).at(isOwn ? 398 : 136, 74)
  return box('', 550, 150,
    holder('headPos', 120).at(headX, 14),
    box('clubIcon', 112, 121, clubBadge('emblem', 'flag', 112)).at(headX + 4, 12).hide(),
    img('chatBg', bubble(colours), 370, 60).as(`${side}Bubble`).at(textX, 60),
    isOwn ? pointer.flip() : pointer,
    txt('nameLabel', '', 'name', 370, isOwn ? 'right' : 'left').font({ size: 22, color: '#9a5a22' }).at(textX, 24),
    rich('chatLabel', '', 370).font({ size: 24 }).at(textX + 10, 70))
}

const timeItem = box('', 607, 25,
  img('img1', rule('#c99a5b/0 #c99a5b'), 210, 4).top(11),
  img('img2', rule('#c99a5b #c99a5b/0'), 210, 4).at(312, 11),
  txt('label', '', 'small', 522).font({ size: 20 }))

const hint = <const Name extends string>(name: Name, subject: Picture, words: string) =>
  box(name, 500, 280,
    img('', subject).as(name).cx().bottom(70),
    txt('label', words, 'name', 500).top(222),
  ).at(110, 470).follow('middle')

export default view('chatPanel',
  fullHeight(box('', 720, 1280,
    list('itemList', 678, 756).at(21, 242).pin({ top: 242, bottom: 282 }),
    hint('noMessagePart', medal('chat-bubble', 'paper', 'night', 200), '还没有人发言，来打个招呼吧'),
    box('notInClubPart', 500, 280,
      img('', vignette(660, 480, 'spring', 4)).as('land').cx().bottom(70),
      img('', clubHall()).as('hall').cx().bottom(126),
      txt('label', '加入公会后，就能和公会成员聊天', 'name', 500).top(222),
    ).at(110, 630).follow('middle').hide(),
    box('newMessagePart', 260, 54,
      btn('HYLTJMDITU01', 260, 54, img('btn', 'btn_blue_s', 260, 54)),
      txt('label2', '', 'num', 200).at(30, 10),
    ).at(230, 936).follow('bottom').hide().allow('overlap', 'it floats over the lines'),
    box('inputLayer', 660, 84,
      img('', 'hollow', 402, 68).at(82, 8),
      input('inputLabel', '点击输入文字', 370, 56).font({ size: 24 }).at(98, 14),
      pictureButton('xiaobiaoqinganniu', `resources/ui/atlas/face/face/${smile}.png`, 76, 76).top(0),
      button('sendBtn', 'green', '发送', 164).at(494, 6),
    ).at(30, 1010).follow('bottom'),
    holder('facePot', 640, 420).at(40, 590).follow('bottom').hide(),
  ).through()),
  { rows: { selfChatItem: chatItem('self'), otherChatItem: chatItem('other'), timeItem } })
