import { loadGamePackage } from '../../src/app/gamePackage.ts';
import { KyGameApp } from '../../src/app/KyGameApp.ts';
import { SceneNode, world } from '../../src/engine/index.ts';
import type { Section } from '../Section.ts';
import { WirePanel } from '../wire/WirePanel.ts';

/** The whole game, without its launch picture. */
class Game extends KyGameApp {
  override async onLoad() {
    this.InitGameApp();
    await loadGamePackage();
    await world.loadScene(this.strStartScene);
  }
}

const wire: Section = {
  name: 'wire',
  title: 'Requests and messages',
  build(page) {
    new WirePanel();
    page.addChild(new SceneNode('game')).addComponent(Game);
  },
};
export default wire;
