import { panelRecords } from '#config/panels/panelRecords'
import type { PanelModules } from '#ui/panels/panelClasses'
import { type AnySample, idOf } from './sample'

interface FoundSample extends AnySample {
  /** The panel's name, with the sample's behind a dot. */
  id: string
  /** Below `src`: 'features/social/mail'. */
  folder: string
}

const files = import.meta.glob<AnySample[]>('/src/**/*.samples.ts', { eager: true, import: 'default' })
const lists = import.meta.glob<PanelModules>('/src/**/panels.ts', { eager: true, import: 'panels' })

const foundIn = (file: string, sample: AnySample): FoundSample => ({
  ...sample,
  id: idOf(sample),
  folder: file.slice('/src/'.length, file.lastIndexOf('/')),
})

const written = Object.entries(files).flatMap(([file, samples]) => samples.map(sample => foundIn(file, sample)))

/** A built panel without a sample is opened without parameters, so none escapes the checks. Hosts come with their tabs. */
const implied = panelRecords.flatMap(({ id, name: panel, panelClass }) => {
  const file = Object.keys(lists).find(path => panelClass in lists[path])
  const isHost = panelRecords.some(({ group }) => group === id)
  return file && !isHost && !written.some(sample => sample.panel === panel) ? [foundIn(file, { panel })] : []
})

/** The samples of all panels. Only test builds have them. */
export const samples: readonly FoundSample[] = [...written, ...implied].sort((a, b) => a.folder.localeCompare(b.folder))
