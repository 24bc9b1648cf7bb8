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

/** Frames per second, at most. Some animations count frames, so they would run too fast on faster screens. */
const HIGHEST_RATE = 60;

/**
 * Emits "hidden" when the player can't see the game any more, and "seen" when they can again. In between, no frames run
 * and the game's time stands still.
 */
export const visibility = new Emitter();

/**
 * Atlases that are drawn in one batch. For each pixel, a weak graphics card checks all of them: with the renderer's
 * default of 16, a frame takes twice as long. Fewer than 4 are no faster.
 */
const MOST_SHEETS = 4;

/**
 * Pictures whose pixels are only in the graphics card's memory. It can lose them all, for example while another app is
 * in front.
 */
export const sentPictures = new Set<PictureFile>();
/**
 * Number of running restorations of lost pictures. Meanwhile, nothing is drawn, so that the game doesn't appear piece
 * by piece.
 */
let restorations = 0;
const nothing = new Container();

let renderer: WebGLRenderer | undefined;
/** Scales the game to the host's frame. Everything inside is in design units. */
const stage = new Container();
stage.addChild(world.root.container);
let view = { width: 750, height: 1334 };
let frames = 0;
let stopLoop = () => {};

/** Pixels per host unit, at most. Nobody can see more. */
const HIGHEST_SHARPNESS = 3;
let sharpnessControl = new Sharpness(HIGHEST_SHARPNESS);

function sharpness() {
  const full = Math.min(host.sharpness(), HIGHEST_SHARPNESS);
  // true at the start, and after the window was zoomed or moved to another screen
  if (full !== sharpnessControl.full) sharpnessControl = new Sharpness(full);
  return sharpnessControl.now;
}

/** Fits the game into the host's frame, without distorting it. */
function placePicture() {
  const { width, height } = host.frameSize();
  const scale = Math.min(width / view.width, height / view.height);
  stage.scale.set(scale);
  stage.position.set((width - view.width * scale) / 2, (height + view.height * scale) / 2);
  renderer?.resize(width, height, sharpness());
  // When the browser zooms, the number of pixels can stay the same. The renderer then doesn't adjust the canvas's size
  // on the page.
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

  /** Converts a position in the host's frame to design units, with `y` upwards from the lower-left corner. */
  fromFrame: (x: number, y: number) => ({
    x: (x - stage.x) / stage.scale.x,
    y: (stage.y - y) / stage.scale.y,
  }),

  /** Converts design units to a position in the host's frame. */
  toFrame: (x: number, y: number) => ({
    x: stage.x + x * stage.scale.x,
    y: stage.y - y * stage.scale.y,
    scale: stage.scale.x,
  }),

  /**
   * Call when a window opens. The processor causes the slow frames that follow, so they must not lower the resolution.
   */
  windowOpens: () => sharpnessControl.windowOpens(),

  get renderer() {
    return renderer;
  },
  /** Number of frames drawn so far. */
  get frames() {
    return frames;
  },
};

// The renderer creates small canvases too, by default with the web page's functions.
if (bareHost) {
  const { makeSmallCanvas } = bareHost;
  DOMAdapter.set({
    ...DOMAdapter.get(),
    createCanvas: (width = 1, height = 1) => makeSmallCanvas(width, height),
  });
}

// With less precision, some phones read the nearest pixel of an atlas only, and texts and outlines look frayed.
GlProgram.defaultOptions.preferredFragmentPrecision = 'highp';

/** Creates the renderer and shows the game's canvas. */
export async function openScreen(background: number) {
  const made = new WebGLRenderer();
  const canvas = host.makeCanvas();
  await made.init({
    canvas,
    background,
    antialias: false,
    autoDensity: true,
    // The renderer's extensions, such as its own touch handling, aren't used.
    skipExtensionImports: true,
  });
  const setLimits = () => {
    made.limits.maxBatchableTextures = MOST_SHEETS;
  };
  setLimits();
  // A restored context is empty, but the renderer assumes that the texture units from 16 on haven't changed.
  canvas.addEventListener('webglcontextrestored', async () => {
    setLimits();
    for (let unit = 16; unit < made.limits.maxTextures; unit++) made.texture.bind(Texture.EMPTY, unit);
    restorations++;
    for (const picture of sentPictures) {
      made.texture.initSource(picture);
      // one after the other, or they would fill a phone's memory
      await picture.sent?.catch(console.warn);
    }
    restorations--;
  });
  renderer = made;
  const paint = (isLate?: () => boolean) => paintTexts(stage.scale.x * sharpness(), isLate);
  const render = () => {
    if (made.context.isLost) return;
    // not earlier, because resizing empties the canvas
    if (made.resolution !== sharpness()) placePicture();
    made.render({ container: restorations > 0 ? nothing : stage });
  };
  // A canvas is black when it is new or resized, so draw before the player sees it.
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
 * Milliseconds after which drawing is put off to the next frame. Opening the hall or a room takes long on weak phones.
 * Their texts are then painted over several frames, so that touches are handled in between, and everything is drawn
 * together at the end.
 */
const LONG_FRAME = 50;
/** Frames in a row that can be put off. A phone that is always slow must still show something. */
const MOST_PUT_OFF = { steps: 2, texts: 6 };
let putOff = 0;
let frameBegan = Number.POSITIVE_INFINITY;

/** Runs the game, one step for each frame of the host. Time in which the game is hidden doesn't count. */
export function runLoop() {
  let last = host.steady();
  let due = last;
  let frameRequest = 0;

  const frame = () => {
    frameRequest = host.requestFrame(frame);
    const now = host.steady();
    // Frames come a little early or late, so limit their average, not each one.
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

/** Stops the game, so that a developer can step it by hand. */
export function pauseLoop() {
  stopLoop();
}
