/*
 * Lays out the shared window before a dungeon fight and supplies the hall pictures behind its
 * monsters. The same `STANDS` place the monster holders and go into the painting of the halls, so
 * a change there moves both together.
 */
import { fightHalls } from '#content/paint/fightHalls'
import { box, button, closeButton, holder, img, medalButton, section, series, strip, txt, view } from '#view'

/** Middles of the five monster places in the hall, at their lower edge. The fourth, the leader's, is the doorway. */
const STANDS = [[120, 350], [198, 494], [432, 350], [276, 300], [354, 494]] as const
/**
 * The hall's top left corner on the screen; its photo frame is set 6 further out on each side.
 */
const HALL = { x: 84, y: 250 }

/**
 * A holder is 110 by 135, so taking off 55 and 135 puts the middle of its lower edge on the stand:
 * place 1 lies at 84 + 120 - 55 = 149 and 250 + 350 - 135 = 465. The window's height of 917 is the
 * one `copyDetailPanel` sets while the buttons are shown. Each hall is added as a loose jpg under
 * its own name, and the panel loads one of them by path.
 */
export default view('advancePrisonInfoPanel',
  box('', 720, 1280,
    img('panelBg', 'frame', 632, 917).at(44, 186),
    img('', 'ribbon', 480, 92).cx().top(140),
    txt('titleLabel', '', 'title', 340).font({ size: 34 }).cx().top(156),
    closeButton().at(626, 166),
    img('hall', 'toumingtuceng', 552, 530).at(HALL.x, HALL.y),
    img('', 'photo_frame', 564, 542).at(HALL.x - 6, HALL.y - 6),
    img('', 'plate', 380, 50).cx().top(266),
    txt('fightHeading', '推荐', 'hud', 60, 'left').font({ size: 24 }).at(254, 275),
    txt('fightLabel', '', 'gold', 240, 'left').at(308, 275),
    series(1, 5, i => holder(`monsterPos${i}`, 110, 135).at(HALL.x + STANDS[i - 1][0] - 55, HALL.y + STANDS[i - 1][1] - 135)),
    box('tongguanjiangli', 552, 160,
      section('', '通关奖励').cx(),
      img('ground', 'hollow', 552, 116).top(42),
      strip('awardPos', 380, 100).cells({ gap: [7, 0], zoom: 0.6 }).cx().top(56),
    ).at(84, 794),
    medalButton('bianduianniu', '布阵', ['three-friends', 'gold', 'sky']).at(84, 968),
    button('battleBtn', 'green', '挑战', 280, 'large').cx().top(970),
    medalButton('tongguantuijian', '推荐', ['thumb-up', 'gold', 'fire']).at(550, 968).hide(),
  ).through(),
  { loose: Object.fromEntries(Object.entries(fightHalls(STANDS)).map(([name, hall]) => [`${name}.jpg`, hall])) })
