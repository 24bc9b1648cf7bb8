import { Texture, TextureSource } from 'pixi.js';
import { Frame } from './Frame.ts';

/** An empty picture, for tests that depend on its size only. */
export const blankFrame = (name: string, width: number, height: number, bleed = 0) =>
  new Frame(name, new Texture({ source: new TextureSource({ width, height }) }), bleed);
