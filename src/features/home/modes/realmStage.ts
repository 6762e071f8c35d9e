const STAGES = 5

/** Chapter and stage of a floor of the secret realm. Floor 0, before anything is passed, is 1-0. */
export const realmStage = (floor: number): [chapter: number, stage: number] => [
  Math.max(1, Math.ceil(floor / STAGES)),
  ((floor - 1) % STAGES) + 1,
]
