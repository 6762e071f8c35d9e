/*
 * Lays out the tab with the applications: a count, the list, a picture for the empty case and two
 * buttons for all applicants. ClubApplyPanel and its rows reach the nodes by the names given here,
 * so a renamed node must be renamed there too.
 */
import { box, button, clubTab, emptyLayer, foot, holder, img, list, paleHills, photo, txt, view, vignette } from '#view'

/** Shown while nobody has applied: a guard who waits before the gate. */
const gate = vignette(580, 400, 'spring', 6, () => photo(20119, 'full', 130, 96, 320, 286))

/**
 * The head ends at 12 + 110 = 122, and the texts start at 134 to leave a gap of 12.
 */
const listItem = box('', 640, 144,
  img('', 'card_white', 640, 144),
  holder('head', 110).at(12, 15),
  txt('label1', '', 'name', 220, 'left').at(134, 16),
  txt('label2', '', 'small', 140, 'right').at(346, 22),
  txt('label3', '', 'body', 330, 'left').font({ color: '#e0761a', bold: true }).at(134, 58),
  txt('label4', '', 'body', 330, 'left').at(134, 94),
  button('tongyi', 'green', '同意', 124, 'small').right(16).top(14),
  button('jujue', 'blue', '拒绝', 124, 'small').right(16).top(74))

/**
 * The empty layer starts hidden, so it doesn't show before the first answer.
 */
export default view('clubApplyPanel',
  clubTab(1100,
    img('', paleHills(656, 210, '#e6cb98')).as('hills').at(32, 948).follow('bottom'),
    img('', 'chip', 640, 46).at(40, 210),
    txt('label2', '', 'name', 600).font({ size: 23 }).at(60, 217),
    list('list', 640, 882).cells({ gap: [10, 10] }).at(40, 268).pin({ top: 268, bottom: 130 }),
    emptyLayer(gate, '暂时没有入会申请').cx().top(730).follow('middle').hide(),
    foot(
      button('btn1', 'blue', '全部拒绝', 200).right(270),
      button('btn2', 'green', '全部同意', 230).right(24),
    ).through()),
  { rows: { listItem } })
