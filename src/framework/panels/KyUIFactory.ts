/*
 * Builds panel pieces in code and looks up panel templates by id. The `create...` methods go
 * through `add`, which makes a named node, puts the component on it and hangs it under the parent.
 * Labels take a detour through `addLabel` to get their size and text first. No state is kept here,
 * so the new nodes belong to the parent they were added to.
 */
import { Button, Component, Label, type Point, SceneNode, Sprite } from '../../engine/index.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';
import { BoldLabel } from './BoldLabel.ts';
import type { KyUIIDDefine } from './KyUIIDDefine.ts';
import { panelTemplates } from './panelTemplates.ts';

const DEFAULT_FONT_SIZE = 25;
const PRESS_SCALE = 0.94;

/**
 * Returns the component instead of the node; callers that need the node read it from
 * `component.node`, as `createButton` does.
 */
function add<Kind extends Component>(parent: SceneNode, name: string, pos: Point, component: Kind): Kind {
  const node = new SceneNode(name);
  node.setPosition(pos.x, pos.y);
  node.addComponent(component);
  parent.addChild(node);
  return component;
}

function addLabel<Kind extends Label>(
  parent: SceneNode,
  name: string,
  pos: Point,
  label: Kind,
  size?: number,
  text?: string,
): Kind {
  // A size of 0 counts as missing too, so both 0 and undefined give 25.
  label.set({ size: size || DEFAULT_FONT_SIZE });
  if (text) label.text = text;
  return add(parent, name, pos, label);
}

/** `GetPrefabName` returns the template of a panel. No code calls the other methods yet. */
export class KyUIFactory extends Component {
  static override readonly className: string = 'KyUIFactory';

  static GetPrefabName(uiType: KyUIIDDefine): string | null {
    const name = panelTemplates[uiType];
    // An unknown id is reported, and the caller then gets null, so it must check the result.
    if (!name) KyGameUtils.FishError('Ky', `KyUIFactory GetPrefabName Error! ${uiType}`);
    return name ?? null;
  }

  static createSprite(parent: SceneNode, pos: Point): Sprite {
    return add(parent, 'sprNode', pos, new Sprite());
  }

  static createLabel(parent: SceneNode, pos: Point, fontSize?: number, labelStr?: string): Label {
    return addLabel(parent, 'labelNode', pos, new Label(), fontSize, labelStr);
  }

  static createBoldLabel(parent: SceneNode, pos: Point, fontSize?: number, labelStr?: string): BoldLabel {
    return addLabel(parent, 'BoldNode', pos, new BoldLabel('', { bold: true }), fontSize, labelStr);
  }

  /** Creates a button that shrinks while it is pressed, unless `transitionScaleFlag` is true. */
  static createButton(parent: SceneNode, pos: Point, transitionScaleFlag = false) {
    const spr = add(parent, 'btnNode', pos, new Sprite());
    const button = spr.node.addComponent(Button);
    // With the flag set, `pressScale` keeps the value that the button component starts with.
    if (!transitionScaleFlag) button.pressScale = PRESS_SCALE;
    return { node: spr.node, spr };
  }
}
