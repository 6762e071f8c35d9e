import { box, btn, img, list, moreTabsArrows, pictureButton, rowsOf, view } from '#view'

/** The picture brings its own caption; the one in front stands on gold. */
const tabBtn = btn('', 147, 116,
  img('selectedPic', 'tab_gold', 139, 122).at(4, -4),
  img('pic', 'toumingtuceng', 116, 116).cx().top(-2))

const ids = [1005, 1004, 1100, 1002]
export default view('baseTabPanel',
  box('', 720, 1280,
    box('tabBar', 720, 130,
      img('xialan', 'foot', 720, 290),
      pictureButton('closeBtn', 'back', 84, 80).at(20, 42),
      list('tabBtn', 4 * 147, 116,
        rowsOf('baseTabPanel', 'tabBtn',
          ids.map((id, i) => ({ pic: { s: `resources/ui/atlas/tabIcon/tabIcon/${id}.png` }, selectedPic: { visible: i === 0 } })),
          { cols: 9, gap: [0, 0] })).at(118, 12),
      ...moreTabsArrows(),
    ).top(1150).pin({ bottom: 0 }),
  ).through(),
  { rows: { tabBtn } })
