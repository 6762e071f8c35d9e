/** Id in the table of figures of somebody in the table of roles. */
export const figureOfRole = (role: number) => 20000 + role

/** The `path` of a model's row in the table of figures. */
export const figurePath = (figure: number) => `resources/res/role/${figure}.glb`
