import {
  box, btn, coin, frames, INK, img, itemPlace, linear, list, object, path, picture, pictures, rich, rowsOf, series, stroke,
  surface, txt, view,
} from '#view'

/** Letters of the gate's number, gold on brown. */
const letter = (text: string, w: number) =>
  picture(w, 36, () => {
    const text_ = (fill: string, line: string, width: number) =>
      `<text x="${w / 2}" y="28" text-anchor="middle" font-family="Noto Sans SC" font-weight="900" ` +
        `font-size="${text > '9' ? 24 : 30}" fill="${fill}" stroke="${line}" ` +
        `stroke-width="${width}" stroke-linejoin="round">${text}</text>`
    return text_('#4a1c08', '#4a1c08', 7) + text_(linear('#fffbd0 #ffe25e@0.45 #ffab1f'), 'none', 0)
  })

const fold = picture(60, 62, () => surface.slab(2, 2, 56, 57, 18, ['#ffe9a8', '#e0a04a', '#8a5228'], { lip: 5 }))
const arrow = picture(32, 32, () =>
  path('M16 5 V27 M5 16 H27', 'none', stroke(INK, 10)) + path('M16 5 V27 M5 16 H27', 'none', stroke('#fff8e0', 5)))
/** Groups 1 and 2 stand on their fold button, 4 and 5 hang from it; the game lays the icons out and sizes the ground. */
const folding = [
  img('ZDJMTBYDshensuo', fold).as('fold').at(20, 470),
  img('ZDJMTBYDsuo', arrow).as('arrow').at(34, 484)] as const
const hanging = [
  img('bg', 'plate_plain', 190, 96),
  img('ZDJMTBYDshensuo', fold).as('fold').at(128, 2),
  img('ZDJMTBYDsuo', arrow).as('arrow').at(142, 16),
  img('fontImg', 'toumingtuceng', 80, 30).at(250, 10),
  txt('label', '', 'hud', 120).at(0, 10)] as const

const icons = (ids: number[], more: Parameters<typeof pictures>[3]) =>
  ({ fill: pictures(ids.map(id => `menuIcons/menuIcons/${id}` as const), 78, 78, { zoom: 1, cols: 1, ...more }) })

const chatItem = box('', 520, 34,
  rich('label', '', 520, 'body', 30).font({ size: 21, wrap: false })
    .sample('<font color=#2677a1>【世界】</font><font color=#8c3e27>小鱼干</font>：<font color=#876145>副本缺一位治疗，来的私聊我</font>'))

/** The gate's bag: coins pile up in it, one after the other. */
const COINS = [[8, 62], [40, 66], [74, 64], [106, 60], [24, 46], [58, 48], [90, 44], [56, 30]] as const

