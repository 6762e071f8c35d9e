/** A picture of the mine's own sheet. */
export const minePicture = (name: string): string => `resources/ui/mineMainPanel/mineMainPanel/${name}.png`
