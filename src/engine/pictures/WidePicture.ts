import { GlProgram, Mesh, MeshGeometry, Shader, Texture } from 'pixi.js';
import type { Frame } from './Frame.ts';
import { PictureFile } from './PictureFile.ts';

/** A picture is drawn as a grid of squares. This is the side of one square, in design units. */
const SQUARE = 64;

/**
 * Shader code that adds sunlight from the upper left and darkens the edges of the screen. `art/scenery/sky.ts` paints
 * the same light.
 */
const DAYLIGHT = `
  vec4 daylight(vec2 place) {
    float fromMiddle = length(place - vec2(-35.0, -215.0)) / 980.0;
    float fromSun = length(place - vec2(-335.0, -875.0)) / 900.0;
    float depth = 0.45 * clamp((fromMiddle - 0.6) / 0.4, 0.0, 1.0);
    float sun = max(0.6 - 0.4 * fromSun / 0.35, 0.2 * clamp((1.0 - fromSun) / 0.65, 0.0, 1.0));
    return vec4(1.0, 0.945, 0.735, 1.0) * sun + vec4(0.04, 0.141, 0.408, 1.0) * depth * (1.0 - sun);
  }`;

const VERTEX = `
  in vec2 aPosition;
  in vec2 aUV;
  out vec2 vUV;
  out vec4 vLight;
  out vec4 vColor;
  uniform mat3 uProjectionMatrix;
  uniform mat3 uWorldTransformMatrix;
  uniform mat3 uTransformMatrix;
  uniform vec4 uColor;
  uniform vec4 uWorldColorAlpha;
  uniform float uDaylight;
  ${DAYLIGHT}
  void main() {
    vec3 place = uTransformMatrix * vec3(aPosition, 1.0);
    gl_Position = vec4((uProjectionMatrix * uWorldTransformMatrix * place).xy, 0.0, 1.0);
    vUV = aUV;
    vLight = uDaylight * daylight(place.xy);
    vColor = uColor * uWorldColorAlpha;
  }`;
const FRAGMENT = `
  in vec2 vUV;
  in vec4 vLight;
  in vec4 vColor;
  out vec4 finalColor;
  uniform sampler2D uTexture;
  void main() {
    vec4 own = texture(uTexture, vUV);
    vec4 outColor = own * (1.0 - vLight.a) + vLight * own.a;
    finalColor = outColor * vColor;
  }`;

/** A picture that covers much of the screen. To save time, its transparent areas are not drawn. */
export class WidePicture extends Mesh<MeshGeometry, Shader> {
  #frame: Frame | undefined;

  constructor(isInDaylight: boolean) {
    const shader = new Shader({
      glProgram: GlProgram.from({ name: 'wide-picture', vertex: VERTEX, fragment: FRAGMENT }),
      resources: {
        uTexture: Texture.EMPTY.source,
        light: { uDaylight: { value: Number(isInDaylight), type: 'f32' } },
      },
    });
    super({ geometry: new MeshGeometry({}), shader });
  }

  /** Fits the picture into a box. `x` and `y` are the box's upper-left corner, with `y` downwards. */
  fit(frame: Frame, box: { x: number; y: number; width: number; height: number }) {
    if (frame !== this.#frame) this.#show(frame);
    const { bleed } = frame;
    const [scaleX, scaleY] = [box.width / frame.width, box.height / frame.height];
    this.scale.set(scaleX, scaleY);
    this.position.set(box.x - bleed * scaleX, box.y - bleed * scaleY);
  }

  /** Call this when the picture isn't used any more, to free the shader's memory. */
  destroyShader() {
    this.shader?.destroy();
    this.shader = null;
  }

  #show(frame: Frame) {
    this.#frame = frame;
    const { texture } = frame;
    const { x, y, width, height } = texture.trim ?? texture.orig;
    const { x0, y0, x2, y2 } = texture.uvs;
    const rows = frame.visibleSquares?.length ?? Math.ceil(height / SQUARE);
    const columns = frame.visibleSquares?.[0].length ?? Math.ceil(width / SQUARE);
    const positions: number[] = [];
    const uvs: number[] = [];
    const indices: number[] = [];
    for (let row = 0; row <= rows; row++) {
      for (let column = 0; column <= columns; column++) {
        const [right, down] = [column / columns, row / rows];
        const corner = positions.length / 2;
        positions.push(x + right * width, y + down * height);
        uvs.push(x0 + right * (x2 - x0), y0 + down * (y2 - y0));
        if (row === rows || column === columns || frame.visibleSquares?.[row][column] === ' ') continue;
        const below = corner + columns + 1;
        indices.push(corner, corner + 1, below, below, corner + 1, below + 1);
      }
    }
    this.geometry.positions = new Float32Array(positions);
    this.geometry.uvs = new Float32Array(uvs);
    this.geometry.indices = new Uint32Array(indices);
    if (this.shader) this.shader.resources.uTexture = texture.source;
    this.#awaitPicture(frame);
  }

  /** Hides the picture until the graphics card has its pixels. Without them, it would be black. */
  async #awaitPicture(frame: Frame) {
    const { source } = frame.texture;
    this.renderable = !(source instanceof PictureFile) || source.isOnGraphicsCard;
    if (this.renderable) return;
    await (source as PictureFile).sent;
    if (frame === this.#frame) this.renderable = true;
  }
}