export default view('fightMenu',
  box('', 720, 1280,
    box('top', 360, 500,
      img('', 'plate', 296, 46).at(32, 152),
      box('GKWZ', 360, 40,
        img('', letter('第', 27)).as('gate').top(4),
        img('ZDJMGKMSZguan', letter('关', 27)).at(98, 4),
      ).at(118, 154).sample({
        fill: pictures([
          'resources/ui/fightMenu/fightMenu/ZDJMGKMSZ1.png',
          'resources/ui/fightMenu/fightMenu/ZDJMGKMSZ2.png',
          'resources/ui/fightMenu/fightMenu/ZDJMGKMSZ0.png'], 24, 36, { at: [27, 4], gap: [-1, 0], zoom: 1 }),
      }),
      img('CZFLJMSZTBhei', picture(34, 34, () => object('pocket-watch', 'steel', 2, 2, 30, { ink: 2 }))).at(338, 158).hide(),
      txt('timeLabel', '', 'name', 100, 'left').font({ size: 24, color: '#5a2a12', out: '#feffdb', ow: 4 }).at(376, 160),
      box('yubeiLayer', 420, 74,
        img('', 'plate_plain', 430, 78).at(-5, -2),
        txt('label', '', 'num', 34).font({ size: 19, wrap: true, lead: 22 }).size(34, 66).at(2, 8).sample('精灵'),
        series(0, 4, i => box(`cell${i}`, 66, 66).at(40 + i * 68, 4)),
        btn('change', 40, 66,
          img('btn', 'toumingtuceng', 40, 66),
        ).at(382, 4),
        img('shuaxintubiao', picture(34, 34, () => object('cycle', 'gold', 1, 1, 32, { ink: 2 }))).at(384, 20),
      ).at(-30, 396).hide(),
      btn('rukouqipao', 92, 92,
        img('btn', picture(92, 92, () => object('meat', 'fire', 10, 6, 72))).as('food'),
      ).at(-172, 148).hide(),
      txt('rukouqipaoLbl', '', 'hud', 110).font({ size: 19 }).at(-180, 236).hide(),
      box('iconGroup3', 360, 96,
        img('bg', 'plate_plain', 360, 96),
      ).at(0, 250).hide(),
      box('iconGroup4', 190, 96,
        ...hanging,
      ).at(330, 250).hide(),
      box('iconGroup5', 190, 96,
        ...hanging,
      ).at(330, 360).hide(),
      box('iconGroup6', 78, 83).at(366, 270).sample(icons([205, 209, 231], { cols: 8, gap: [-158, 0], at: [0, 20] })),
    ).left(180).through(),
    box('iconGroup0', 311, 76).at(204, 204).sample(icons([101, 105, 104, 106], { cols: 4, gap: [1, 0] })),
    box('iconGroup1', 104, 545,
      img('bg', 'plate_plain', 104, 90).at(0, 455).sample({ y: -10, h: 555 }),
      folding,
    ).at(4, 330).sample(icons([1, 3, 4, 5, 7], { at: [13, 385], gap: [0, -176] })),
    box('iconGroup2', 92, 545,
      img('bg', 'plate_plain', 92, 203).at(0, 342).sample({ y: 52, h: 493 }),
      folding,
    ).at(624, 215).sample(icons([204, 6, 201, 202], { at: [5, 385], gap: [0, -186] })),
    btn('ohMaxAwardIcon', 100, 100,
      img('btn', picture(100, 100, () => object('queen-crown', 'gold', 8, 8, 84))).as('emperor'),
    ).at(14, 856).hide(),
    box('taskLayer', 614, 310,
      img('', 'plate', 606, 92).at(4, 2),
      img('RWTSheidixuanzhong', 'jindutiaoxuanzhong', 616, 102).at(-1, -3).hide(),
      img('', picture(72, 72, () => object('scroll-unfurled', 'paper', 2, 2, 68))).as('task').at(12, 10),
      rich('titleLabel', '', 410, 'hud').font({ size: 22 }).at(92, 16).sample('主线：通关第 120 关'),
      txt('countLabel', '', 'hud', 410, 'left').font({ size: 20, color: '#ffe25e' }).at(92, 52).sample('进度：（118/120）'),
      itemPlace('awardPot', 73, { icon: 'gemSky', quality: 5, count: '50' }).at(524, 10),
      img('RWTSheidi', 'toumingtuceng', 614, 92),
    ).at(57, 970).pin({ bottom: 0 }).through(),
    box('down', 720, 520,
      box('jinbilayer', 150, 96,
        series(1, 8, i =>
          img(`jinbi${i}`, picture(40, 40, () => coin(0, 0, 40, 'gold', 'crown'))).as('coin')
            .at(COINS[i - 1][0], COINS[i - 1][1])),
      ).at(530, 62),
      btn('dialogBtn', 190, 200,
        img('btn', 'toumingtuceng', 190, 200),
        img('', 'plate', 150, 40).at(20, 160),
        txt('label', '', 'hud', 146).font({ size: 23, color: '#fff3b0' }).at(22, 164).sample('02:35:10'),
      ).at(524, 6),
      img('chatBg1', 'chat_paper', 694, 76).at(0, 308),
      img('chatBg2', 'toumingtuceng', 694, 76).at(0, 308),
      list('chatList', 560, 70,
        rowsOf('fightMenu', 'chatItem', [
          {},
          { label: '<font color=#2677a1>【公会】</font><font color=#8c3e27>铁匠老王</font>：<font color=#876145>今晚八点公会首领，别迟到</font>' }],
          { gap: [0, 1] })).at(24, 312),
      img('', picture(60, 54, () => object('conversation', 'sky', 2, 0, 54))).as('chat').at(640, 318),
    ).top(760).pin({ left: 0, right: 0, bottom: 0 }).through(),
  ).through(),
  { rows: { chatItem }, pictures: frames('ZDJMGKMSZ', 0, 9, i => letter(String(i), 24)) })
