/** Kinds of offers in the outfit sale. Their numbers differ from those of `ShapeType`. */
export const SaleType = {
  shape:    1, // outfit
  bullet:   2,
  mount:    3,
  wing:     4,
  jingling: 5, // elf
} as const
