import { host, type SoundClip } from '../host.ts';
import { type Progress, readFile, readSound, readSoundEarly } from '../loading/files.ts';

export interface Sound extends SoundClip {
  name: string;
  /** Loads the next part of music that is split into several files. Fails if `isWanted` returns false. */
  loadNext?(isWanted: () => boolean): Promise<Sound>;
}

/**
 * Start and end of each clip in its file, in seconds. `onset` is the time of the first audible sound, and `next` the
 * name of the file with the next part of the music.
 */
type Marks = Record<string, { start: number; end: number; onset?: number; next?: string } | undefined>;
const marks = new Map<string, Promise<Marks>>();

function marksOf(folder: string): Promise<Marks> {
  let found = marks.get(folder);
  if (!found) {
    found = readFile(`${folder}/sounds.json`).then(async (file) => JSON.parse(await file.text()));
    marks.set(folder, found);
    found.catch(() => marks.delete(folder));
  }
  return found;
}

export async function loadSound(address: string, progress?: Progress): Promise<Sound> {
  const [folder, name] = [
    address.slice(0, address.lastIndexOf('/')),
    address.slice(address.lastIndexOf('/') + 1),
  ];
  const [file, all] = await Promise.all([readSound(`${address}.mp3`, progress), marksOf(folder)]);
  const data = await host.decodeSound(file);
  const { start, end, onset = data.onset, next } = all[name] ?? { start: 0, end: data.duration };
  // Some decoders add silence at the start of a file, others remove it.
  const late = data.onset - onset;
  const loadNext = next ? loadOnce(`${folder}/${next}`) : undefined;
  return { name, data, start: start + late, end: end + late, loadNext };
}

/** Returns a function that loads a sound, but only at its first call. */
function loadOnce(address: string) {
  let sound: Sound | undefined;
  return async (isWanted: () => boolean) => {
    const goOn = () => {
      if (!isWanted()) throw new Error(`${address} is no longer needed`);
    };
    if (!sound) {
      await readSoundEarly(`${address}.mp3`, isWanted);
      goOn();
      sound = await loadSound(address, goOn);
    }
    return sound;
  };
}
