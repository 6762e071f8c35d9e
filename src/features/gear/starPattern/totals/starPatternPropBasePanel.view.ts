import { dialog, list, tabRail, view } from '#view'

/** Its tabs draw from y 190 to 870 of a view of the same size. */
export default view('starPatternPropBasePanel',
  dialog('星纹属性', 660, 870, {},
    tabRail(600).at(30, 109),
    list('tabList', 580, 72).at(40, 60)))
