import { box, btn, img, moreTabsArrows, pictureButton, strip, view } from '#view'

const tabBtn = btn('', 145, 114,
  img('select', 'tab_gold', 137, 120).at(4, -4).hide(),
  img('btn', 'toumingtuceng', 114, 114).cx().top(-2))

export default view('shopBasePanel',
  box('', 720, 1280,
    box('topLayer', 720, 130,
      img('bg', 'foot', 720, 290),
      pictureButton('closeBtn', 'back', 84, 80).at(20, 42),
      strip('tabList', 600, 114).cells({ gap: [0, 0] }).at(116, 14),
      ...moreTabsArrows(),
    ).top(1150).pin({ bottom: 0 }),
  ).through(),
  { rows: { tabBtn } })
