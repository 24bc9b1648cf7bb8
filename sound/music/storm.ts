import { bass, celesta, clap, horn, kick, lute, snare, strings, tom } from '../instruments.ts';
import { melody, octaveLower } from '../kit/notes.ts';
import { Song } from '../Song.ts';

/** Music of the fourth room: a fast duel, in A minor. */
export function storm() {
  const song = new Song(0.39, 'Am F G Em  Am F G Am  F G Em Am  Dm Am G E5', 3);
  const tune = melody(`
    A5:3 E5 A5:2 C6:2       | C6:3 A5 F5:2 A5:2          | B5:3 G5 B5:2 D6:2         | B5:4 G5:2 E5:2      |
    A5:3 E5 A5:2 C6:2       | C6:2 D6 E6 F6:2 C6:2       | D6:3 B5 G5:2 B5:2         | A5:6 -:2            |
    F5 A5 C6 F6:3 E6:2      | G5 B5 D6 G6:3 F6:2         | E6:3 D6 B5:4              | C6:3 B5 A5:4        |
    A5:2 D6:2 F6:2 E6 D6    | C6:2 E6:2 A5:4             | B5 D6 G6:2 F6 D6 B5:2     | E6:4 D6 C6 B5:2     `);
  song.play(horn, octaveLower(tune), { reverb: 0.35, bars: '1-16 37-48' });
  song.play(celesta, tune, { level: -8, pan: 0.4, reverb: 0.4, bars: '1-16 33-48' });
  song.play(horn, song.secondVoice(octaveLower(tune)), {
    level: -7,
    pan: -0.6,
    reverb: 0.35,
    bars: '1-16 41-48',
  });
  const drive = song.figure('1121312111213121', 57);
  song.play(lute, drive, { level: -9, pan: 0.8, reverb: 0.15, bars: '1-16 37-48' });
  song.play(lute, drive, { level: -3, pan: 0.4, reverb: 0.15, bars: '17-36' });
  song.play(strings, song.figure('1-------', 52), { level: -10, pan: -0.6, reverb: 0.4, bars: '1-16 21-48' });
  song.play(strings, song.figure('3-------', 52), { level: -11, pan: 0.6, reverb: 0.4, bars: '1-16 25-48' });
  song.play(bass, song.figure('11.11.14 | 11.11.13', 33, true), { level: -5, reverb: 0, bars: '1-32 37-48' });
  song.play(kick, song.rhythm('X.x.X.x.'), { level: -11, reverb: 0, bars: '1-32 37-48' });
  song.play(snare, song.rhythm('..X...X. | ..X...Xx'), {
    level: -11,
    reverb: 0.25,
    bars: '1-16 29-32 41-48',
  });
  song.play(clap, song.rhythm('..x...x.'), { level: -18, pan: 0.4, reverb: 0.3, bars: '1-16 41-48' });
  song.play(tom, song.rhythm('........ | ........ | ........ | .....XxX'), {
    level: -11,
    pan: -0.6,
    reverb: 0.3,
  });
  return song.finish(-23);
}
