/** The package's main file can't be imported from a module, and its module has no types beside it. */
declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export { MaxRectsPacker } from 'maxrects-packer';
}
