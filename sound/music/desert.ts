import { bass, flute, goblet, lute, shaker, strings } from '../instruments.ts';
import { melody, octaveLower } from '../kit/notes.ts';
import { Song } from '../Song.ts';

/** Music of the second room: a caravan in the desert, in A minor. */
export function desert() {
  const song = new Song(0.48, 'Am Am G Am  F G E5 E5  Dm Am G Am  F G E5 Am', 3);
  const tune = melody(`
    A5:2 B5 C6 B5:2 A5:2    | E5:2 A5 B5 C6:3 B5         | D6:2 C6 B5 G5:2 B5:2      | A5:6 -:2            |
    C6:2 D6 C6 A5:2 F5:2    | B5:2 C6 B5 G5:2 D5:2       | E5 F5 G5 F5 E5:2 B5:2     | E5:4 - E5 F5 G5     |
    A5:3 F5 A5:2 D6:2       | C6:3 A5 E5:2 A5:2          | B5:2 D6 C6 B5:2 G5:2      | A5:2 C6:2 E6:3 -    |
    E6 D6 C6:2 D6 C6 A5:2   | D6 C6 B5:2 C6 B5 G5:2      | B5:2 G5 F5 E5:2 F5 G5     | A5:5 -:3            `);
  song.play(flute, octaveLower(tune), { pan: -0.2, reverb: 0.5, bars: '1-16 37-48' });
  song.play(lute, tune, { level: -6, pan: 0.5, bars: '1-16 33-48' });
  song.play(lute, song.figure('3..23.1. | 4..32.1.', 57), {
    level: -4,
    pan: 0.4,
    reverb: 0.4,
    bars: '17-36',
  });
  song.play(lute, song.figure('1..21.3. | 1..21.2.', 45), {
    level: -7,
    pan: -0.8,
    reverb: 0.2,
  });
  song.play(strings, song.figure('1-------', 52), { level: -12, pan: 0.4, reverb: 0.5, bars: '5-16 21-48' });
  song.play(strings, song.figure('3-------', 52), { level: -13, pan: -0.4, reverb: 0.5, bars: '9-16 25-48' });
  song.play(bass, song.figure('1-..1-3- | 1-..1-4-', 33, true), {
    level: -6,
    reverb: 0,
    bars: '1-16 25-48',
  });
  song.play(goblet, song.rhythm('X.x...x.X...x... | X.x...x.X...x.xx'), {
    level: -11,
    reverb: 0.25,
    bars: '1-32 41-48',
  });
  song.play(shaker, song.rhythm('..X...X.'), { level: -15, pan: 0.8, reverb: 0.2, bars: '1-16 21-32 41-48' });
  return song.finish(-23);
}
