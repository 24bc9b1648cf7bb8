export { type Host, host, setHost } from './host.ts';
