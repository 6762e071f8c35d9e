/*
 * Draws the ride between two bases: a shaft, four chains, the car, a beam with two cogs and six
 * dots that start hidden. AdvancePrisonNextPanel moves the car by steps and counts its height from
 * 576 separately, so dianti must start there.
 */
import { liftCar, liftChain, liftShaft } from '#content/paint/dungeons'
import { box, circle, INK, img, linear, object, picture, radial, rect, series, stroke, txt, view, WOOD, word } from '#view'

/**
 * x is the middle of the cog: 66 and 174 lie 54 on either side of the beam's centre at 120.
 */
const wheel = (x: number) => object('cog', 'gold', x - 24, 6, 48)
const spark = picture(26, 26, () => circle(13, 13, 10, radial('#fffbd0 #ffc63a'), stroke(INK, 3)))
const beam = picture(240, 60, () => rect(3, 3, 234, 54, 10, linear(WOOD.join(' ')), stroke(INK, 4)) + wheel(66) + wheel(174))
const chain = liftChain()

export default view('advancePrisonNextPanel',
  box('', 720, 1280,
    box('', 720, 1280,
      img('', 'resources/ui/advancePrisonNextPanel/advancePrisonNextPanel-shaft.jpg', 720, 1600).top(-160),
      series(1, 4, i => img(`shengzi${i}`, chain).as('chain').at(i < 3 ? 296 : 404, i % 2 ? 272 : 555)),
      img('dianti', liftCar(() => object('lantern-flame', 'gold', 34, 96, 100))).at(275, 576),
      img('', beam).as('beam').at(239, 226),
      img('', word('前往下一深度', 56)).as('heading').cx().top(920),
      series(1, 6, i => img(`dian${i}`, spark).as('spark').at(207 + i * 40, 1020).hide()),
      txt('closeDescLabel', '', 'hud', 400).cx().top(1120),
    ).follow('middle')),
  { loose: { 'shaft.jpg': liftShaft() } })
