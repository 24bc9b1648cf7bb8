import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { PageFiles } from './PageFiles.ts';

export interface GameServerOptions {
  /** Folder of the built page. */
  page: string;
}

/** The other end of the wire, for playing and testing on one machine: page and game on one port. */
export class GameServer {
  private readonly http: Server;
  private readonly page: PageFiles;

  constructor(options: GameServerOptions) {
    this.page = new PageFiles(options.page);
    this.http = createServer((request, response) => {
      this.answer(request, response).catch((error) => {
        console.error(`${request.method} failed:`, error);
        if (response.headersSent) response.destroy();
        else response.writeHead(500).end();
      });
    });
  }

  /** Port 0 takes any free one. Gives the port that it listens on. */
  listen(port: number): Promise<number> {
    return new Promise((resolve, reject) => {
      this.http.once('error', reject);
      this.http.listen(port, () => {
        this.http.off('error', reject);
        resolve((this.http.address() as AddressInfo).port);
      });
    });
  }

  async close(): Promise<void> {
    const closed = new Promise((resolve) => this.http.close(resolve));
    this.http.closeAllConnections();
    await closed;
  }

  private async answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    await this.page.answer(pathOf(request), request, response);
  }
}

/** A path that cannot be read leads nowhere. */
function pathOf(request: IncomingMessage): string {
  const [path] = (request.url ?? '').split('?');
  try {
    return decodeURIComponent(path);
  } catch {
    return '';
  }
}
