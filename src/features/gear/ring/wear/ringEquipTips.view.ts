/*
 * Stacks the parts of a ring's tip: header, random properties, fixed properties and four buttons
 * without captions.
 */
import { box, button, growingTip, holder, propertyStone, tipHeader, tipHeading, tipLines, txt, view } from '#view'

/**
 * The name ends at 270 and the description starts at 272, so widening either one makes them
 * collide.
 */
const propItem2 = box('', 456, 40,
  propertyStone(28).at(0, 6),
  txt('nameLabel', '', 'name', 236, 'left').font({ size: 22 }).at(34, 5),
  txt('descLabel', '', 'good', 184, 'right').right(0).top(5))

export default view('ringEquipTips',
  growingTip(570, 'bg',
    tipHeader(),
    box('randomTitle', 570, 42, tipHeading('随机属性')),
    holder('randomLayer', 456, 80).left(58),
    box('fixedTitle', 570, 42, tipHeading('')),
    tipLines('fixedLabel'),
    box('btnLayer', 570, 156,
      button('btn1', 'green', '', 220),
      button('btn2', 'green', '', 220),
      button('btn3', 'blue', '', 220),
      button('btn4', 'blue', '', 220))),
  { rows: { propItem2 } })
