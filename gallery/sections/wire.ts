import { loadGamePackage } from '../../src/app/gamePackage.ts';
import { KyGameApp } from '../../src/app/KyGameApp.ts';
import { SceneNode, world } from '../../src/engine/index.ts';
import { KyEventType } from '../../src/framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import type { Section } from '../Section.ts';
import { WirePanel } from '../wire/WirePanel.ts';

/** The whole game, without its launch picture. */
class Game extends KyGameApp {
  override async onLoad() {
    const panel = new WirePanel();
    this.InitGameApp();
    this.GetEventComponent().AddListener(
      (_event, id) => id === KyUIIDDefine.FISHING_UITYPE_LOGIN && panel.allowLogin(),
      KyEventType.EVENT_UI_SHOW_VIEW,
      'gallery',
      this,
    );
    await loadGamePackage();
    await world.loadScene(this.strStartScene);
  }
}

const wire: Section = {
  name: 'wire',
  title: 'Wire',
  build(page) {
    page.addChild(new SceneNode('game')).addComponent(Game);
  },
};
export default wire;
