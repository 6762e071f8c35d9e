/** Id in the table of figures of somebody in the table of roles. */
export const figureOfRole = (role: number) => 20000 + role

/** The `path` of a model's row in the table of figures. */
export const figurePath = (figure: number) => `resources/res/role/${figure}.glb`

// Sheets whose pictures show somebody, each named by the id of the role: in a cell, on a card, as a round head.
export const ROLE_ICONS = 'roleIcon/roleIcon'
export const ROLE_CARDS = 'roleCard/roleCard'
export const ROLE_HEADS = '10281036yuantouxiang/10281036yuantouxiang'
