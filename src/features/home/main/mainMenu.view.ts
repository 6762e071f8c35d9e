import { box, btn, holder, img, medalBody, money, photo, picture, plainObject, surface, txt, view } from '#view'

/** A tab: its picture is higher than the bar, with the caption below it. */
const tab = <const Name extends string>(name: Name, caption: string, ...pictures: ReturnType<typeof img>[]) =>
  btn(name, 120, 132,
    img('btn', 'toumingtuceng', 120, 132),
    ...pictures,
    txt('label', caption, 'heading', 116).font({ size: 24, ow: 5 }).at(2, 92))

const icon = (glyph: string, of: Parameters<typeof plainObject>[1], inner?: string) =>
  img('pic', plainObject(glyph, of, 88, { inner, ink: 3.4 })).at(16, 8)
/** The leader's face, by the player's sex. */
const leader = (paint: () => string) => picture(92, 92, () => medalBody(92, 'sky', paint()))

export default view('mainMenu',
  box('', 720, 1280,
    box('top', 720, 170,
      holder('head', 112).at(10, 8),
      txt('nameLabel', '', 'hud', 230, 'left').font({ size: 24, ow: 5 }).at(130, 14),
      img('', 'plate', 224, 36).at(140, 58),
      img('', 'icon_nbicon_zhanli', 44, 44).at(124, 54),
      txt('fightLabel', '', 'gold', 188, 'left').font({ size: 23, out: '#941500' }).at(170, 60),
      money('copper').at(366, 10),
      money('gold').at(542, 10),
      img('bg', 'float_plate', 150, 26).at(397, 60).hide(),
      txt('addLabel', '', 'good', 140, 'left').font({ size: 21, color: '#c6ff6a', out: '#1d5a12', ow: 4 }).size(140, 26)
        .at(412, 60).hide(),
    ).through(),
    box('down', 720, 132,
      img('', 'foot', 720, 292),
      img('selImg', 'tab_gold', 120, 142).at(0, -8),
      tab('icon1', '战斗', icon('crossed-swords', 'steel')),
      tab('icon2', '主角', img('leader01', leader(() => photo(3002, 'head', 12, 10, 68))).at(14, 4).hide(),
        img('leader02', leader(() => photo(3001, 'head', 12, 10, 68))).at(14, 4)).left(120),
      tab('icon3', '英雄', icon('visored-helm', 'steel')).left(240),
      tab('icon4', '装备', icon('breastplate', 'gold')).left(360),
      tab('icon5', '盲盒', icon('present', 'ruby', '#ffe08a')).left(480),
      tab('icon6', '玩法', icon('treasure-map', 'paper')).left(600),
    ).top(1148).pin({ left: 0, right: 0, bottom: 0 }).through(),
  ).through(),
  { pictures: { board1aa: surface.plate() } })
