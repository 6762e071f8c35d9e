import { box, closeButton, img, strip, txt, view } from '#view'

const tab = box('', 164, 60,
  img('bg', 'btn_blue_s', 164, 54),
  txt('label', '', 'small', 140).font({ size: 18, color: '#ffffff' }).cx().top(14))

export default view('placeholderPanel',
  box('', 720, 1280,
    box('frame', 560, 260,
      img('bg', 'frame', 560, 260),
      txt('nameLabel', '', 'name', 520).font({ size: 24 }).mid(),
      closeButton().right(-14).top(-20),
    ).mid(),
    strip('tabs', 680, 60).cells({ gap: [0, 0] }).at(20, 1150).follow('bottom'),
  ).through(),
  { rows: { tab } })
