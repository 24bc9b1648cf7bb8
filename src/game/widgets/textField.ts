import { type SceneNode, TextBox, type TextBoxOptions } from '../../engine/index.ts';
import { picture } from './frames/index.ts';

export const textField = (parent: SceneNode, x: number, y: number, width: number, options: TextBoxOptions) =>
  picture(parent, 'field', x, y, { width, height: 80 }).node.addComponent(new TextBox(options));
