import { type ParseArgsConfig, parseArgs } from 'node:util'

/** Reads the options of a command. With a wrong one, or with `--help`, the command ends and prints how it is used. */
export function readOptions<const Config extends ParseArgsConfig>(usage: string, config: Config) {
  if (process.argv.includes('--help')) {
    console.log(usage)
    process.exit()
  }
  try {
    return parseArgs(config)
  } catch (error) {
    console.error(`${(error as Error).message}\n${usage}`)
    process.exit(1)
  }
}
