import { unzipSync } from 'fflate';
import type { FileSystem, WechatHost } from '../../src/framework/wechat.ts';
import type { Disk } from './Disk.ts';
import type { Ask } from './wx.ts';

/** The folder that the game can write to. */
export const USER_DATA_PATH = 'user-data';
const DOWNLOADED = 'temporary/download';

/** Returns the host's functions for files. A tester can make each call fail, as on a full disk. */
export function makeFiles(disk: Disk, ask: Ask): Pick<WechatHost, 'downloadFile' | 'getFileSystemManager'> {
  let downloaded: Uint8Array = new Uint8Array();

  const fileSystem: FileSystem = {
    readFile: ask('files', 'readFile', ({ filePath }: { filePath: string }) => {
      const file = disk.read(filePath);
      if (!file) throw new Error(`The file ${filePath} does not exist.`);
      return { data: new TextDecoder().decode(file) };
    }),
    writeFileSync: (path, text) => disk.write(path, new TextEncoder().encode(text)),
    readdir: ask('files', 'readdir', ({ dirPath }: { dirPath: string }) => {
      const files = disk.entriesOf(dirPath);
      if (files.length === 0) throw new Error(`The folder ${dirPath} does not exist.`);
      return { files };
    }),
    stat: ask('files', 'stat', ({ path }: { path: string }) => {
      const isDirectory = () => disk.entriesOf(path).length > 0;
      return { stats: { isDirectory } };
    }),
    unlink: ask('files', 'unlink', ({ filePath }: { filePath: string }) => disk.remove(filePath)),
    unzip: ask('unzip', 'unzip', ({ targetPath }: { targetPath: string }) => {
      for (const [path, content] of Object.entries(unzipSync(downloaded)))
        disk.write(`${targetPath}/${path}`, new Uint8Array(content));
    }),
  };

  return {
    getFileSystemManager: () => fileSystem,
    downloadFile({ url, success, fail }) {
      let tell: Parameters<NonNullable<Task['onProgressUpdate']>>[0] = () => {};
      const download = ask('downloadFile', 'downloadFile', async (request: { url: string }) => {
        const answer = await fetch(request.url, { cache: 'no-store' });
        const total = Number(answer.headers.get('content-length'));
        let done = 0;
        const count = new TransformStream<Uint8Array, Uint8Array>({
          transform(part, on) {
            done += part.length;
            const progress = Math.floor((100 * done) / total);
            tell({ progress, totalBytesWritten: done, totalBytesExpectedToWrite: total });
            on.enqueue(part);
          },
        });
        downloaded = new Uint8Array(await new Response(answer.body?.pipeThrough(count)).arrayBuffer());
        return { tempFilePath: DOWNLOADED };
      });
      download({ url, success: success as never, fail });
      return {
        onProgressUpdate(heard) {
          tell = heard;
        },
      };
    },
  };
}
type Task = NonNullable<ReturnType<WechatHost['downloadFile']>>;
