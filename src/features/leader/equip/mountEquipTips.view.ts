/*
 * Lays out the tip of a wardrobe piece as four layers in one content box. The height of 723 and
 * the top of 260 are only the starting point: the panel moves layer4 and resizes content and bg.
 */
import { box, button, img, tipHeader, tipHeading, tipLines, txt, view } from '#view'

export default view('mountEquipTips',
  box('', 720, 1280,
    box('content', 570, 723,
      img('bg', 'frame', 570, 723),
      tipHeader().top(44),
      box('layer2', 570, 70,
        box('', 570, 42, tipHeading('基础属性')).top(-22),
        tipLines('property').top(34)).top(230),
      box('layer3', 570, 150,
        tipHeading(''),
        tipLines('property').size(300, 35).top(52)).top(323),
      box('layer4', 570, 72,
        button('btn2', 'blue', '替换', 200).left(66),
        button('btn1', 'green', '强化', 220).left(284),
        button('btn3', 'blue', '卸下', 200).hide(),
        txt('hintLabel', '在主角界面穿戴，多余的可作为强化材料', 'small', 490).font({ size: 22 }).at(40, 20).hide()).top(520),
    ).at(75, 260)).through())
