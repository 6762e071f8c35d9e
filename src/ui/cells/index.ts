// The icon cells that `TCreator` makes.

export { ElfGrid } from './elfGrid'
export { EquipGrid } from './equipGrid'
export { HeroGrid } from './heroGrid'
export { ItemGrid } from './itemGrid'
export { SkillGrid } from './skillGrid'
