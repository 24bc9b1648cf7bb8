import { loadRemotePicture, Sprite } from '../../src/engine/index.ts';
import { KyAppDefine, type SwitchFile } from '../../src/framework/KyAppDefine.ts';
import { add, picture, text } from '../kit.ts';
import type { Section } from '../Section.ts';

const WIDTH = 330;
const HEIGHT = 264;

/** Shows the messages that players can share with friends, including those that are turned off. */
const section: Section = {
  name: 'sharecards',
  title: 'Shared messages',
  async build(page) {
    const file: SwitchFile = await (await fetch(KyAppDefine.switchParameterJsonUrl)).json();
    const shareCard = file.shareCard?.map((card) => ({ ...card, isOpen: true }));
    KyAppDefine.initGameVerifyReleaseInfo({ ...file, shareCard });
    const { shareCardsArr, shareCardTitlesArr } = KyAppDefine;
    await Promise.all(
      shareCardsArr.map(async ({ URL }, place) => {
        const [x, y] = [place % 2 ? 178 : -178, -Math.floor(place / 2) * 376];
        picture(page, 'card', x, y - 184, WIDTH + 16, HEIGHT + 96);
        const title = text(page, shareCardTitlesArr[place] ?? '', x - WIDTH / 2, y - 14, 'body');
        title.set({ size: 22, align: 'left', maxWidth: WIDTH, wrap: true });
        title.node.setAnchor(0, 1);
        add(page, x, y - 92 - HEIGHT / 2, WIDTH, HEIGHT).addComponent(
          new Sprite(await loadRemotePicture(URL)),
        );
      }),
    );
  },
};
export default section;
