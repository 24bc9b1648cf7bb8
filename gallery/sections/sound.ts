import { audio, loader, type Sound } from '../../src/engine/index.ts';
import { button, caption, text } from '../kit.ts';
import type { Section } from '../Section.ts';

/** Music is made to be repeated and lasts much longer. */
const isMusic = ({ start, end }: Sound) => end - start > 8;

const section: Section = {
  name: 'sound',
  title: 'Sound',
  async build(page) {
    const sounds = Object.values(await loader.loadFolder('sound', 'Sound'));
    const music = sounds.filter(isMusic);
    const effects = sounds.filter((sound) => !isMusic(sound));
    // asked for before the first touch, and heard from then on
    const lobby = music.find(({ name }) => name.endsWith('lobby'));
    if (lobby) audio.playMusic(lobby);

    const list = (title: string, shown: Sound[], top: number, play: (sound: Sound) => void) => {
      text(page, title, 0, top, 'strong');
      shown.forEach((sound, i) => {
        const [x, y] = [-232 + (i % 3) * 232, top - 66 - Math.floor(i / 3) * 116];
        button(page, '▶', x, y, { width: 210, click: () => play(sound) });
        caption(page, `${shortName(sound)} ${(sound.end - sound.start).toFixed(1)} s`, x, y - 56);
      });
    };
    list('Music: one at a time, without a seam', music, -20, (sound) => audio.playMusic(sound));
    list('Effects: many at once', effects, -340, (sound) => audio.playEffect(sound));

    const controls: [string, () => void][] = [
      ['Pause', audio.pauseMusic],
      ['Resume', audio.resumeMusic],
      ['Stop', audio.stopMusic],
      ['Half', () => setVolume(0.5)],
      ['Full', () => setVolume(1)],
    ];
    controls.forEach(([name, click], i) => {
      button(page, name, -232 + (i % 3) * 232, -890 - Math.floor(i / 3) * 96, { width: 210, click });
    });
    caption(page, 'The music, and the volume of both', 0, -1050);
  },
};
export default section;

const shortName = ({ name }: Sound) => name.replace('zaderuve_', '');

function setVolume(volume: number) {
  audio.musicVolume = volume;
  audio.effectsVolume = volume;
}
