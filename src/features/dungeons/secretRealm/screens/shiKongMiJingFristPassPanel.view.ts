/*
 * Lays out the window of first-pass awards: a dialog with a line of explanation and a list, whose
 * rows show a floor, a player's head and name, the awards and a claim button.
 */
import { box, button, dialog, holder, img, list, medal, pictureButton, rowCover, silhouette, strip, txt, view } from '#view'

/**
 * `vacant` lies on the middle of `headPos` and starts hidden, as does `timeLayer`, so panel code
 * has to show them. The time plate ends at x 506 (286 + 220), just left of `timeBtn` at 510.
 */
const item = box('', 573, 180,
  img('bg', 'card_white', 573, 174),
  img('', 'chip', 549, 42).at(12, 10),
  txt('titleLabel', '', 'name', 260, 'left').font({ size: 24 }).at(28, 15),
  holder('headPos', 100).at(18, 60),
  img('vacant', silhouette('laurel-crown', 68, '#d6e8ff')).at(34, 77).hide(),
  txt('nameLabel', '', 'name', 260, 'left').font({ size: 23, color: '#e0761a' }).at(130, 58),
  strip('awardList', 270, 68).cells({ zoom: 0.46 }).at(130, 92),
  button('btn', 'green', '领取', 146).right(18).top(76),
  rowCover(573, 172),
  pictureButton('timeBtn', medal('hourglass', 'gold', 'sky', 48)).at(510, 7),
  box('timeLayer', 220, 38, img('', 'plate', 220, 38), txt('timeLabel', '', 'hud', 210).cx().top(5)).at(286, 12).hide())

export default view('shiKongMiJingFristPassPanel',
  dialog('首通奖励', 653, 960, {},
    txt('', '有人率先通关后，全服玩家均可领取', 'body', 560).font({ color: '#9a5a22' }).cx().top(60),
    list('itemList', 573, 820).at(40, 100)),
  { rows: { item } })
