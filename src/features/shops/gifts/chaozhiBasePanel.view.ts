import { box, btn, holder, img, rich, view } from '#view'

const tabBtn = btn('', 84, 164,
  img('bg1', 'btn_wood', 78, 164),
  img('bg2', 'btn_yellow', 84, 164),
  rich('label', '', 36, 'heading', 30).font({ size: 28, align: 'center' }).at(24, 17))

export default view('chaozhiBasePanel',
  box('', 720, 1280,
    img('chaozhiBasePanel-di', 'glow', 720, 1100).top(40).set({ alpha: 0.35 }),
    holder('btnLayer', 84, 340).at(620, 400).through(),
  ).through(),
  { rows: { tabBtn } })
