import { box, button, careerBar, foot, holder, img, list, page, titleInfo, txt, view } from '#view'

export default view('heroLinkPanel',
  page('英雄契约', { paper: false, scene: 'resources/ui/outPic/hallViolet.jpg' },
    img('', 'resources/ui/outPic/DTSKDtips01dacaodi.png', 540, 450).at(90, 154).follow('middle'),
    box('rolePos', 360, 420).at(180, 142).follow('middle'),
    titleInfo('ruleBtn', '英雄契约'),
    box('bottom', 698, 120,
      img('', 'plate', 460, 132).at(119, -8),
      holder('cell1', 117).left(150),
      img('', 'mark_bond', 84, 84).at(307, 15),
      img('lock', 'YXJNzhezhaoWJS', 40, 47).at(329, 66),
      holder('cell2', 117).left(431),
      img('question', 'question', 72, 72).at(453, 22),
    ).at(11, 572).follow('middle'),
    img('paper', 'frame_plain', 720, 464).top(704).follow('middle'),
    careerBar('optionPos').at(34, 726).follow('middle'),
    list('listView', 668, 336).cells({ cols: 4 }).at(36, 804).follow('middle'),
    txt('noneLabel', '还没有该职业的英雄', 'name', 400).font({ color: '#a0703f' }).cx().top(940).follow('middle').hide(),
    foot(
      txt('hintLabel', '选择一位英雄，共享其等级与星级', 'hud', 480).font({ size: 24 }).at(140, 48),
      button('linkBtn', 'green', '缔结契约', 280).cx(),
      button('releaseBtn', 'blue', '解除契约', 280).cx().hide(),
    ).through()))
