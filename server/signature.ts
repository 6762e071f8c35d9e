import { createHmac, timingSafeEqual } from 'node:crypto'

export const signature = (key: string, text: string): string => createHmac('sha256', key).update(text).digest('hex')

/** Takes equally long for all wrong signatures, so that none can be guessed piece by piece. */
export function isSigned(key: string, text: string, given: string): boolean {
  const [right, claimed] = [Buffer.from(signature(key, text)), Buffer.from(given)]
  return right.length === claimed.length && timingSafeEqual(right, claimed)
}
