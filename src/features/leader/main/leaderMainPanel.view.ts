import { box, btn, hall, holder, img, series, txt, view } from '#view'

const tabBtnItem = btn('', 216, 72,
  img('bg1', 'btn_wood', 216, 72),
  img('bg2', 'btn_yellow', 216, 72).hide(),
  txt('label', '', 'heading', 200).font({ size: 31 }).at(8, 11))

export default view('leaderMainPanel',
  box('', 720, 1280,
    img('panelBg', 'resources/ui/leaderMainPanel/leaderMainPanel-throneHall.jpg', 720, 1600).top(-160).pin({ centerY: 0 }),
    box('ding', 720, 104,
      img('', 'head', 720, 118).top(-14),
      series(0, 2, i => holder(`tab${i}`, 216, 72).at(22 + i * 230, 8)))),
  { rows: { tabBtnItem }, loose: { 'throneHall.jpg': hall('violet') } })
