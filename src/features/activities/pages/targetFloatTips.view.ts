import { box, img, medal, progress, surface, txt, view } from '#view'

export default view('targetFloatTips',
  box('', 720, 1280,
    box('', 440, 92,
      img('plate', surface.plate(18, 1), 410, 84).at(30, 4),
      img('medal', medal('archery-target', 'gold', 'ruby', 92)),
      txt('titleLabel', '', 'gold', 310).at(104, 10).sample('许愿达标'),
      progress('maskBar', 'scoreLabel', 310).at(104, 46),
    ).cx().top(60),
  ).through())
