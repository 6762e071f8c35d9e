import { AnimationMixer, LoopOnce, type Object3D, Quaternion, SkinnedMesh, type Vector3 } from 'three'
import { GLTFLoader } from 'three/examples/jsm/loaders/GLTFLoader.js'

/** A figure's file, read without a browser, that can be put into the poses of its clips. */
export class PosedFigure {
  readonly meshes: SkinnedMesh[] = []
  private readonly bones = new Map<string, Object3D>()
  private readonly mixer: AnimationMixer

  private constructor(
    readonly root: Object3D,
    private readonly clips: Awaited<ReturnType<GLTFLoader['parseAsync']>>['animations'],
  ) {
    this.mixer = new AnimationMixer(root)
    root.traverse(node => {
      if (node instanceof SkinnedMesh) this.meshes.push(node)
      else this.bones.set(node.name, node)
    })
  }

  static async read(file: Uint8Array): Promise<PosedFigure> {
    // A copy, since small files share one buffer. `slice` of a Node buffer would copy nothing.
    const bytes = new Uint8Array(file).buffer
    const { scene, animations } = await new GLTFLoader().parseAsync(bytes, '')
    return new PosedFigure(scene, animations)
  }

  bone(name: string): Object3D | undefined {
    return this.bones.get(name)
  }

  /** Seconds of a clip, 0 without it. */
  lengthOf(clip: string): number {
    return this.clips.find(c => c.name === clip)?.duration ?? 0
  }

  /** Shows a moment of the first of the clips that the figure has. */
  pose(clips: readonly string[], seconds: number): void {
    const clip = clips.map(name => this.clips.find(c => c.name === name)).find(Boolean)
    if (clip) {
      this.mixer.stopAllAction()
      const action = this.mixer.clipAction(clip)
      action.setLoop(LoopOnce, 1)
      action.clampWhenFinished = true
      action.play()
      this.mixer.setTime(Math.min(seconds, clip.duration - 0.001))
    }
    this.root.updateMatrixWorld(true)
  }
}

/** Moves a bone to a place and rotation in the world, whatever its parents do. */
export function placeBone(bone: Object3D, position: Vector3, rotation: Quaternion): void {
  const parent = bone.parent!
  parent.updateWorldMatrix(true, false)
  bone.position.copy(parent.worldToLocal(position.clone()))
  bone.quaternion.copy(parent.getWorldQuaternion(new Quaternion()).invert().multiply(rotation))
  bone.updateMatrixWorld(true)
}
