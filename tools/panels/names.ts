import type { SampleName } from './run'

/** Whether a name on the command line means a sample: a panel, one sample of it (`bagPanel.empty`) or a folder (`social/mail`). */
export const isNamed = (name: string, { id, folder }: SampleName): boolean =>
  id === name || id.startsWith(`${name}.`) || `/src/${folder}/`.includes(`/${name.replace(/\/$/, '')}/`)

/** Whether all names mean samples. Prints the others: a mistyped one must not pass for a panel without faults. */
export function areKnown(names: readonly string[], samples: readonly SampleName[]): boolean {
  const unknown = names.filter(name => !samples.some(sample => isNamed(name, sample)))
  for (const name of unknown) console.log(`${name}: no such built panel or folder`)
  return unknown.length === 0
}
