import { Texture, TextureSource } from 'pixi.js';
import { Frame } from './Frame.ts';

/** A frame without a picture, for tests to which its size matters. */
export const blankFrame = (name: string, width: number, height: number, bleed = 0) =>
  new Frame(name, new Texture({ source: new TextureSource({ width, height }) }), bleed);
