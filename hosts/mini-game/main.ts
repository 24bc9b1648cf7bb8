/** Simulates the app that runs the game as a mini-game. The game runs in a worker, which has no web page. */

import '../../src/engine/page/olderBrowsers.ts';
import { expose, proxy } from 'comlink';
import { gameElement } from '../../src/engine/page/gameElement.ts';
import { webPage } from '../../src/engine/page/webPage.ts';
import type { ShareMessage } from '../../src/framework/wechat.ts';
import { HostCalls } from '../HostCalls.ts';
import { answers, type Call, refusals } from './answers.ts';
import { device } from './device.ts';
import './mini-game.css';

const game = gameElement() as HTMLElement;
const calls = new HostCalls(Object.keys(answers) as Call[]);
const player = calls.field('player', '1');
const worker = new Worker(`/hosts/mini-game/worker.${import.meta.env.DEV ? 'ts' : 'js'}`, { type: 'module' });

/** Finds the first script of the game's own page. */
async function findScript() {
  const page = await (await fetch('/index.html')).text();
  return /<script type="module"[^>]* src="(?!\/@)([^"]+)"/.exec(page)?.[1] ?? '';
}

function make<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, look: Partial<HTMLElementTagNameMap[Tag]>) {
  return Object.assign(document.createElement(tag), look);
}

/** Functions of the page that the worker calls. */
const page = {
  ...device,

  start: async () => ({
    script: await findScript(),
    search: location.search,
    timeOrigin: performance.timeOrigin,
    device: device.state(),
  }),

  note: (name: string, values?: unknown) => calls.note(name, values),

  /** Resolves with the host's response, or rejects if the call is refused. */
  ask(kind: Call, name: string, values: object) {
    calls.note(name, values);
    return new Promise<object>((success, fail) =>
      calls.answer(kind, name, {
        good() {
          const answer = answers[kind](player());
          success(answer);
          return answer;
        },
        refused() {
          const answer = refusals[kind];
          if (answer) success(answer);
          else fail(new Error(`${name}:fail`));
          return answer ?? 'fail';
        },
      }),
    );
  },

  // windows and buttons that the host shows over the game

  showModal({ title, content }: { title: string; content: string }) {
    calls.note('showModal', { title, content });
    const dialog = game.appendChild(make('dialog', { className: 'host-box' }));
    const form = dialog.appendChild(make('form', { method: 'dialog' }));
    form.append(make('b', { textContent: title }), make('p', { textContent: content }));
    form.append(
      make('button', { textContent: '取消', value: '' }),
      make('button', { textContent: '确定', value: 'yes' }),
    );
    dialog.showModal();
    return new Promise<{ confirm: boolean }>((resolve) => {
      dialog.addEventListener('close', () => {
        dialog.remove();
        resolve({ confirm: dialog.returnValue === 'yes' });
      });
    });
  },

  showToast({ title }: { title: string }) {
    calls.note('showToast', { title });
    const toast = game.appendChild(make('output', { className: 'host-box', textContent: title }));
    setTimeout(() => toast.remove(), 1500);
  },

  /** Adds an invisible button over the game, as the real host does. */
  makeButton(style: Record<string, number>, touched: () => void) {
    const button = game.appendChild(make('button', { className: 'host-button', onclick: () => touched() }));
    for (const [name, value] of Object.entries(style)) button.style.setProperty(name, `${value}px`);
    return proxy({ remove: () => button.remove() });
  },

  /** Adds the host's own menu, which the player can use to share the game. */
  offerShare(
    { top, left }: { top: number; left: number },
    answer: () => ShareMessage | Promise<ShareMessage>,
  ) {
    const share = async () => calls.note('onShareAppMessage', await answer());
    const menu = game.appendChild(
      make('button', { className: 'host-menu', textContent: '•••', onclick: share }),
    );
    Object.assign(menu.style, { top: `${top}px`, left: `${left}px` });
  },

  /** Ends the game, and offers to open it again. */
  exit() {
    calls.note('exitMiniProgram');
    worker.terminate();
    game.replaceChildren(
      make('button', { textContent: '重新打开', className: 'host-box', onclick: webPage.restart }),
    );
  },
};
export type MiniGamePage = typeof page;

expose(page, worker);
