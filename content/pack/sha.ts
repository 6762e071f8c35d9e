import { createHash } from 'node:crypto'

export const sha = (data: string | Uint8Array) => createHash('sha1').update(data).digest('hex')
