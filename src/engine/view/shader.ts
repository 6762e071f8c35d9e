import {
  type Batcher,
  type BatcherPipe,
  colorBitGl,
  compileHighShaderGlProgram,
  extensions,
  GlBatchAdaptor,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  Shader,
} from 'pixi.js'

const roundBit = {
  name: 'round-pixels-bit',
  vertex: {
    // Many places end in a half: all must go the same way, or the corners of one text would part and blur it.
    header: `vec2 roundPixels(vec2 position, vec2 targetSize) {
      return floor((position * 0.5 + 0.5) * targetSize + 0.52) / targetSize * 2.0 - 1.0;
    }`,
  },
}

/**
 * PixiJS's batch shader, but "round pixels" is read as bits: 1 puts corners on whole pixels (texts stay sharp), 2 draws
 * grey, 4 adds light. So grey and shining pictures lie in one batch with all others.
 */
const flagsBit = {
  name: 'flags-bit',
  vertex: {
    header: `out float vGray;
      out float vLight;
      float hasBit(float bit) { return mod(floor(aTextureIdAndRound.x / bit), 2.0); }`,
    main: `vGray = hasBit(2.0);
      vLight = hasBit(4.0);`,
    end: 'if (hasBit(1.0) == 1.0) gl_Position.xy = roundPixels(gl_Position.xy, uResolution);',
  },
  fragment: {
    header: `in float vGray;
      in float vLight;`,
    end: `finalColor.rgb = mix(finalColor.rgb, vec3(dot(finalColor.rgb, vec3(0.3, 0.59, 0.11))), vGray);
      finalColor.a *= 1.0 - vLight;`,
  },
}

function createShader(maxTextures: number): Shader {
  return new Shader({
    glProgram: compileHighShaderGlProgram({
      name: 'ui',
      bits: [colorBitGl, generateTextureBatchBitGl(maxTextures), roundBit, flagsBit],
    }),
    resources: { batchSamplers: getBatchSamplersUniformGroup(maxTextures) },
  })
}

class UiBatchAdaptor extends GlBatchAdaptor {
  static override extension = GlBatchAdaptor.extension
  #shader: Shader | null = null

  override start(pipe: BatcherPipe, geometry: Batcher['geometry'], _shader: Shader): void {
    this.#shader ??= createShader(pipe.renderer.limits.maxBatchableTextures)
    super.start(pipe, geometry, this.#shader)
  }
}

extensions.remove(GlBatchAdaptor)
extensions.add(UiBatchAdaptor)
