/** Frames per second. Below `least`, the game gets fewer pixels, so that it can reach `wanted`. */
const SMOOTH = { least: 50, wanted: 60 };
/** Lower resolutions to choose from, in pixels per host unit. */
const STEPS = [2, 1.5];
/** A lower resolution is at most this share of the current one. Otherwise, its effect would be too small to measure. */
const LEAST_STEP = 0.8;
/**
 * A lower resolution must raise the frame rate by this factor. Otherwise, something else slows the game down: the
 * processor, or a phone that saves its battery.
 */
const LEAST_GAIN = 1.25;
/** Seconds that are compared. If the game ran smoothly in one of them, the graphics card is fast enough. */
const COMPARED_SECONDS = 6;
/** Seconds in which frames don't count after a window has opened, because the processor is busy building it. */
const OPENING_SECONDS = 0.5;

interface Trial {
  sharpness: number;
  /** Frames per second. */
  rate: number;
}

/**
 * Chooses the resolution in which the game is drawn. If the graphics card can't keep up, the game gets fewer pixels: a
 * softer picture is better than one that jerks.
 */
export class Sharpness {
  /** Pixels per host unit. On a web page, that unit is a CSS pixel. */
  now: number;
  #second = { frames: 0, time: 0 };
  /** Frame rates of the last seconds. */
  #rates: number[] = [];
  /** Seconds until frames count again after a window has opened. */
  #opening = 0;
  /** Resolution and frame rate before the last reduction, until the game runs smoothly. */
  #before: Trial | undefined;
  /** A lower resolution that didn't help, and its frame rate. */
  #uselessStep: Trial | undefined;

  /** `full` is the highest resolution to use. */
  constructor(readonly full: number) {
    this.now = full;
  }

  /** Counts a frame. Don't call it while files are loading: they cause slow frames too. */
  note(seconds: number) {
    if (this.#opening > 0) {
      this.#opening -= seconds;
      return;
    }
    this.#second.frames++;
    this.#second.time += seconds;
    const { frames, time } = this.#second;
    if (time < 1) return;
    this.#second = { frames: 0, time: 0 };
    this.#rates = [...this.#rates, frames / time].slice(-COMPARED_SECONDS);
    if (Math.max(...this.#rates) >= SMOOTH.least) this.#before = undefined;
    else if (this.#rates.length === COMPARED_SECONDS) this.#change();
  }

  windowOpens() {
    this.#opening = OPENING_SECONDS;
  }

  #change() {
    const { now } = this;
    // the median ignores single seconds that were unusually slow or fast
    const rate = this.#rates.sort((one, other) => one - other)[COMPARED_SECONDS / 2];
    this.#rates = [];
    if (this.#uselessStep) {
      // the lower resolution helps after all: it was tried while the processor was busy, or in a simpler room
      if (this.#uselessStep.rate >= LEAST_GAIN * rate) this.now = this.#uselessStep.sharpness;
    } else if (this.#before && rate < LEAST_GAIN * this.#before.rate) {
      this.#uselessStep = { sharpness: now, rate };
      this.now = this.#before.sharpness;
    } else {
      const steps = STEPS.filter((step) => step <= LEAST_STEP * now);
      // the time for a frame grows with its pixels
      const enough = steps.find((step) => rate * (now / step) ** 2 >= SMOOTH.wanted);
      this.now = enough ?? steps.at(-1) ?? now;
      this.#before = { sharpness: now, rate };
    }
  }
}
