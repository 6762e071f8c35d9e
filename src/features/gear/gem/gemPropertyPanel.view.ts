/*
 * Lays out the property popup: a ribbon title above two headed lists of two columns each. The note
 * for missing other properties starts hidden, and the panel shows it in place of the second list.
 */
import { box, growingTip, img, list, propertyRow, section, txt, view } from '#view'

export default view('gemPropertyPanel',
  growingTip(600, 'bg',
    box('head', 600, 10,
      img('', 'ribbon', 440, 92).cx().top(-90),
      txt('title', '', 'title', 300).font({ size: 36 }).cx().top(-75)),
    box('baseTitle', 600, 34,
      section('', '基础属性', 170).cx()),
    list('baseList', 520, 96).cells({ cols: 2, gap: [12, 8] }).left(40),
    box('otherTitle', 600, 34,
      section('', '特殊属性', 170).cx()),
    list('otherList', 520, 96).cells({ cols: 2, gap: [12, 8] }).left(40),
    txt('noneLbl2', '', 'name', 520).font({ size: 23, color: '#a0703f' }).left(40).hide()),
  { rows: { propItem: propertyRow(254) } })
