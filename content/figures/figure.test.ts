import { validateBytes } from 'gltf-validator'
import { describe, expect, it } from 'vitest'
import { PosedFigure } from '../portraits/posedFigure'
import { allFigures } from './cast'
import { finish } from './figure'
import { writeGlb } from './glb'
import { hero } from './hero/hero'
import { HEROES } from './heroes.table'
import { EXPRESSIONS } from './rig/skeleton'
import { ROUGH } from './sculpt/mesh'
import { sculpt } from './sculptors'

describe('figures', () => {
  const { look } = HEROES[0]
  const figure = finish(hero(look), ROUGH)

  it('are valid glTF files, of every kind', async () => {
    const kinds = new Map(allFigures().map(({ look }) => [`${look.kind} ${'wing' in look ? look.wing : ''}`, look]))
    for (const [kind, look] of kinds) {
      const { issues } = await validateBytes(await writeGlb(kind, finish(sculpt(look), ROUGH)))
      expect(issues.messages.filter(message => message.severity === 0).slice(0, 3), kind).toEqual([])
    }
  })

  it('have the same bytes each time', async () => {
    expect(Buffer.compare(await writeGlb('hero', figure), await writeGlb('hero', finish(hero(look), ROUGH)))).toBe(0)
  })

  it('have all clips, bones and meshes that the game asks for', () => {
    const names = figure.clips.map(clip => clip.name)
    expect(names).toEqual(expect.arrayContaining(['stand', 'run', 'hit', 'die', 'show', 'win', 'attack', 'skill_01', 'skill_02']))
    expect(figure.rig.bones.map(bone => bone.name)).toEqual(expect.arrayContaining(['CB_GD', 'hit_GD', 'shoot_GD']))
    expect(figure.meshes.map(mesh => mesh.name)).toEqual(['body', 'weapon'])
  })

  it('strike at the written moment', () => {
    expect(figure.clips.find(clip => clip.name === 'attack')!.times).toContain(0.36)
  })

  it('land without hair over the head or a folded cape', () => {
    const { tracks } = figure.clips.find(clip => clip.name === 'show')!
    // The cosine of half the angle by which each is bent: 0.7 for a right angle, 0 when folded over.
    for (const bone of ['hair1', 'hair2', 'cape1', 'cape2'])
      expect(Math.min(...tracks[bone].rotation.map(([, , , w]) => Math.abs(w))), bone).toBeGreaterThan(0.7)
  })

  it('show in every clip the face that belongs to it, whatever face they stand with', async () => {
    const posed = await PosedFigure.read(await writeGlb('hero', figure))
    const shown = (clip: string) => {
      posed.pose([clip], 0.4)
      return EXPRESSIONS.filter(name => posed.bone(name)!.scale.x > 0.5)
    }
    expect(shown('stand')).toEqual(['eyes', 'mouth'])
    expect(shown('win')).toEqual(['happy', 'shout'])
    expect(shown('die')).toEqual(['hurt', 'shout'])
  })
})
