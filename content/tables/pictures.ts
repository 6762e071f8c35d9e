import type { SampleTable } from './sample'

type Row = Record<string, string | number>
const inSheet = (sheet: string | number, picture: string | number) =>
  sheet && picture !== '' ? [`resources/ui/atlas/${sheet}/${picture}.png`] : []
/** "sheet,picture" */
const joined = (text: string | number) => {
  const [sheet, picture = ''] = String(text).split(',')
  return inSheet(sheet, picture)
}
const loose = (names: string | number, folder = '') =>
  String(names).split('|').filter(Boolean).map(name => `resources/ui/outPic/${folder}${name}`)

/** By table number: the files that a row shows or loads. */
const FILES: Readonly<Record<number, (row: Row) => string[]>> = {
  1:   row => [String(row.path)].filter(Boolean),
  // Monsters are not in the handbook and have no tabs.
  2:   row => [...inSheet(row.iconSheetName, row.iconName), ...(row.isBookShow ? [...inSheet(row.bookPath, row.bookName), ...inSheet(row.tabIcon, row.iconName)] : [])],
  4:   row => inSheet(row.sheet_pic, row.pic),
  18:  row => inSheet(row.sheet_pic, row.pic),
  22:  row => inSheet(row.path, row.id),
  37:  row => inSheet(row.iconAtlas, row.icon),
  39:  row => inSheet(row.picSheetName, row.picName),
  40:  row => joined(row.skillIconPath),
  73:  row => inSheet(row.sheet, row.icon),
  80:  row => [...loose(row.headPath), ...loose(row.bgPath)],
  87:  row => loose(row.duan_icon),
  89:  row => loose(`${row.image}.png`, 'sail/'),
  94:  row => loose(row.duan_icon),
  98:  row => inSheet(row.sheet_pic, row.pic),
  100: row => joined(row.skillIconPath),
  107: row => joined(row.path),
  109: row => joined(row.path),
  116: row => joined(row.picArr),
  121: row => inSheet(row.sheet, row.pic),
}

/** Addresses of all files that the rows refer to. */
export const filesOf = (tables: ReadonlyMap<number, SampleTable>): Set<string> =>
  new Set([...tables].flatMap(([id, { rows }]) => (FILES[id] ? rows.flatMap(row => FILES[id](row as Row)) : [])))
