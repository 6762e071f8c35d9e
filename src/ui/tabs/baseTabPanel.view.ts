import { box, btn, img, list, moreTabsArrows, pictureButton, view } from '#view'

/** The picture brings its own caption; the one in front stands on gold. */
const tabBtn = btn('', 147, 116,
  img('selectedPic', 'tab_gold', 139, 122).at(4, -4),
  img('pic', 'toumingtuceng', 116, 116).cx().top(-2))

export default view('baseTabPanel',
  box('', 720, 1280,
    box('tabBar', 720, 130,
      img('xialan', 'foot', 720, 290),
      pictureButton('closeBtn', 'back', 84, 80).at(20, 42),
      list('tabBtn', 4 * 147, 116).at(118, 12),
      ...moreTabsArrows(),
    ).top(1150).pin({ bottom: 0 }),
  ).through(),
  { rows: { tabBtn } })
