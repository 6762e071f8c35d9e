export interface Result {
  name: string
  value: number
  unit: string
  /** The limit, if there is one. */
  most?: number
  least?: number
}

export const median = (values: number[]): number => [...values].sort((a, b) => a - b)[values.length >> 1]
