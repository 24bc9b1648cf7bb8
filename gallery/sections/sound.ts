import { audio, loader, type Sound } from '../../src/engine/index.ts';
import { DuDoreingResPath } from '../../src/framework/sound/DuDoreingResPath.ts';
import { button, caption, text } from '../kit.ts';
import type { Section } from '../Section.ts';

/** True for music, which lasts much longer than effects. */
const isMusic = ({ start, end }: Sound) => end - start > 8;

const section: Section = {
  name: 'sound',
  title: 'Sound',
  async build(page) {
    const names = new Set(Object.values(DuDoreingResPath));
    const sounds = await Promise.all(Array.from(names, (name) => loader.load('sound', `Sound/${name}`)));
    const music = sounds.filter(isMusic);
    const effects = sounds.filter((sound) => !isMusic(sound));
    // browsers play this music only after the first touch
    const lobby = music.find(({ name }) => name.endsWith('lobby'));
    if (lobby) audio.playMusic(lobby);

    const list = (title: string, shown: Sound[], top: number, play: (sound: Sound) => void) => {
      text(page, title, 0, top, 'strong');
      shown.forEach((sound, i) => {
        const [x, y] = [-232 + (i % 3) * 232, top - 66 - Math.floor(i / 3) * 116];
        button(page, '▶', x, y, { width: 210, click: () => play(sound) });
        caption(page, describe(sound), x, y - 56);
      });
    };
    list('Music: one at a time, in a loop without gaps', music, -20, (sound) => audio.playMusic(sound));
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
    caption(page, 'Controls for the music, and the volume of both', 0, -1050);
  },
};
export default section;

function describe(sound: Sound) {
  const name = sound.name.replace('zaderuve_', '');
  return isMusic(sound) ? name : `${name} ${(sound.end - sound.start).toFixed(1)} s`;
}

function setVolume(volume: number) {
  audio.musicVolume = volume;
  audio.effectsVolume = volume;
}
