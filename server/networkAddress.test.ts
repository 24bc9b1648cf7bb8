import type { NetworkInterfaceInfo } from 'node:os';
import decodeQR from 'qr/decode.js';
import { expect, test } from 'vitest';
import { networkAddress, qrCodeFor } from './networkAddress.ts';

/** Reads a QR code from the printed lines, as a phone's camera would. */
function scan(code: string) {
  const lines = code.split('\n').map((line) => [...line.replace(/[^█▀▄ ]/g, '')]);
  const size = 4;
  const [width, height] = [lines[0].length * size, lines.length * 2 * size];
  const data = new Uint8Array(width * height * 4);
  for (let i = 0; i < width * height; i++) {
    const [x, y] = [Math.floor((i % width) / size), Math.floor(i / width / size)];
    const isLight = [y % 2 === 0 ? '▀' : '▄', '█'].includes(lines[y >> 1][x]);
    data.fill(isLight ? 255 : 0, i * 4, i * 4 + 3);
    data[i * 4 + 3] = 255;
  }
  return decodeQR({ width, height, data });
}

test('phones can read the address from the printed QR code', () => {
  for (const page of ['http://10.0.0.7:8080/', 'http://192.168.178.123:54321/']) {
    expect(scan(qrCodeFor(page))).toBe(page);
  }
});

const card = (address: string, more: Partial<NetworkInterfaceInfo> = {}) => [
  { address, family: 'IPv4', internal: false, mac: '02:fc:00:00:00:01', ...more } as NetworkInterfaceInfo,
];
const alone = { lo: card('127.0.0.1', { internal: true, mac: '00:00:00:00:00:00' }) };
const docker0 = card('172.17.0.1');
const wlan0 = card('192.168.1.5');
const tun0 = card('10.8.0.2', { mac: '00:00:00:00:00:00' });

test.each([
  ['undefined without a network', alone, undefined, undefined],
  [
    'undefined if the network has not assigned one',
    { ...alone, eth0: card('169.254.3.4') },
    '169.254.3.4',
    undefined,
  ],
  [
    'the one for outside connections, not that of containers',
    { docker0, wlan0 },
    '192.168.1.5',
    '192.168.1.5',
  ],
  ['not the one of a tunnel', { tun0, wlan0 }, '10.8.0.2', '192.168.1.5'],
  ['any if there are no outside connections', { ...alone, wlan0 }, undefined, '192.168.1.5'],
])('the address for phones is %s', async (_, interfaces, usual, address) => {
  expect(await networkAddress(interfaces, Promise.resolve(usual))).toBe(address);
});
