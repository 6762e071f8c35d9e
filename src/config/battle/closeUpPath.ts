/** Beside each figure's file lies one with five times the triangles, for screens that show the figure large. */
export const closeUpPath = (path: string): string => path.replace(/\.glb$/, '.close.glb')
