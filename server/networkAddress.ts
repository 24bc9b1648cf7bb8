import { createSocket } from 'node:dgram';
import { once } from 'node:events';
import { type NetworkInterfaceInfo, networkInterfaces } from 'node:os';
import encodeQR from 'qr';

/** An address outside of the local network. `outboundAddress` opens a socket for it, but sends nothing. */
const OUTSIDE = '198.51.100.1';

/**
 * Returns the address from which this computer connects to the internet. The computer can also have addresses that
 * phones can't reach, for example for containers and virtual machines.
 */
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

/** True for addresses in a real network. Tunnels have no hardware address, and phones can't reach them. */
const isInNetwork = ({ family, internal, address, mac }: NetworkInterfaceInfo) =>
  family === 'IPv4' && !internal && !address.startsWith('169.254.') && mac !== '00:00:00:00:00:00';

/** Returns the address at which phones in the same network reach this computer, or undefined without a network. */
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

/**
 * Returns a QR code as text, with two rows of squares in each line. The colors are fixed, because a light terminal
 * would invert the code.
 */
export const qrCodeFor = (text: string) =>
  encodeQR(text, 'ascii', { border: 2 })
    .trimEnd()
    .split('\n')
    .map((line) => `\x1b[97;40m${line}\x1b[0m`)
    .join('\n');
