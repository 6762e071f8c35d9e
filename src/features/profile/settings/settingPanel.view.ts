/*
 * Lays out the settings dialog: four rows with switches, four boxes for the delay, and an empty
 * layer for the link buttons. The rows share one builder, and their labels are filled by the
 * panel. The link button is a separate row template, of which the panel creates as many as it
 * needs.
 */
import {
  box, btn, button, checkBox, circle, dialog, INK, img, linear, type Material, medal, picture, rect, section, series, txt, view,
} from '#view'

/**
 * The round knob sits at x 61 for on and at 23 for off, mirrored within the width of 84.
 */
const knob = (isOn: boolean) =>
  picture(84, 46, () =>
    rect(1, 1, 82, 44, 22, INK) + rect(4, 4, 76, 38, 19, linear(isOn ? '#3f9a22 #8fdc3c' : '#8a7a6a #c4b6a4')) +
      circle(isOn ? 61 : 23, 23, 19, INK) + circle(isOn ? 61 : 23, 22.5, 16.5, linear('#ffffff #f6dfb4')))

/**
 * Both images of the switch lie on top of each other, and the panel shows one. Rows are 84 apart:
 * index 3 starts at 66 + 252 = 318 and ends at 394, just above the section title.
 */
const setting = <const Name extends string>(name: Name, glyph: string, disc: Material, index: number) =>
  box(name, 560, 76,
    img('', 'card_white', 560, 76),
    img('', medal(glyph, 'bone', disc, 56)).as(name).at(14, 9),
    txt('label', '', 'name', 300, 'left').at(86, 20),
    btn('toggle', 124, 76,
      img('close', knob(false)).mid(),
      img('open', knob(true)).mid(),
    ).right(0),
  ).at(40, 66 + index * 84)

/**
 * The caption is replaced for each link by setString.
 */
const btnItem = button('', 'blue', '用户协议', 264)

/**
 * The names row1 to row4 and check0 to check3 must match the lists in the panel, which builds its
 * keys from them. The link layer is 551 wide, room for two buttons of 264 and a gap of 23. The
 * background that the panel resizes comes from dialog.
 */
export default view('settingPanel',
  dialog('设置', 640, 690, {},
    setting('row1', 'musical-notes', 'violet', 0),
    setting('row2', 'speaker', 'sky', 1),
    setting('row3', 'vibrating-smartphone', 'teal', 2),
    setting('row4', 'fire-ray', 'ruby', 3),
    section('ecoTitle', '省电模式', 190).cx().top(410),
    txt('ecoHint', '一段时间没有操作后，自动进入省电挂机', 'small', 540).cx().top(448),
    img('', 'hollow', 560, 72).at(40, 482),
    series(0, 3, i =>
      btn(`check${i}`, 134, 72,
        checkBox('bg', 'check_box', 40, 42).at(4, 15),
        img('select', 'icon_gou', 42, 38).at(6, 12),
        txt('label', '', 'name', 86, 'left').font({ size: 22 }).at(48, 21),
      ).at(52 + i * 135, 482)),
    box('linkLayer', 551, 80).at(44, 574)),
  { rows: { btnItem } })
