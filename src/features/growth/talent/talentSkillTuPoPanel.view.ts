/*
 * Lays out the break-through dialog: the selected step on top, a table of four rows below it and a
 * text at the bottom. The labels start empty, and the panel fills them by name and row number.
 */
import { box, dialog, img, nightPlate, rich, section, series, stepLayers, txt, view } from '#view'

/**
 * Gives 380, 427, 474 and 521 for rows 1 to 4; the panel moves selectImg by the same 47.
 */
const top = (step: number) => 333 + step * 47

export default view('talentSkillTuPoPanel',
  dialog('天赋突破', 660, 700, {},
    img('sky', nightPlate(580, 250, 7)).at(40, 66),
    box('', 144, 132, stepLayers()).at(258, 84),
    txt('nameLabel', '', 'heading', 300).at(180, 226),
    txt('jiesuoLabel', '', 'gold', 300).font({ size: 21 }).at(180, 270),
    section('', '突破加成').cx().top(330),
    img('selectImg', 'card_gold', 584, 46).at(38, 372),
    series(1, 4, i => [
      txt(`skillName${i}`, '', 'name', 110, 'left').font({ size: 22 }).at(56, top(i)),
      txt(`openLvLabel${i}`, '', 'bad', 190, 'left').font({ size: 20 }).at(172, top(i) + 1),
      txt(`propName${i}`, '', 'good', 130, 'left').at(386, top(i)),
      txt(`propValue${i}`, '', 'good', 90, 'right').at(516, top(i)),
    ]),
    img('', 'hollow', 580, 88).at(40, 570),
    rich('tipsLabel', '', 440, 'body').font({ align: 'center' }).size(440, 64).at(110, 582)))
