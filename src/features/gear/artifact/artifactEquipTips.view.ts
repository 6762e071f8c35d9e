import { box, button, growingTip, tipHeader, tipHeading, tipLines, view } from '#view'

/** The tip of artifacts, gems and soul stones. */
export default view('artifactEquipTips',
  growingTip(570, 'bg',
    tipHeader(),
    box('layer2', 570, 42,
      tipHeading('基础属性'),
      button('previewBtn', 'blue', '满星预览', 140, 'small').right(36).top(-6).hide()),
    tipLines('property'),
    box('layer4', 570, 42,
      tipHeading('')).hide(),
    tipLines('desc').font({ size: 22, bold: false }).hide(),
    box('layer5', 570, 72,
      button('btn1', 'green', '升级', 156),
      button('btn2', 'blue', '替换', 156).left(170),
      button('btn3', 'blue', '卸下', 156).left(340),
      button('btn4', 'wood', '重置', 156, 'small').hide())))
