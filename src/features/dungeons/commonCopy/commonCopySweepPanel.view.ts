import { box, button, dialog, img, strip, txt, view } from '#view'

export default view('commonCopySweepPanel',
  box('', 720, 1280,
    dialog('扫荡', 640, 400, { bg: 'bg1' },
      txt('titleLabel2', '', 'name', 587).font({ size: 23 }).at(28, 74),
      img('', 'hollow', 560, 138).at(40, 122),
      strip('itemList', 524, 116).cells({ gap: [14, 0], zoom: 0.7 }).at(58, 140),
      button('btn1', 'blue', '取消', 220).at(76, 284),
      button('btn2', 'green', '扫荡', 220).at(344, 284),
    ).top(364),
  ).through())
