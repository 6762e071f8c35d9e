import {
  box, button, circle, clubTab, HUES, holder, img, list, path, picture, pictureButton, repeat, rich, series, surface, txt, view,
} from '#view'

const dots = picture(68, 60, () => surface.slab(2, 2, 64, 54, 18, HUES.blue) + repeat(3, i => circle(19 + i * 15, 27, 5, '#fff')))

const listItem = box('', 640, 122,
  img('', 'card_white', 640, 122),
  img('ownBg', 'card_gold', 640, 122).hide(),
  holder('head', 100).at(12, 9),
  txt('label1', '', 'name', 260, 'left').at(126, 18),
  img('', 'icon_nbicon_zhanli', 32, 32).at(124, 65),
  txt('label2', '', 'name', 200, 'left').font({ size: 23, color: '#e0761a' }).at(160, 66),
  rich('label3', '', 160, 'name', 34).font({ size: 24, align: 'center' }).at(388, 19),
  txt('label4', '', 'body', 160).font({ size: 20 }).at(388, 68),
  pictureButton('diandiandian', dots).right(16).top(30))

export default view('clubMemberPanel',
  clubTab(1100,
    list('list', 640, 940).cells({ gap: [10, 10] }).at(40, 210)
      .pin({ top: 210, bottom: 130 }).allow('covered', 'an open menu takes all taps'),
    img('menuMask', 'toumingzhezhao', 720, 1280).pin({ top: 0, bottom: 0 }).hide(),
    box('group', 250, 300,
      img('bg', surface.plate(18, 1), 250, 300),
      img('pointer', picture(20, 28, () => path('M0 0 L20 14 L0 28Z', '#1c1030'))).left(246),
      series(1, 4, i => button(`btn${i}`, i === 4 ? 'yellow' : 'blue', '转让会长', 218, 'small').at(16, 16 + (i - 1) * 62)),
    ).at(332, 300).hide().allow('overlap', 'the menu lies over the rows')),
  { rows: { listItem } })
