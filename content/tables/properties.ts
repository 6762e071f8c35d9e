import { PropertyId as P } from '#config/properties/propertyId.table'

/** So much attack, with the defence and the life that go with it. */
export const power = (attack: number): string =>
  `${P.attack},${attack}|${P.defence},${Math.round(attack / 5)}|${P.hp},${attack * 10}`
