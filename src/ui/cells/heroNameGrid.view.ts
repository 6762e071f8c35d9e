/*
 * Lays out a place for the hero's cell above its name strip.
 */
import { box, holder, img, txt, view } from '#view'

export default view('heroNameGrid',
  box('', 146, 180,
    holder('heroPos', 146),
    img('nameBg', 'level_plate', 146, 30).top(148),
    txt('name', '', 'num', 142).font({ size: 21 }).at(2, 148)))
