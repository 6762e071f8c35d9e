/**
 * What to do about an error that lies in the machine and not in the game, if it is one.
 *
 * @param {string} error
 */
export function advice(error) {
  // Some versions of Node write "EACCES: permission denied", others "EACCES, Permission denied".
  const [line, code] = /\b(ENOSPC|EACCES|EROFS)\b.*/.exec(error) ?? []
  if (code === 'ENOSPC') return `${line}\nMake room on the disk and start again: what is painted stays.`
  if (code) return `${line}\nWhoever starts the game must be allowed to change its folder, with .cache and resources in it.`
}
