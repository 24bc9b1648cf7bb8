import { GlProgram, Mesh, MeshGeometry, Shader } from 'pixi.js';
import { Component } from '../scene/Component.ts';

const VERTEX = `
  in vec2 aPosition;
  uniform mat3 uProjectionMatrix;
  uniform mat3 uWorldTransformMatrix;
  uniform mat3 uTransformMatrix;
  void main() {
    vec3 place = uProjectionMatrix * uWorldTransformMatrix * uTransformMatrix * vec3(aPosition, 1.0);
    gl_Position = vec4(place.xy, 0.0, 1.0);
  }`;
const FRAGMENT = `
  out vec4 finalColor;
  uniform vec4 uColor;
  uniform vec4 uWorldColorAlpha;
  void main() {
    finalColor = uColor * uWorldColorAlpha;
  }`;

/** Fills the node's box with one color. For areas as large as the screen, this is faster than a `Drawing`. */
export class Cover extends Component {
  static override readonly className: string = 'Cover';

  readonly #color: number;
  readonly #view = new Mesh({
    geometry: new MeshGeometry({}),
    shader: new Shader({ glProgram: GlProgram.from({ name: 'cover', vertex: VERTEX, fragment: FRAGMENT }) }),
  });

  constructor(color: number) {
    super();
    this.#color = color;
  }

  override onAdded() {
    this.node.color = this.#color;
    this.onBox();
  }

  override onBox() {
    const { x, y, width, height } = this.node.box;
    this.#view.position.set(x, 0 - y - height);
    this.#view.scale.set(width, height);
  }

  override onSwitched() {
    if (this.enabled) this.node.addView(this.#view);
    else this.node.removeView(this.#view);
  }

  override onDestroy() {
    this.#view.unload();
  }
}
