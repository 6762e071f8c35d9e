import { PropertyId as P } from '#config/properties/propertyId.table'

/** `attack`, with suitable values for defence and hp. */
export const power = (attack: number): string =>
  `${P.attack},${attack}|${P.defence},${Math.round(attack / 5)}|${P.hp},${attack * 10}`
