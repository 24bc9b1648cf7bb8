import 'pixi.js/unsafe-eval';
import 'pixi.js/filters';
import { Container, DOMAdapter, GlProgram, Texture, WebGLRenderer } from 'pixi.js';
import { Emitter } from './emitter.ts';
import { bareHost, host } from './host.ts';
import { isNothingLoading } from './loading/files.ts';
import type { PictureFile } from './pictures/PictureFile.ts';
import { Sharpness } from './Sharpness.ts';
import { world } from './scene/world.ts';
import { paintTexts } from './text/Label.ts';

/** Nothing is drawn more often; several things count frames. */
const HIGHEST_RATE = 60;

/**
 * Says "hidden" when the player can't see the game any more, and "seen" when he can again: between the two no frame
 * runs, and frames leave that time out.
 */
export const visibility = new Emitter();

/**
 * So many picture sheets are drawn in one go. For each pixel a weak card looks into all of them: with the sixteen that
 * the renderer would take, a frame takes it twice as long. Fewer than these win nothing more.
 */
const MOST_SHEETS = 4;

/** Pictures that only the graphics card has. It can lose them all, as while another app is in front. */
export const sentPictures = new Set<PictureFile>();
/** Above 0 while they are on their way back. Nothing is drawn then: the game would come out of black, piece by piece. */
let restorations = 0;
const nothing = new Container();

let renderer: WebGLRenderer | undefined;
/** Takes the world to the size of the host's frame, so that the world itself knows nothing but design units. */
const stage = new Container();
stage.addChild(world.root.container);
let view = { width: 750, height: 1334 };
let frames = 0;
let stopLoop = () => {};

/** More pixels to a point nobody can tell apart. */
const HIGHEST_SHARPNESS = 3;
let sharpnessControl = new Sharpness(HIGHEST_SHARPNESS);

function sharpness() {
  const full = Math.min(host.sharpness(), HIGHEST_SHARPNESS);
  // at the start, and when the window was moved to another screen, or zoomed
  if (full !== sharpnessControl.full) sharpnessControl = new Sharpness(full);
  return sharpnessControl.now;
}

/** Fits the picture into the host's frame: never stretched, also when the window has changed since. */
function placePicture() {
  const { width, height } = host.frameSize();
  const scale = Math.min(width / view.width, height / view.height);
  stage.scale.set(scale);
  stage.position.set((width - view.width * scale) / 2, (height + view.height * scale) / 2);
  renderer?.resize(width, height, sharpness());
  // Zoomed by the browser the canvas can keep its pixels, and the renderer would leave it at its old size on the page.
  renderer?.view.texture.source.resizeCanvas();
}

export const screen = {
  /** Size of the screen in design units. */
  get width() {
    return view.width;
  },
  get height() {
    return view.height;
  },

  setSize(width: number, height: number) {
    view = { width, height };
    world.root.setSize(width, height);
    placePicture();
  },

  /** From a place in the host's frame to design units, y up from the bottom-left corner. */
  fromFrame: (x: number, y: number) => ({
    x: (x - stage.x) / stage.scale.x,
    y: (stage.y - y) / stage.scale.y,
  }),

  /** From design units to a place in the host's frame. */
  toFrame: (x: number, y: number) => ({
    x: stage.x + x * stage.scale.x,
    y: stage.y - y * stage.scale.y,
    scale: stage.scale.x,
  }),

  /** To be told, since the processor is late then: it shall not pass for a weak graphics card. */
  windowOpens: () => sharpnessControl.windowOpens(),

  get renderer() {
    return renderer;
  },
  /** Frames drawn so far. */
  get frames() {
    return frames;
  },
};

// The renderer makes small canvases too, and looks for a page.
if (bareHost) {
  const { makeSmallCanvas } = bareHost;
  DOMAdapter.set({
    ...DOMAdapter.get(),
    createCanvas: (width = 1, height = 1) => makeSmallCanvas(width, height),
  });
}

// With less, some phones find a place in a sheet only to the nearest pixel: texts and outlines fray.
GlProgram.defaultOptions.preferredFragmentPrecision = 'highp';

/** Puts the game's canvas up. */
export async function openScreen(background: number) {
  const made = new WebGLRenderer();
  const canvas = host.makeCanvas();
  await made.init({
    canvas,
    background,
    antialias: false,
    autoDensity: true,
    // The renderer's own touches, its help for screen readers and the like: none of it is used here.
    skipExtensionImports: true,
  });
  const setLimits = () => {
    made.limits.maxBatchableTextures = MOST_SHEETS;
  };
  setLimits();
  // A lost context comes back empty, but the renderer believes its upper texture units to be as they were.
  canvas.addEventListener('webglcontextrestored', async () => {
    setLimits();
    for (let unit = 16; unit < made.limits.maxTextures; unit++) made.texture.bind(Texture.EMPTY, unit);
    restorations++;
    for (const picture of sentPictures) {
      made.texture.initSource(picture);
      // one after the other: together they would fill a phone's memory
      await picture.sent?.catch(console.warn);
    }
    restorations--;
  });
  renderer = made;
  const paint = (isLate?: () => boolean) => paintTexts(stage.scale.x * sharpness(), isLate);
  const render = () => {
    if (made.context.isLost) return;
    // only now: it empties the canvas
    if (made.resolution !== sharpness()) placePicture();
    made.render({ container: restorations > 0 ? nothing : stage });
  };
  // A new canvas is black, and so is one whose size has changed: fill it before it is seen.
  host.showCanvas(canvas, () => {
    placePicture();
    paint();
    render();
  });
  placePicture();
  world.draw = () => {
    const began = host.steady();
    const isPutOff =
      (putOff < MOST_PUT_OFF.steps && began - frameBegan > LONG_FRAME) ||
      !paint(() => putOff < MOST_PUT_OFF.texts && host.steady() - began > LONG_FRAME);
    putOff = isPutOff ? putOff + 1 : 0;
    if (isPutOff) return;
    frames++;
    render();
  };
}

/**
 * A frame that opens a whole place takes long on a weak phone. After so many milliseconds its texts are painted only in
 * the next one, and so is what is left of them then, so that touches are heard in between. All is drawn together.
 */
const LONG_FRAME = 50;
/** In a row: a phone that is always late shows something all the same. */
const MOST_PUT_OFF = { steps: 2, texts: 6 };
let putOff = 0;
let frameBegan = Number.POSITIVE_INFINITY;

/** Runs the world on the host's frames. Time during which the game was hidden counts for nothing. */
export function runLoop() {
  let last = host.steady();
  let due = last;
  let frameRequest = 0;

  const frame = () => {
    frameRequest = host.requestFrame(frame);
    const now = host.steady();
    // Screens report frames a little early or late: cap the average, not the single frame.
    if (now < due - 2) return;
    due = Math.max(due + 1000 / HIGHEST_RATE, now - 1000 / HIGHEST_RATE);
    const dt = (now - last) / 1000;
    last = now;
    if (isNothingLoading()) sharpnessControl.note(dt);
    frameBegan = now;
    world.step(dt);
    frameBegan = Number.POSITIVE_INFINITY;
  };
  const resume = () => {
    host.cancelFrame(frameRequest);
    if (host.isHidden()) return;
    last = due = host.steady();
    frameRequest = host.requestFrame(frame);
  };
  const stopListening = host.onHidden(() => {
    resume();
    visibility.emit(host.isHidden() ? 'hidden' : 'seen');
  });
  resume();
  stopLoop = () => {
    stopListening();
    host.cancelFrame(frameRequest);
  };
}

/** So that a developer can step the world by hand. */
export function pauseLoop() {
  stopLoop();
}
