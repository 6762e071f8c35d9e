import type { Maker } from '../pack/step'

export default ((leads, out) => out.write('resources/leads.json', leads)) satisfies Maker<Record<string, number[]>>
