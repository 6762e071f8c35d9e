import { box, button, holder, img, picture, radial, rect, resultBand, skillPlace, titleRibbon, txt, view } from '#view'

const ground = picture(280, 310, () => rect(0, 0, 280, 310, 10, radial('#8fa4ff #4054c4@0.55 #232f8c', 0.5, 0.5, 0.75)))

export default view('upStageReturnView',
  box('', 720, 1280,
    box('popup', 720, 1280,
      img('panelBg', 'frame', 632, 1028).at(44, 126),
      box('infoLayer', 676, 1000,
        img('ground', ground, 572, 620).at(52, 50),
        img('', 'rays', 520, 520).at(78, 110),
        img('', 'ground_shadow', 260, 70).at(208, 540),
        img('', titleRibbon('进阶成功')).as('title').at(88, 66),
        holder('rolePos', 230, 400).at(223, 190).sample({ model: { figure: 20122, scale: 0.8 } }),
        txt('stageLabel', '', 'gold', 300).font({ size: 36 }).at(188, 614).sample('进阶至 +7'),
        box('newSkillLayer', 112, 136,
          skillPlace('skillLayer', 102, { icon: 'lion' }).left(5),
          txt('caption', '解锁技能', 'gold', 112).font({ size: 20 }).top(106),
        ).at(500, 520),
        img('band', resultBand('won'), 572, 248).at(52, 672),
        holder('propPos', 560, 220).at(58, 688),
        button('closeBtn', 'green', '确定', 260).at(208, 936),
      ).at(22, 108).through(),
    ).follow('middle').through(),
  ).through())
