/*
 * Lays out the shared elf card with the cost icon, its count label and the activation button.
 */
import { button, elfCards, elfPresentation, img, txt, view } from '#view'

export default view('elfActivePanel',
  elfPresentation(230,
    img('icon', 'toumingtuceng', 48, 48).at(332, 1112),
    txt('countLabel', '', 'num', 200, 'left').font({ size: 28 }).at(388, 1117),
    button('btn', 'green', '激活', 280, 'large').cx().top(1170)),
  { pictures: elfCards })
