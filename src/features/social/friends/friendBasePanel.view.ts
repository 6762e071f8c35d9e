import { box, btn, closeButton, fullHeight, holder, INK, img, linear, path, picture, stroke, txt, view } from '#view'

/** A tab shaped like a bookmark, beyond the frame's right edge. */
const bookmark = (w: number, colours: string) =>
  picture(w, 152, () => {
    const outline = `M0 3 H${w - 24} Q${w - 3} 3 ${w - 3} 24 V128 Q${w - 3} 149 ${w - 24} 149 H0`
    return path(outline, linear(colours, 0), stroke(INK, 4)) + path(`M4 11 H${w - 26}`, 'none', stroke('#ffffff55', 4))
  })

const biaoqiananniu = btn('', 76, 152,
  img('bg1', bookmark(66, '#7a4220 #b06a35@0.3 #c9854a')).as('behind'),
  img('bg2', bookmark(76, '#ffd978 #fff4dc@0.5 #fff0c4')).as('front').hide(),
  txt('label', '', 'tab', 36).font({ wrap: true, valign: 'middle' }).size(36, 140).at(14, 6))

/** The tabs' content is on "haoyoudiban": x 32 to 616, y 190 to 1140, with a ribbon above it. All of it grows with the screen. */
export default view('friendBasePanel',
  fullHeight(box('', 720, 1280,
    img('haoyoudiban', 'frame', 648, 1040).top(130),
    holder('btnList', 76, 780).at(643, 220),
    closeButton().at(600, 110),
  ).through(), { seam: 1100 }),
  { rows: { biaoqiananniu } })
