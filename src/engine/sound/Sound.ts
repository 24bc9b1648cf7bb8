import { host, type SoundData } from '../host.ts';
import { type Progress, readFile } from '../loading/files.ts';

/** A decoded clip. What counts lies between `start` and `end`: the file format adds silence at both ends. */
export interface Sound {
  name: string;
  data: SoundData;
  /** Seconds. */
  start: number;
  end: number;
}

/** Where a clip lies in its decoded file; `onset`: where it is first heard there. */
type Marks = Record<string, { start: number; end: number; onset?: number } | undefined>;
const marks = new Map<string, Promise<Marks>>();

/** The marks of all clips of a folder, from one file. */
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
  const [file, all] = await Promise.all([readFile(`${address}.mp3`, progress), marksOf(folder)]);
  const data = await host.decodeSound(file);
  const { start, end, onset = data.onset } = all[name] ?? { start: 0, end: data.duration };
  const late = data.onset - onset;
  return { name, data, start: start + late, end: end + late };
}
