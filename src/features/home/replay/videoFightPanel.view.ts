import { bar, box, holder, img, replayControls, replayElves, replayShade, txt, view, word } from '#view'

const hp = <const Name extends string>(name: Name, isOwn: boolean) =>
  box(name, 320, 40,
    img('', 'bar', 300, 32).at(isOwn ? 20 : 0, 4),
    bar('hpBar', isOwn ? 'fill_green' : 'fill_red', 290, 22).at(isOwn ? 25 : 5, 8),
    img('hpIcon', 'shengming', 44, 44).at(isOwn ? -4 : 280, -2),
    txt('hpLabel', '', 'num', 230, isOwn ? 'left' : 'right').font({ size: 20 }).at(isOwn ? 46 : 44, 6))

const reserves = <const Name extends string>(name: Name, isOwn: boolean) =>
  box(name, 304, 56,
    img('', 'plate_plain', 304, 56),
    txt('', '援军', 'hud', 50).at(isOwn ? 6 : 248, 14),
    box('cellPos', 234, 44).at(isOwn ? 62 : 8, 6))

export default view('videoFightPanel',
  box('', 720, 1280,
    replayShade(),
    txt('titleLabel', '', 'title', 420).font({ size: 34, out: '#2b1638' }).cx().top(14),
    txt('titleLbael2', '', 'gold', 420).font({ size: 22 }).cx().top(60),
    box('headLayer1', 224, 72,
      holder('headPos', 100).at(-14, -14),
      txt('nickLabel', '', 'hud', 180, 'left').font({ size: 24 }).at(94, 40),
    ).at(30, 92),
    box('headLayer2', 224, 72,
      holder('headPos', 100).at(138, -14),
      txt('nickLabel', '', 'hud', 180, 'right').font({ size: 24 }).at(-50, 40),
    ).at(466, 92),
    hp('hpLayer1', true).at(16, 182),
    hp('hpLayer2', false).at(384, 182),
    img('', word('VS', 44, 'gold')).as('versus').cx().top(164),
    reserves('touxiangkuang1', true).at(16, 228),
    reserves('touxiangkuang2', false).at(400, 228),
    replayElves('zu1', true).at(16, 1186).follow('bottom'),
    replayElves('zu2', false).at(374, 1186).follow('bottom'),
    replayControls(94),
  ).through())
