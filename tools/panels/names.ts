import type { SampleName } from './run'

/** Whether a name on the command line means a sample: a panel, one sample of it (`bagPanel.empty`) or a folder (`social/mail`). */
export const isNamed = (name: string, { id, folder }: SampleName): boolean =>
  id === name || id.startsWith(`${name}.`) || `/src/${folder}/`.includes(`/${name.replace(/\/$/, '')}/`)
