/** The figure id of a role. */
export const figureOfRole = (role: number) => 20000 + role

/** The `path` of a model's row in the table of figures. */
export const figurePath = (figure: number) => `resources/res/role/${figure}.glb`

/** Mounts and wings: the id of the look in the table of shapes, 7001 of the figure 7101. */
export const lookOfFigure = (figure: number) => figure - 100

// Sheets whose pictures show somebody. Heroes and monsters are named by their roles, all others by their figures.
/** In a cell of 146 px, behind its stars and level. */
export const ROLE_ICONS = 'roleIcon/roleIcon'
/** Half a hero, for cards of 160 x 206 px. */
export const ROLE_CARDS = 'roleCard/roleCard'
/** A head alone. */
export const ROLE_HEADS = '10281036yuantouxiang/10281036yuantouxiang'
/** An elf as "left" and "top" with its id. */
export const ELF_CARDS = '31604001jinglingka/31604001jinglingka'
/** Mounts, wings and outfits, named by their looks. */
export const LOOK_ICONS = '21101090waixingchibang/21101090waixingchibang'

/** Two pictures in a folder of their own, the elf and its name, by their numbers. Elves count from 1. */
export const elfCutIn = (elf: number) => [elf * 10 + 1, elf * 10 + 2] as const
