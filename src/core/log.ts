import { platform } from './platform'

/** Shell call that appends a line to the native log file. */
const APPEND_LOG = 520

/** One line, each value behind two spaces: into the shell's log file, elsewhere to the console. */
export function bootLog(...values: unknown[]): void {
  let line = ''
  for (const value of values) line += `  ${value}`
  if (platform.device.isShell) platform.shell.call(APPEND_LOG, line)
  else console.log(line)
}
