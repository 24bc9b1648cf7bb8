import { createSocket } from 'node:dgram';
import { once } from 'node:events';
import { type NetworkInterfaceInfo, networkInterfaces } from 'node:os';
import encodeQR from 'qr';

/** Any address outside: nothing is sent there. */
const OUTSIDE = '198.51.100.1';

/** From where this machine would speak to the outside: not from the networks of its containers and virtual machines. */
async function outboundAddress(): Promise<string | undefined> {
  const socket = createSocket('udp4');
  try {
    socket.connect(9, OUTSIDE);
    await once(socket, 'connect');
    return socket.address().address;
  } catch {
    return undefined;
  } finally {
    socket.close();
  }
}

/** A tunnel has no hardware, and leads to another network than the phone's. */
const isInNetwork = ({ family, internal, address, mac }: NetworkInterfaceInfo) =>
  family === 'IPv4' && !internal && !address.startsWith('169.254.') && mac !== '00:00:00:00:00:00';

/** Under which a phone in the same network reaches this machine, if it is in one. */
export async function networkAddress(
  interfaces = networkInterfaces(),
  usual = outboundAddress(),
): Promise<string | undefined> {
  const addresses = Object.values(interfaces)
    .flatMap((found) => found ?? [])
    .filter(isInNetwork)
    .map(({ address }) => address);
  const first = await usual;
  return addresses.find((address) => address === first) ?? addresses[0];
}

/** A code to scan, half as high as it has rows. White on black, whatever colours the terminal has: full blocks are light. */
export const qrCodeFor = (text: string) =>
  encodeQR(text, 'ascii', { border: 2 })
    .trimEnd()
    .split('\n')
    .map((line) => `\x1b[97;40m${line}\x1b[0m`)
    .join('\n');
