/*
 * Lays out the club's main screen as a tree of named nodes on an area of 720 by 1280. The panel
 * finds its nodes by path, such as 'center/enter3/bg' or 'xia/chat/list', so renaming or moving a
 * node here means changing the panel too.
 */
import { archive, bossLair, clubGrounds, clubHall, skillTower } from '#content/paint/clubYard'
import type { Kid } from '#content/view/node'
import { box, clubBadge, holder, img, medal, type Picture, pictureButton, surface, txt, view } from '#view'

const namePlate = surface.ribbon(['#ff9a76', '#e2462f', '#9a2018'], 300)

/**
 * Builds one entrance with the three nodes that the panel looks up: bg, landi and name. The plate
 * starts 22 above the lower edge of the building and is 62 high, so it ends 40 below it, which
 * explains the extra 40 in the box. A building 200 high gives a plate from 178 to 240.
 */
const entrance = <const Name extends string, Kids extends Kid[]>(name: Name, building: Picture, ...kids: Kids) =>
  box(name, building.w, building.h + 40,
    img('bg', building).as(name),
    box('landi', 232, 62, img('', namePlate, 340, 92).as('namePlate').zoom(0.68)).cx().top(building.h - 22),
    txt('name', '', 'heading', 150).font({ size: 27, out: '#6b1410' }).cx().top(building.h - 16),
    ...kids,
  ).through()

const bossProgress = box('progress', 200, 60,
  txt('label1', '', 'hud', 200),
  txt('label2', '', 'hud', 200).top(28))

/**
 * The background is 320 higher than the area, and its top of -160 spreads that evenly above and
 * below. Entrances 2 and 5 start hidden, in line with their checks in the panel's table.
 */
export default view('clubMainPanel',
  box('', 720, 1280,
    img('panelBg', 'resources/ui/clubMainPanel/clubMainPanel-grounds.jpg', 720, 1600).top(-160).pin({ centerY: 0 }),
    box('center', 720, 1280,
      entrance('enter1', clubHall()).at(150, 186),
      entrance('enter2', medal('shop', 'gold', 'ruby', 120)).at(20, 940).hide(),
      entrance('enter3', skillTower()).at(14, 486),
      entrance('enter4', archive()).at(456, 586),
      entrance('enter5', medal('crossed-swords', 'steel', 'night', 120)).at(580, 940).hide(),
      entrance('enter6', bossLair(), bossProgress.cx().hide()).at(190, 848),
    ).through().follow('middle'),
    box('info', 688, 160,
      img('shangxx', 'plate', 660, 124).at(28, 14),
      clubBadge('clubIcon2', 'clubIcon1', 150),
      txt('label1', '', 'title', 480, 'left').font({ size: 36, out: '#43210f' }).at(168, 24),
      img('', 'icon_nbicon_zhanli', 40, 40).at(166, 82),
      txt('label2', '', 'gold', 280, 'left').font({ size: 26 }).at(210, 85),
      img('', 'icon_all', 44, 44).at(520, 80),
      txt('label3', '', 'num', 90, 'left').font({ size: 27 }).at(572, 84),
    ).at(16, 14),
    box('xia', 720, 116,
      pictureButton('backBtn', 'back', 84, 80).at(20, 28),
      box('chat', 584, 94,
        img('', 'chat_paper', 584, 94),
        img('', medal('conversation', 'paper', 'sky', 68)).as('chat').at(10, 13),
        holder('list', 486, 72).at(88, 11),
      ).at(120, 20),
    ).top(1164).follow('bottom')),
  { loose: { 'grounds.jpg': clubGrounds() } })
