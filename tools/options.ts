import { type ParseArgsConfig, parseArgs } from 'node:util'

/** Also ranges and lists: `1-20`, `1280,1600`. */
const NUMBERS = /^\d[\d.,-]*$/

/**
 * Reads the options of a command. With a wrong one, or with `--help`, the command ends and prints how it is used. An option whose
 * default is a whole number takes only numbers.
 */
export function readOptions<const Config extends ParseArgsConfig>(usage: string, config: Config) {
  if (process.argv.includes('--help')) {
    console.log(usage)
    process.exit()
  }
  try {
    const read = parseArgs(config)
    const values: Record<string, unknown> = read.values
    for (const [name, { default: usual }] of Object.entries(config.options ?? {}))
      if (/^\d+$/.test(`${usual}`) && !NUMBERS.test(`${values[name]}`))
        throw new Error(`--${name} ${values[name]}: a number is needed.`)
    return read
  } catch (error) {
    console.error(`${(error as Error).message}\n${usage}`)
    process.exit(1)
  }
}
