import { dialog, INK, img, linear, list, picture, rect, tabs, view } from '#view'

/** The tabs stand on it. */
const rail = picture(600, 20, () => rect(0, 0, 600, 20, 8, INK) + rect(2, 2, 596, 16, 6, linear('#f6c98d #c17b3c@0.4 #8a4c1e')))

/** Its tabs draw from y 190 to 870 of a view of the same size. */
export default view('starPatternPropBasePanel',
  dialog('星纹属性', 660, 870, {},
    img('', rail).as('rail').at(30, 109),
    list('tabList', 580, 72, tabs(['属性总览', '额外加成'])).at(40, 60)))
