import {
  box, btn, button, clubBadge, clubTab, flagTrumpet, foot, img, infoButton, list, medal, picture, pictureButton, progress,
  radiance, rich, section, txt, view,
} from '#view'

const trumpet = picture(160, 160, () => flagTrumpet(160))
/** This picture grows on a tall screen. */
const stage = picture(640, 340, () => radiance(640, 340, 320, 150, ['#9fd8ff', '#3c5fcf', '#1d2358']),
  { round: 18, slice: [20, 20, 20, 20] })

const fact = <const Name extends string, Kids extends Parameters<typeof foot>>(name: Name, ...kids: Kids) =>
  box(name, 640, 50,
    img('', 'chip', 640, 48),
    txt('name', '', 'body', 160, 'left').font({ size: 23, color: '#8a5a30', bold: true }).at(24, 9),
    txt('label', '', 'name', 360, 'left').at(190, 7),
    ...kids)

const gold = box('gold', 640, 144,
  img('', 'card_gold', 640, 144),
  img('', medal('flying-flag', 'gold', 'sky', 96)).as('experience').at(16, 22),
  txt('title', '公会经验', 'name').at(126, 16),
  progress('fill', 'label1', 300, 'fill_green').at(124, 56),
  txt('hint', '每日签到可得经验与公会贡献', 'small', 310, 'left').at(126, 96),
  btn('btn', 180, 72,
    img('btn', 'btn_green', 180, 72),
    img('xiaoanniu2', 'btn_grey', 180, 72).hide(),
    txt('label', '', 'heading', 168).font({ size: 27 }).cx().top(14),
  ).at(442, 24),
  txt('label3', '', 'good', 180).font({ size: 20 }).at(442, 100).hide())

export default view('clubInfoPanel',
  clubTab(1100,
    img('stage', stage).at(40, 210).pin({ top: 210, bottom: 730 }),
    infoButton('wenhao').at(614, 222),
    box('', 640, 240,
      img('', trumpet).as('trumpet').at(44, 46),
      img('', trumpet).as('trumpet').flip().right(44).top(46),
      clubBadge('clubImg1', 'clubImg2', 220).cx(),
    ).at(40, 230).follow('middle'),
    box('', 640, 666,
      img('', 'float_plate', 460, 52).cx(),
      img('', 'icon_nbicon_zhanli', 46, 46).at(222, 2),
      txt('label4', '', 'gold', 240, 'left').font({ size: 32 }).at(274, 4),
      fact('info1', pictureButton('xiugai', medal('quill-ink', 'paper', 'sky', 54)).right(6).top(-3).hide()).top(84),
      fact('info2').top(140),
      fact('info3').top(196),
      gold.top(258),
      section('noticeTitle', '公会公告').cx().top(416),
      img('', 'hollow', 640, 208).top(458),
      list('noticeList', 600, 180).at(20, 472),
    ).at(40, 480).follow('bottom'),
    foot(
      button('tuichu', 'blue', '退出公会', 170).left(124),
      btn('guanli', 140, 72,
        img('btn', 'btn_blue', 140, 72),
        txt('settingLbl', '设置', 'heading', 128).font({ size: 27, out: '#1b58ad' }).cx().top(14),
      ).left(309).hide(),
      btn('btn', 236, 72,
        img('btn', 'btn_green', 236, 72),
        txt('label', '', 'heading', 120).font({ size: 27, out: '#25701a' }).cx().top(14),
        txt('time', '', 'num', 110).font({ size: 21 }).at(114, 19).hide(),
      ).left(464).hide(),
    ).through()),
  { rows: { noticeItem: box('', 600, 34, rich('label2', '', 600, 'body', 36).font({ size: 24 })) } })
